import { TextInput } from "react-native";

/** The text field in which the member writes; null while they don't. */
export const fieldInUse = (): unknown => TextInput.State.currentlyFocusedInput();
