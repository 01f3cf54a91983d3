import type { ViewProps } from "react-native";

/** For a view that is only looked at: no finger, key or screen reader gets to what is in it. */
export const OUT_OF_REACH = {
  "aria-hidden": true,
  pointerEvents: "none",
  // In a browser the keyboard would still get there.
  inert: true,
} as ViewProps;
