import { type RefObject, useLayoutEffect, useRef } from "react";
import { View } from "react-native";
import type { Look } from "./Look";
import type { MovingViewProps } from "./MovingView";
import type { MovingValue } from "./movement.web";

/** Sets the styles of the look on the element itself, without a new drawing by React. */
export function useLook(view: RefObject<View | null>, value: MovingValue, look?: Look): void {
  useLayoutEffect(
    () => (look ? value.follow(view.current as unknown as HTMLElement, look) : undefined),
    [view, value, look],
  );
}

/** A view that follows a value, in the way that `look` tells. */
export function MovingView({ follows, look, ...props }: MovingViewProps) {
  const view = useRef<View>(null);
  useLook(view, follows as unknown as MovingValue, look);
  return <View ref={view} {...props} />;
}
