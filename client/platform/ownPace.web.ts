/** Those that lead through a page. Whoever turns the volume up or takes a screenshot doesn't go by keys. */
const WAYS = ["Tab", "Enter", " ", "ArrowUp", "ArrowDown", "ArrowLeft", "ArrowRight"];

/** Words go into a field by keys, whatever the member does the rest with. */
const isWriting = ({ key, target }: KeyboardEvent) =>
  key !== "Tab" && target instanceof Element && target.matches("input, textarea");

/** A browser tells of no screen reader, but whoever has one goes by keys. */
export function followOwnPace(listener: (isOwnPace: boolean) => void): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const onKey = (event: KeyboardEvent) => {
    if (WAYS.includes(event.key) && !isWriting(event)) {
      listener(true);
    }
  };
  document.addEventListener("keydown", onKey, options);
  document.addEventListener("pointerdown", () => listener(false), options);
  return () => listening.abort();
}
