import { endPress, swallowClick } from "./endPress";

/** Less is a press. */
const DRAG_AFTER = 5;

/** Where rows of faces or cards go on past the edge. Those that snap to pages have buttons, too. */
function isStrip(view: Element): boolean {
  if (view.scrollWidth <= view.clientWidth) {
    return false;
  }
  const { overflowX, scrollSnapType } = getComputedStyle(view);
  return (overflowX === "auto" || overflowX === "scroll") && scrollSnapType === "none";
}

function findStrip(target: EventTarget | null): Element | null {
  let view = target instanceof Element ? target : null;
  while (view && !isStrip(view)) {
    view = view.parentElement;
  }
  return view;
}

function drag(strip: Element, down: PointerEvent): void {
  const begin = strip.scrollLeft;
  // In right-to-left languages the toolkit mirrors it.
  const direction = new DOMMatrix(getComputedStyle(strip).transform).a;
  let isDragged = false;
  const listening = new AbortController();
  const { signal } = listening;
  const release = () => {
    listening.abort();
    if (isDragged) {
      swallowClick();
    }
  };
  const move = ({ clientX, pointerId, buttons }: PointerEvent) => {
    if (buttons === 0) {
      // It was let go outside of the window.
      release();
      return;
    }
    const way = clientX - down.clientX;
    if (!isDragged && Math.abs(way) > DRAG_AFTER) {
      isDragged = true;
      strip.setPointerCapture(pointerId);
      endPress(down.target);
    }
    if (isDragged) {
      strip.scrollLeft = begin - direction * way;
    }
  };
  window.addEventListener("pointermove", move, { signal });
  window.addEventListener("pointerup", release, { signal });
  window.addEventListener("pointercancel", release, { signal });
  // Else the browser drags links and pictures away, or marks the texts.
  for (const start of ["dragstart", "selectstart"]) {
    window.addEventListener(start, (event) => event.preventDefault(), { signal });
  }
}

/**
 * For browsers: a mouse draws along what a finger would. Its wheel only goes up and down, so that whatever
 * stands past the edge of a strip would be out of its reach.
 */
export function dragStripsByMouse(): void {
  const land = (event: PointerEvent) => {
    const isMouse = event.pointerType === "mouse" && event.button === 0;
    const strip = isMouse ? findStrip(event.target) : null;
    if (strip) {
      // The page around it may be dragged, too.
      event.stopPropagation();
      drag(strip, event);
    }
  };
  document.addEventListener("pointerdown", land, true);
}
