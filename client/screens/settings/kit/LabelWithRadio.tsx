/*
 * Draws one choice as a row that is itself the radio for screen readers. The caller owns the
 * choice: a press only calls `onPress`, and the mark follows `checked`.
 */
import { RadioButton } from "../../../ui/kit/RadioButton";
import { SettingsRow } from "./SettingsRow";

interface Props {
  readonly translation: string;
  readonly checked?: boolean;
  readonly onPress: () => unknown;
}

/** A row that is one of several choices. */
export const LabelWithRadio = ({ translation, checked = false, onPress }: Props) => (
  <SettingsRow
    accessibilityRole="radio"
    aria-checked={checked}
    title={translation}
    onPress={onPress}
  >
    <RadioButton value={checked} />
  </SettingsRow>
);
