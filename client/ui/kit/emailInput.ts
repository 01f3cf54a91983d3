import type { TextInputProps } from "react-native";

/** For a field that takes the address of an account: a phone must not write it like a sentence. */
export const emailInput = {
  autoCapitalize: "none",
  autoComplete: "username",
  autoCorrect: false,
  keyboardType: "email-address",
  spellCheck: false,
} as const satisfies TextInputProps;
