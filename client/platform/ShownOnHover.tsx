import type { ReactNode } from "react";
import type { ViewProps } from "react-native";

/** What a mouse or the keyboard needs where a finger presses long: phones don't draw it. */
export const ShownOnHover = (_props: ViewProps): ReactNode => null;
