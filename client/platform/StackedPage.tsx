import { useEffect, useLayoutEffect, useRef } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { followFocus } from "./followFocus";
import { giveFocus } from "./giveFocus";
import type { PageLayerProps } from "./PageLayer";
import { takeLostFocus } from "./takeLostFocus";

const ARRIVAL_MS = 160;
const ARRIVAL = [{ opacity: 0, transform: "translateX(32px)" }, { opacity: 1 }];

/**
 * The page below stays visible until the new one has
 * covered it. Otherwise there would be a white flash.
 */
const COVERED = {
  visibility: "hidden",
  transitionProperty: "visibility",
  transitionDelay: `${ARRIVAL_MS}ms`,
} as ViewStyle;

/** The longest time between the two presses of a double tap. */
const SHIELDED_MS = 300;

/** The focus ring would run around the whole page. */
const UNMARKED = { outlineWidth: 0 };

interface Props extends PageLayerProps {
  /** The first page of a stack doesn't move in. */
  readonly isFirst: boolean;
  /**
   * What screen readers read out when the focus arrives.
   * Without it they would read out the whole page.
   */
  readonly title: string;
}

/**
 * Covers a page for a moment after it has opened or come back:
 * the second half of a double tap would press whatever is there.
 */
function shield(page: HTMLElement): void {
  const cover = document.createElement("div");
  Object.assign(cover.style, { position: "absolute", inset: "0", zIndex: "1" });
  // The second press must not take the focus from a text field of the page either.
  cover.addEventListener("mousedown", (event) => event.preventDefault());
  page.append(cover);
  setTimeout(() => cover.remove(), SHIELDED_MS);
}

const wantsStillness = () => window.matchMedia("(prefers-reduced-motion: reduce)").matches;

/** The focus doesn't return to a text field, where it would bring up the phone's keyboard. */
const isTextField = (element: HTMLElement) => element.matches("input, textarea");

let hasHadFocus = false;

/**
 * One page of a stack. The focus follows the member: to a
 * page that opens, and back to the element that opened it.
 */
export function StackedPage({ isShown, isFirst, title, children }: Props) {
  const view = useRef<View>(null);
  const focused = useRef<HTMLElement>(null);
  const isNew = useRef(true);

  useLayoutEffect(() => {
    if (!isShown) {
      return;
    }
    const page = view.current as unknown as HTMLElement;
    const comesBack = !isNew.current;
    isNew.current = false;
    shield(page);
    if (isFirst && !comesBack) {
      // The first page of another stack, for example after the
      // log-in. At the start of the app there is no focus to move.
      if (hasHadFocus) {
        takeLostFocus(view.current);
      }
      return;
    }
    if (!comesBack && !wantsStillness()) {
      page.animate(ARRIVAL, { duration: ARRIVAL_MS, easing: "ease-out" });
    }
    if (!page.contains(document.activeElement)) {
      const last = focused.current;
      if (last && !isTextField(last)) {
        giveFocus(last);
      }
      // The element that had the focus may be gone, or on a tab that is hidden now.
      if (!page.contains(document.activeElement)) {
        giveFocus(page);
      }
    }
  }, [isShown, isFirst]);

  useEffect(() => followFocus(view.current as unknown as HTMLElement), []);

  const rememberFocus = ({ target }: { readonly target: unknown }) => {
    if (target instanceof HTMLElement) {
      hasHadFocus = true;
      focused.current = target;
    }
  };

  return (
    <View
      ref={view}
      onFocus={rememberFocus}
      role="region"
      aria-label={title}
      // A covered page stays in sight until the new one has moved in.
      aria-hidden={!isShown || undefined}
      tabIndex={-1}
      style={[StyleSheet.absoluteFill, UNMARKED, !isShown && COVERED]}
    >
      {children}
    </View>
  );
}
