/*
 * Puts a tick box into an `OptionRow`; the owner keeps the value, and a press only reports the
 * opposite one.
 */
import { OptionRow } from "./OptionRow";
import { CheckBox } from "./TickBox";

interface Props {
  readonly label?: string;
  readonly value?: boolean | null;
  readonly onValueChange?: ((value: boolean) => void) | null;
}

/** A text with a tick box. */
export function CheckBoxRow({ label, value, onValueChange }: Props) {
  // Null and undefined count as unticked, so a press reports true.
  const toggle = onValueChange ? () => onValueChange(!value) : undefined;
  return (
    <OptionRow role="checkbox" label={label} isOn={Boolean(value)} onPress={toggle}>
      <CheckBox value={value} />
    </OptionRow>
  );
}
