import { useEffect, useLayoutEffect, useRef } from "react";
import { View, type ViewStyle } from "react-native";
import type { DragViewProps } from "./DragView";
import { endPress, swallowClick } from "./endPress";
import { useLook } from "./MovingView.web";
import type { MovingValue } from "./movement.web";

/** The speed at the end of a drag is measured over this time. */
const SPEED_MS = 100;

/** Lets the browser itself scroll across the axis, and zoom. */
const TOUCH = {
  x: { touchAction: "pan-y pinch-zoom", userSelect: "none" } as ViewStyle,
  y: { touchAction: "pan-x pinch-zoom", userSelect: "none" } as ViewStyle,
};

/** The element that is being dragged. Draggable views around it ignore the finger meanwhile. */
let dragged: HTMLElement | null = null;

/** Dragging a mouse in a text field selects text. */
const isInField = ({ pointerType, target }: PointerEvent) =>
  pointerType === "mouse" &&
  (target as Element).closest("input, textarea, [contenteditable]") !== null;

class Drag {
  private readonly listening = new AbortController();
  /**
   * What has to be added to the finger's position to get the offset; null until the drag begins.
   */
  private base: number | null = null;
  private steps: { at: number; time: number }[] = [];

  constructor(
    private readonly view: HTMLElement,
    private readonly down: PointerEvent,
    private readonly offset: MovingValue,
    private readonly props: () => DragViewProps,
  ) {
    const { signal } = this.listening;
    // In the capture phase, where `keep` can hide each step of a drag from all other listeners.
    const options = { capture: true, signal };
    window.addEventListener("pointermove", this.ofSameFinger(this.move), options);
    window.addEventListener("touchmove", this.keep, options);
    window.addEventListener("pointerup", this.ofSameFinger(this.release), { signal });
    window.addEventListener("pointercancel", this.ofSameFinger(this.cancel), { signal });
    // Otherwise the browser would drag links and pictures away.
    view.addEventListener("dragstart", (event) => event.preventDefault(), { signal });
  }

  /** Ignores a second finger: the view would jump to it, and be released together with it. */
  private ofSameFinger(run: (event: PointerEvent) => void) {
    return (event: PointerEvent) => {
      if (event.pointerId === this.down.pointerId) {
        run(event);
      }
    };
  }

  readonly cancel = () => {
    const last = this.steps.at(-1);
    if (this.end() && last) {
      this.props().onCancel(last.at);
    }
  };

  private readonly move = (event: PointerEvent) => {
    if (event.buttons === 0) {
      // The mouse button was released outside of the window.
      this.cancel();
    } else if (this.base === null) {
      this.tryStart(event);
    }
    this.keep(event);
    if (this.base !== null) {
      const at = this.base + this.placeOf(event);
      this.steps = this.recent(event.timeStamp);
      this.steps.push({ at, time: event.timeStamp });
      this.offset.set(at);
      this.props().onMove?.(at);
    }
  };

  private readonly keep = (event: Event) => {
    if (this.base !== null) {
      event.stopPropagation();
    }
  };

  private tryStart(event: PointerEvent): void {
    const { axis, start, mayGoBack = true, mayGoForth = true, onStart } = this.props();
    const [x, y] = [event.clientX - this.down.clientX, event.clientY - this.down.clientY];
    const [along, across] = axis === "x" ? [x, y] : [y, x];
    if (Math.max(Math.abs(along), Math.abs(across)) <= start) {
      return;
    }
    const isMeant = Math.abs(along) > Math.abs(across) && (along < 0 ? mayGoBack : mayGoForth);
    if (dragged || !isMeant) {
      this.end();
      return;
    }
    dragged = this.view;
    this.view.setPointerCapture(event.pointerId);
    endPress(this.down.target);
    this.base = this.offset.halt() - this.placeOf(event);
    onStart?.();
  }

  private readonly release = (event: PointerEvent) => {
    const [first] = this.recent(event.timeStamp);
    const last = this.steps.at(-1);
    if (this.end() && last) {
      swallowClick();
      const speed = first && first !== last ? (last.at - first.at) / (last.time - first.time) : 0;
      this.props().onRelease(last.at, speed);
    }
  };

  private end(): boolean {
    const hasBegun = this.base !== null;
    this.listening.abort();
    this.base = null;
    if (hasBegun) {
      dragged = null;
    }
    return hasBegun;
  }

  private placeOf({ clientX, clientY }: PointerEvent): number {
    return this.props().axis === "x" ? clientX : clientY;
  }

  private recent(now: number) {
    return this.steps.filter(({ time }) => now - time < SPEED_MS);
  }
}

/**
 * A view that can be dragged along one axis. It follows
 * the finger without being drawn anew by React.
 */
export function DragView(props: DragViewProps) {
  const { axis, offset, start, mayGoBack, mayGoForth, ...others } = props;
  const { onStart, onMove, onRelease, onCancel, look, style, ...viewProps } = others;
  const value = offset as unknown as MovingValue;
  const view = useRef<View>(null);
  useLook(view, value, look);

  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });

  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    let drag: Drag | null = null;
    const land = (event: PointerEvent) => {
      if (event.isPrimary && event.button === 0 && !isInField(event)) {
        drag = new Drag(element, event, value, () => latest.current);
      }
    };
    element.addEventListener("pointerdown", land);
    return () => {
      element.removeEventListener("pointerdown", land);
      drag?.cancel();
    };
  }, [value]);

  return <View ref={view} {...viewProps} style={[TOUCH[axis], style]} />;
}
