import { type ReactNode, useEffect, useMemo, useRef, useState } from "react";
import type { Navigation } from "../../core/Navigation";
import { PageContext, useNavigation } from "../../core/PageContext";
import { Listeners } from "../../platform/Listeners";

interface Props {
  readonly isShown: boolean;
  readonly children: ReactNode;
}

/**
 * A part that may be hidden while the rest of the page is seen, such as the content of a tab. The
 * views in it take it for a page of its own, which comes into view and is covered with the tab.
 */
export function PartOfPage({ isShown, children }: Props) {
  const page = useNavigation();
  const shown = useRef(isShown);
  const [listeners] = useState(() => ({
    focus: new Listeners<() => void>(),
    blur: new Listeners<() => void>(),
  }));

  const part = useMemo<Navigation>(
    () => ({
      ...page,
      isFocused: () => shown.current && page.isFocused(),
      addListener: (event, listener) => {
        const endOfPart = listeners[event].add(listener);
        const endOfPage = page.addListener(event, () => shown.current && listener());
        return () => {
          endOfPart();
          endOfPage();
        };
      },
    }),
    [page, listeners],
  );

  useEffect(() => {
    if (shown.current !== isShown) {
      shown.current = isShown;
      if (page.isFocused()) {
        listeners[isShown ? "focus" : "blur"].forEach((tell) => {
          tell();
        });
      }
    }
  }, [isShown, page, listeners]);

  return <PageContext.Provider value={part}>{children}</PageContext.Provider>;
}
