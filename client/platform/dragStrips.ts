import { endPress, swallowClick } from "./endPress";

/** In pixels. A shorter movement is a press. */
const DRAG_AFTER = 5;

/**
 * Whether the view is a row, of faces for example, that goes on past its
 * edge. One that snaps to pages doesn't count: it has buttons for that.
 */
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
  // Right-to-left languages mirror the strip: there this is -1.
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
      // The mouse button was released outside of the window.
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
  // Otherwise the browser would drag links and pictures away, or select the texts.
  for (const start of ["dragstart", "selectstart"]) {
    window.addEventListener(start, (event) => event.preventDefault(), { signal });
  }
}

/**
 * For browsers: a mouse can drag a horizontal row, as a finger does. Its wheel
 * only scrolls up and down, and couldn't reach what lies past the edge of the row.
 */
export function dragStripsByMouse(): void {
  const land = (event: PointerEvent) => {
    const isMouse = event.pointerType === "mouse" && event.button === 0;
    const strip = isMouse ? findStrip(event.target) : null;
    if (strip) {
      // A view around the strip may be draggable, too: it must not follow.
      event.stopPropagation();
      drag(strip, event);
    }
  };
  document.addEventListener("pointerdown", land, true);
}
