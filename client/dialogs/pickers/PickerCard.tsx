/*
 * Lays out the frame that the pickers share: a title above, the picker's own content in the middle
 * and two buttons below. The card only reports presses; it is the picker around it that answers
 * the request. When height is short, the content is the part that gives way.
 */
import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Utils } from "../../core/Utils";
import { focusRingInside } from "../../ui/kit/focusRing";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

const CARD_WIDTH = 300;
/**
 * Shared by the card and its buttons. The card clips what it holds, so a button with the same
 * radius keeps its focus ring within the rounded corner.
 */
const CORNER = 16;
/** Free above and below, beside what the system keeps for itself. */
const MARGIN = 28;

interface Props {
  /**
   * Null leaves the title's space empty, and the card keeps its layout.
   */
  readonly title: string | null;
  readonly cancelButton?: string | null;
  /**
   * Without a text the button is still there and can be pressed; no default label is put in.
   */
  readonly okButton?: string | null;
  /** Kept free below the card, where a toast may have to be seen. */
  readonly roomBelow?: number;
  readonly onCancel: () => void;
  readonly onOk: () => void;
  /**
   * Has to be able to shrink, as a scrolling list or a clipped view can. Otherwise it would push
   * the buttons out of the card in a low window.
   */
  readonly children: ReactNode;
}

/** A title, what there is to choose, and two buttons that always stay in sight. */
export function PickerCard({ title, cancelButton, okButton, roomBelow = MARGIN, ...props }: Props) {
  // The order is that on the screen, and the keys below rely on it: place 0 is "cancel".
  const buttons = [
    { text: cancelButton, onPress: props.onCancel },
    { text: okButton, onPress: props.onOk },
  ];
  // The margins add the system's own padding to the free space. With 124 for `roomBelow` instead
  // of the usual 28, the card ends 96 higher at most.
  return (
    <View
      style={[
        styles.card,
        {
          marginTop: MARGIN + Utils.getHeaderPadding(),
          marginBottom: roomBelow + Utils.getFooterPadding(),
        },
      ]}
    >
      <View style={styles.title}>
        <Text accessibilityRole="header" style={styles.titleText}>
          {title}
        </Text>
      </View>
      {props.children}
      <View style={styles.buttons}>
        {buttons.map(({ text, onPress }, place) => (
          <TouchableOpacity
            key={place === 0 ? "cancel" : "ok"}
            onPress={onPress}
            style={styles.button}
          >
            <Text style={styles.buttonText}>{text}</Text>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexShrink: 1,
    width: CARD_WIDTH,
    borderRadius: CORNER,
    overflow: "hidden",
    backgroundColor: color.white,
  },
  title: {
    minHeight: 64,
    justifyContent: "center",
    paddingHorizontal: spacing.x3,
    paddingVertical: spacing.x1,
  },
  titleText: { ...font.titleMedium, color: color.primaryText, textAlign: "center" },
  buttons: {
    flexDirection: "row",
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: color.lighterGrey,
  },
  button: {
    ...focusRingInside,
    flex: 1,
    minHeight: 54,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: spacing.x1,
    borderRadius: CORNER,
  },
  buttonText: { ...font.bodyMedium, color: color.brand, textAlign: "center" },
});
