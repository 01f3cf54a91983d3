/*
 * Draws one button for each entry of SEND_TYPES and reports a press with its type and whether the
 * member may use it. Media types are grey without `hasMediaSharing` but can still be pressed, so
 * that `onPress` can explain why they don't open.
 */
import { memo } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { KEEP_FOCUS } from "../../../platform/keepFocus";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import type { SendType } from "../LiveConversation";
import { PANELS, SEND_TYPES } from "./sendTypes";

const { color, mixin } = DefaultStyle;

interface Props {
  readonly selected: SendType;
  readonly hasMediaSharing: boolean;
  readonly onPress: (type: SendType, isEnabled: boolean) => void;
}

/** The icons for what can be sent besides text. */
export const SendTypeIcons = memo(function SendTypeIcons({
  selected,
  hasMediaSharing,
  onPress,
}: Props) {
  return (
    <View style={styles.row}>
      {SEND_TYPES.map(({ key, icon, name, isMedia }) => {
        // Only media types depend on the permission; the others are enabled either way.
        const isEnabled = hasMediaSharing || !isMedia;
        // A type that isn't enabled is not marked, even if it is the selected one.
        const isSelected = isEnabled && key === selected;
        // Only types with a panel say whether they are expanded. For the others, undefined leaves
        // the attribute out.
        return (
          <TouchableOpacity
            key={key}
            // If the press took the focus from the field, the keyboard would go before `onPress`
            // can wait for that.
            {...KEEP_FOCUS}
            accessibilityLabel={Translation.get(name)}
            aria-expanded={PANELS.has(key) ? isSelected : undefined}
            onPress={() => onPress(key, isEnabled)}
            style={styles.cell}
          >
            <Image
              source={icon()}
              style={[
                styles.icon,
                !isEnabled && styles.disabled,
                isSelected && styles.selected,
                Utils.isRtl() && styles.turned,
              ]}
            />
          </TouchableOpacity>
        );
      })}
    </View>
  );
});

/**
 * Later styles win in the icon's list, so both `disabled` and `selected` replace the tint of
 * `icon`.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", height: 48 },
  cell: { flex: 1, alignItems: "center", justifyContent: "center" },
  icon: { width: 24, height: 24, tintColor: mixin.color(color.black, 0.38) },
  disabled: { tintColor: color.veryLightGrey },
  selected: { tintColor: color.brand },
  turned: { transform: [{ scaleX: -1 }] },
});
