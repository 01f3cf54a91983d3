import { useEffect, useLayoutEffect, useRef } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { followFocus } from "./followFocus";
import { giveFocus } from "./giveFocus";
import type { PageLayerProps } from "./PageLayer";
import { takeLostFocus } from "./takeLostFocus";

const ARRIVAL_MS = 160;
const ARRIVAL = [{ opacity: 0, transform: "translateX(32px)" }, { opacity: 1 }];

/** The page below stays until the new one has covered it, or there would be a flash of white. */
const COVERED = {
  visibility: "hidden",
  transitionProperty: "visibility",
  transitionDelay: `${ARRIVAL_MS}ms`,
} as ViewStyle;

/** So long the second press of a double tap may take. */
const SHIELDED_MS = 300;

/** The focus ring would run around the whole page. */
const UNMARKED = { outlineWidth: 0 };

interface Props extends PageLayerProps {
  /** The first page of a stack doesn't move in. */
  readonly isFirst: boolean;
  /** What a screen reader tells when the focus arrives; else it would read out all that is on the page. */
  readonly title: string;
}

/** The second half of a double tap that opens or closes a page must not press what stands there. */
function shield(page: HTMLElement): void {
  const cover = document.createElement("div");
  Object.assign(cover.style, { position: "absolute", inset: "0", zIndex: "1" });
  // Nor may it take the focus from a field in which the page begins.
  cover.addEventListener("mousedown", (event) => event.preventDefault());
  page.append(cover);
  setTimeout(() => cover.remove(), SHIELDED_MS);
}

const wantsStillness = () => window.matchMedia("(prefers-reduced-motion: reduce)").matches;

/** Opened by a touch, a text field would bring up the phone's keyboard again. */
const isTextField = (element: HTMLElement) => element.matches("input, textarea");

let hasHadFocus = false;

/**
 * One of the pages on top of each other. The focus comes along: to the new page, and back to the
 * element that opened it, so that keys and screen readers go on where the member is.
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
      // After the log-in, say. While the app starts nobody has had the focus yet.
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
      // What had it may have gone, or stand on a tab that is hidden now.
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
