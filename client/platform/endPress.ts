/** In a browser, when what was pressed turns out to be dragged: it isn't pressed any more. */
export function endPress(target: EventTarget | null): void {
  // The toolkit takes it for the start of a drag that the browser does.
  target?.dispatchEvent(new Event("dragstart", { bubbles: true }));
}

/** The browser sends a click after a drag that ends where it began. */
export function swallowClick(): void {
  const swallow = (event: Event) => {
    event.stopPropagation();
    event.preventDefault();
  };
  window.addEventListener("click", swallow, true);
  setTimeout(() => window.removeEventListener("click", swallow, true));
}
