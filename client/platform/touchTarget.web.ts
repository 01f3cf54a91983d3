import type { Insets } from "react-native";
import { addStyleRules } from "./addStyleRules";
import { LEAST_TARGET } from "./system";
import type { TouchTarget, TouchTargetProps } from "./touchTarget";

const FOCUS_COLOR = "#0a83e1";

// The margin lies behind the view's own contents, so that it never covers
// them. It isn't inherited: a pressable view inside another has its own.
//
// Where the system chooses the colours, only a line can show what is chosen.
const rules = `
[data-pressable] { --touch-margin: initial; }
[data-pressable]::before {
  content: ""; position: absolute; z-index: -1;
  inset: var(--touch-margin, min(0px, 50% - ${LEAST_TARGET / 2}px));
}
@media (forced-colors: active) {
  :where([aria-selected=true], [role=radio][aria-checked=true]) {
    outline: 2px solid Highlight; outline-offset: -2px;
  }
}
:where(:focus-visible) { outline: 2px solid ${FOCUS_COLOR}; outline-offset: 2px; }
input:not([role=switch]):focus-visible, textarea:focus-visible { outline: none; }
`;

function marginOf(hitSlop: number | Insets): string {
  if (typeof hitSlop === "number") {
    return `${-hitSlop}px`;
  }
  const { top = 0, right = 0, bottom = 0, left = 0 } = hitSlop;
  return [top, right, bottom, left].map((side) => `${-side}px`).join(" ");
}

/** In the toolkit, the space bar presses only buttons, and not even Enter presses links. */
function pressWithKey(event: KeyboardEvent): void {
  const view = event.currentTarget;
  const isKey = event.key === "Enter" || event.key === " ";
  if (!isKey || event.target !== view || !(view instanceof HTMLElement)) {
    return;
  }
  if (view.getAttribute("role") === "button") {
    return;
  }
  event.preventDefault();
  event.stopPropagation();
  if (!event.repeat) {
    view.click();
  }
}

/** The toolkit ignores `hitSlop` in a browser, so the margin is a part of the view there. */
export function useTouchTarget(given: TouchTargetProps): TouchTarget {
  const { hitSlop, onLayout, "aria-selected": isOn } = given;
  const role = given.role ?? given.accessibilityRole ?? "button";
  addStyleRules(rules);
  const isToggle = role === "button" && isOn !== undefined;
  const props = {
    onLayout,
    dataSet: { pressable: "" },
    // A screen reader tells of "selected" among tabs and options only.
    ...(isToggle && { "aria-selected": undefined, "aria-pressed": isOn }),
    onKeyDownCapture: pressWithKey,
    style: hitSlop == null ? undefined : { "--touch-margin": marginOf(hitSlop) },
  };
  return props as TouchTarget;
}
