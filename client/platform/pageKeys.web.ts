/*
 * Listens for keys on the whole document while the component is mounted, and passes arrows and
 * Escape to the caller's handlers if the focus suits the view.
 */
import { type RefObject, useEffect, useRef } from "react";
import type { View } from "react-native";
import type { PageKeys } from "./pageKeys";

/**
 * Whether a key is meant for the page, and not for a dialog above it, or a field or slider in it.
 */
function isForPage(view: HTMLElement): boolean {
  const { activeElement, body } = document;
  // Here the focus doesn't tell which page is meant, so a view that is mounted but hidden must not
  // react.
  if (!activeElement || activeElement === body || activeElement.contains(view)) {
    return view.checkVisibility({ visibilityProperty: true });
  }
  return view.contains(activeElement) && !activeElement.matches("input, textarea, [role=slider]");
}

export function usePageKeys(view: RefObject<View | null>, keys: PageKeys): void {
  const latest = useRef(keys);
  // Runs after each render, so the one listener below finds the newest handlers without being
  // registered again.
  useEffect(() => {
    latest.current = keys;
  });
  useEffect(() => {
    const press = (event: KeyboardEvent) => {
      const { onStep, onEscape } = latest.current;
      const steps: { readonly [key: string]: () => void } = {
        ArrowLeft: () => onStep(-1),
        ArrowRight: () => onStep(1),
        Escape: onEscape,
      };
      const step = Object.hasOwn(steps, event.key) ? steps[event.key] : undefined;
      if (step && !event.defaultPrevented && isForPage(view.current as unknown as HTMLElement)) {
        // This also marks the key as taken: another listener of this hook then sees
        // `defaultPrevented` and leaves it alone.
        event.preventDefault();
        step();
      }
    };
    document.addEventListener("keydown", press);
    return () => document.removeEventListener("keydown", press);
  }, [view]);
}
