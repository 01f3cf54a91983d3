import type { TextInputProps } from "react-native";

/**
 * For the last field of a form, in which Enter sends it. Phones close the keyboard, to show the
 * answer. In browsers the focus stays in the field: a typing error can be corrected at once.
 */
export const lastField = {
  // Browsers know only this older name.
  blurOnSubmit: false,
  submitBehavior: "blurAndSubmit",
} as const satisfies TextInputProps;
