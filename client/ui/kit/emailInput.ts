import type { TextInputProps } from "react-native";

/**
 * For a field that takes an account's e-mail address: the keyboard must not
 * capitalise or correct it.
 */
export const emailInput = {
  autoCapitalize: "none",
  autoComplete: "username",
  autoCorrect: false,
  keyboardType: "email-address",
  spellCheck: false,
} as const satisfies TextInputProps;
