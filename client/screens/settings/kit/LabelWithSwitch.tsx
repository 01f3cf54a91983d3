import { StyleSheet, Text } from "react-native";
import { SystemSwitch } from "../../../ui/kit/SystemSwitch";
import DefaultStyle from "../../../ui/theme";
import { SettingsRow } from "./SettingsRow";

const { color, font } = DefaultStyle;

interface Props {
  readonly translation: string;
  /** Names the switch for screen readers, where the title only says "On" or "Off". */
  readonly label?: string;
  readonly subTitleTranslation?: string;
  /** The switch always shows this value, so that a change that is refused moves it back. */
  readonly value: boolean;
  readonly disabled?: boolean;
  readonly onSettingChanged: (value: boolean) => void;
}

/** A setting that is switched in its row. Only the switch itself takes presses. */
export function LabelWithSwitch(props: Props) {
  const {
    translation,
    label = translation,
    subTitleTranslation,
    value,
    disabled,
    onSettingChanged,
  } = props;
  return (
    <SettingsRow
      title={translation}
      detail={
        subTitleTranslation !== undefined && (
          <Text style={styles.subTitle}>{subTitleTranslation}</Text>
        )
      }
    >
      <SystemSwitch
        label={label}
        value={value}
        disabled={disabled}
        onValueChange={onSettingChanged}
      />
    </SettingsRow>
  );
}

const styles = StyleSheet.create({ subTitle: { ...font.body, color: color.grey } });
