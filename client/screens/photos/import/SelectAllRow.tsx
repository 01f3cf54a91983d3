/*
 * Draws two text buttons, one to deselect and one to select everything, with a bar between them.
 * The row keeps no state: the two counts decide which button can be pressed, and a press only
 * reports the wish through onToggleAll.
 */
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font } = DefaultStyle;

interface Props {
  /** How many are selected. */
  readonly amount: number;
  /**
   * How many photos have loaded so far, which may be fewer than the album holds.
   */
  readonly total: number;
  readonly onToggleAll: (isSelected: boolean) => void;
}

/** Selects all photos of an album, or none. */
export function SelectAllRow({ amount, total, onToggleAll }: Props) {
  // With 3 of 20 selected both choices work, with 0 only selecting, with 20 only deselecting. A
  // disabled one has no onPress and stays grey.
  const choice = (key: string, isSelected: boolean, isEnabled: boolean) => (
    <TouchableOpacity
      onPress={isEnabled ? () => onToggleAll(isSelected) : undefined}
      aria-disabled={!isEnabled}
      style={styles.choice}
    >
      <Text style={[styles.text, isEnabled && styles.enabled]}>
        {Translation.get(`socialprofile.screen_importphoto_${key}`)}
      </Text>
    </TouchableOpacity>
  );
  return (
    <View style={styles.row}>
      {choice("deselectall", false, amount > 0)}
      <View style={styles.choice}>
        <Text style={[styles.text, styles.separator]}>|</Text>
      </View>
      {choice("selectall", true, amount < total)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", justifyContent: "center", height: 50 },
  choice: { justifyContent: "flex-end", paddingBottom: 10 },
  text: { ...font.body, color: color.lightGrey },
  enabled: { color: color.azure },
  separator: { marginHorizontal: 10 },
});
