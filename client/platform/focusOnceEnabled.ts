import { giveFocus } from "./giveFocus";

/**
 * For browsers: a switch that is disabled while its change is saved loses the focus. This gives it
 * back afterwards, unless the member has gone on to another element.
 */
export function focusOnceEnabled(control: HTMLElement | null): void {
  if (!control?.matches(":disabled")) {
    return;
  }
  const changes = new MutationObserver(() => {
    changes.disconnect();
    // The focus is on what lies around the control, or on the whole document.
    if (document.activeElement?.contains(control)) {
      giveFocus(control);
    }
  });
  changes.observe(control, { attributeFilter: ["disabled"] });
}
