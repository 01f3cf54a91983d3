import type { View } from "react-native";

/** Screen readers of phones find a place by themselves when theirs has gone. */
export function takeLostFocus(_view: View | null): void {}
