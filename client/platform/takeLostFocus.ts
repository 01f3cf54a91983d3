import type { FocusEvent, View } from "react-native";

// On phones, screen readers find another place by themselves when theirs has gone.

export function takeLostFocus(_view: View | null): void {}

export function noteFocus(_event: FocusEvent): void {}

export function passFocusOn(_view: View | null): void {}
