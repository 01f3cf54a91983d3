/*
 * Draws one detail as a pressable row: an icon, the label, and under it either the value or a
 * prompt to choose one. Whether the text from textOfDetail is empty decides the tint of the icon,
 * the words of the second line and their style, so the three change together. The row keeps no
 * state: a press hands the whole entry back, and the parent decides how to ask for a new value.
 */
import { memo } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { besideLabel } from "../../../core/texts/isolate";
import { Translation } from "../../../core/texts/Translation";
import { textOfDetail } from "../../../core/texts/textOfDetail";
import type { ProfileDetailEditEntry } from "../../../model/profiles";
import { iconOfDetail } from "../../../ui/images/detailIcons";
import { TouchableHighlight } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Tints the icon of a detail that has no text yet.
 */
const BLANK_ICON = mixin.color(color.black, 0.38);

interface Props {
  readonly rowData: ProfileDetailEditEntry;
  /**
   * `memo` compares props by identity, so a row skips rendering only when it gets the same
   * function and the same entry object again.
   */
  readonly onPress: (entry: ProfileDetailEditEntry) => void;
}

/** One detail of the member's profile, or the invitation to fill it in. */
export const ProfileDetailRow = memo(function ProfileDetailRow({ rowData, onPress }: Props) {
  // Null leaves the 24 by 24 box empty but in place, so the labels of all rows stay aligned.
  const icon = iconOfDetail(rowData.id ?? "");
  const label = rowData.label ?? "";
  const text = textOfDetail(rowData);
  return (
    <TouchableHighlight onPress={() => onPress(rowData)} style={styles.touchable}>
      <View style={styles.row}>
        <View style={styles.icon}>
          {icon !== null && (
            <Image source={icon} tintColor={text ? color.brand : BLANK_ICON} style={styles.icon} />
          )}
        </View>
        <View style={styles.texts}>
          <Text style={styles.label}>{label}</Text>
          <Text numberOfLines={2} style={text ? styles.value : styles.hint}>
            {besideLabel(label, text || Translation.get("socialprofile.profile_details_select"))}
          </Text>
        </View>
      </View>
    </TouchableHighlight>
  );
});

const styles = StyleSheet.create({
  touchable: { ...focusRingInside, backgroundColor: color.white },
  row: {
    minHeight: spacing.x8,
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x2,
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1,
  },
  icon: { width: 24, height: 24 },
  texts: { flex: 1 },
  label: { ...font.subheading, color: color.body },
  value: { ...font.body, color: color.grey },
  hint: { ...font.bodyMedium, color: color.brand },
});
