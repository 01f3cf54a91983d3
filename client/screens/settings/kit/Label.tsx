import { RowArrow } from "./RowArrow";
import { SettingsRow } from "./SettingsRow";
import { pressRow, type TargetRowProps } from "./SettingsRowPress";

/** A row that leads to another screen. */
export function Label(props: TargetRowProps) {
  return (
    <SettingsRow title={props.translation} onPress={() => pressRow(props)}>
      <RowArrow />
    </SettingsRow>
  );
}
