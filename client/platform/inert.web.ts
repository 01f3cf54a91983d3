import { type Ref, useLayoutEffect, useRef } from "react";
import type { View } from "react-native";

/** Else the Tab key leads into the view, and the browser scrolls there. */
export function useInert(isInert: boolean): Ref<View> {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    (view.current as unknown as HTMLElement).inert = isInert;
  }, [isInert]);
  return view;
}
