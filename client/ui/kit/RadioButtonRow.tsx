/*
 * Joins `OptionRow`, which takes the press, with a `RadioButton` that only shows the value.
 * Without a handler the row gets no `onPress`, which `OptionRow` reports as disabled.
 */
import type { ViewProps } from "react-native";
import { OptionRow } from "./OptionRow";
import { RadioButton } from "./RadioButton";

export interface RadioButtonRowProps extends Pick<ViewProps, "tabIndex"> {
  readonly label: string;
  /** Whether this row is the chosen one. */
  readonly value?: boolean | null;
  readonly onValueChange?: ((value: true) => void) | null;
}

/** A text with a choice mark. */
export function RadioButtonRow({ label, value, onValueChange, ...row }: RadioButtonRowProps) {
  // A press on the chosen row is ignored, so the handler hears only of a new choice.
  const choose = () => {
    if (!value) {
      onValueChange?.(true);
    }
  };
  return (
    <OptionRow
      {...row}
      role="radio"
      label={label}
      isOn={Boolean(value)}
      onPress={onValueChange ? choose : undefined}
    >
      <RadioButton value={value} />
    </OptionRow>
  );
}
