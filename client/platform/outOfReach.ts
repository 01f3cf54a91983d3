import type { ViewProps } from "react-native";

/** For a view that is only looked at: no finger, key or screen reader gets to what is in it. */
export const OUT_OF_REACH = {
  "aria-hidden": true,
  pointerEvents: "none",
  // Without this, the Tab key would still get there in a browser.
  inert: true,
} as ViewProps;
