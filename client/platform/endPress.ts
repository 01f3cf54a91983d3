/** For browsers: ends the press on an element that turns out to be dragged. */
export function endPress(target: EventTarget | null): void {
  // The toolkit ends a press when it hears that the browser has begun to drag something.
  target?.dispatchEvent(new Event("dragstart", { bubbles: true }));
}

/** Ignores the click that a browser sends after a drag that ends on the element where it began. */
export function swallowClick(): void {
  const swallow = (event: Event) => {
    event.stopPropagation();
    event.preventDefault();
  };
  window.addEventListener("click", swallow, true);
  setTimeout(() => window.removeEventListener("click", swallow, true));
}
