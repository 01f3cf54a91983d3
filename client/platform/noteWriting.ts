import { TextInput } from "react-native";

/** The result tells whether the member has begun to write since. */
export function noteWriting(): () => boolean {
  const { currentlyFocusedInput } = TextInput.State;
  const before = currentlyFocusedInput();
  return () => ![null, before].includes(currentlyFocusedInput());
}
