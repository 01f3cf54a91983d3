import type { ViewProps } from "react-native";

/** Hidden from screen readers alone, what is in the view could still be reached by the keyboard. */
export const OUT_OF_REACH = { inert: true } as ViewProps;
