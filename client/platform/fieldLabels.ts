import type { ViewProps } from "react-native";

/** For a view that holds a field and its label: in a browser a click on the label is for the field. */
export const fieldWithLabel: ViewProps = {};
