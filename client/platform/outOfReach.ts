import type { ViewProps } from "react-native";

/** For a view that is only looked at: no finger, key or screen reader gets to what is in it. */
export const OUT_OF_REACH: ViewProps = { "aria-hidden": true, pointerEvents: "none" };
