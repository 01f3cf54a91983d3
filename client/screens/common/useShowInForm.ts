import { useLayoutEffect, useRef, useState } from "react";
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView, View } from "react-native";
import type { FormPart } from "../../ui/kit/ShowInForm";

/** For the field that an error belongs to: it stands above the words. */
const ROOM_ABOVE = 80;

/**
 * Brings into sight what is wrong in a form. On small phones that lies far above the button with
 * which the member has sent the form, or below the keyboard: the press would seem to do nothing.
 *
 * Returns `show` for `ShowInForm`, and properties for the scroll view and for the view that it
 * fills. The keyboard covers `coveredHeight` of that view.
 */
export function useShowInForm(coveredHeight: number) {
  const frame = useRef<View>(null);
  const list = useRef<ScrollView>(null);
  const covered = useRef(coveredHeight);
  useLayoutEffect(() => {
    covered.current = coveredHeight;
  }, [coveredHeight]);

  const [{ show, onScroll }] = useState(() => {
    let offset = 0;
    let isTaken = false;
    return {
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset = nativeEvent.contentOffset.y;
      },
      show: (part: FormPart | null) => {
        // Of several errors that appear at once, the first one counts: it stands above the others.
        if (isTaken) {
          return;
        }
        isTaken = true;
        queueMicrotask(() => {
          isTaken = false;
        });
        frame.current?.measureInWindow((_x, top, _width, height) => {
          part?.measureInWindow((_partX, partTop, _partWidth, partHeight) => {
            const toTop = partTop - ROOM_ABOVE - top;
            const toEnd = partTop + partHeight - (top + height - covered.current);
            const way = Math.min(toTop, Math.max(0, toEnd));
            if (way !== 0) {
              list.current?.scrollTo({ y: Math.max(0, offset + way) });
            }
          });
        });
      },
    };
  });
  return { show, frame, scrollView: { ref: list, onScroll, scrollEventThrottle: 16 } };
}
