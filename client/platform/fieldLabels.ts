import type { ViewProps } from "react-native";

/**
 * For a view that holds a text field and its label: in
 * a browser, a click on the label goes to the field.
 */
export const fieldWithLabel: ViewProps = {};
