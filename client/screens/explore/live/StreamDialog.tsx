/*
 * Lays a dark layer with a text and a row of buttons over the stream. The dialog has no state and
 * doesn't hide itself: the back key calls onClose, a button calls its own onPress, and the parent
 * then has to stop rendering it.
 */
import { useEffect, useRef } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useBackKey } from "../../../core/useBackKey";
import { takeLostFocus } from "../../../platform/takeLostFocus";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly text: string;
  /**
   * The text is also the React key, so two buttons of one dialog need different texts.
   */
  readonly buttons: readonly { readonly text: string; readonly onPress: () => void }[];
  readonly onClose: () => void;
}

/** A question over the member's own stream, which goes when the stream ends. */
export function StreamDialog({ text, buttons, onClose }: Props) {
  useBackKey(onClose);
  const layer = useRef<View>(null);
  // The layer exists only after the first render, so this waits for the effect. Its tabIndex of -1
  // lets code focus it without making it a stop for the Tab key.
  useEffect(() => takeLostFocus(layer.current), []);
  return (
    <View
      ref={layer}
      role="alertdialog"
      aria-modal
      aria-label={text}
      tabIndex={-1}
      style={styles.layer}
    >
      <View style={styles.box}>
        <Text style={styles.text}>{text}</Text>
        <View style={styles.buttons}>
          {buttons.map((button) => (
            <TouchableOpacity key={button.text} onPress={button.onPress} style={styles.button}>
              <Text style={styles.label}>{button.text}</Text>
            </TouchableOpacity>
          ))}
        </View>
      </View>
    </View>
  );
}

/**
 * The layer fills its parent, so the controls below it are covered while the question is open.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    justifyContent: "center",
    // The focus ring would run around the whole screen.
    outlineWidth: 0,
    backgroundColor: mixin.color(color.black, 0.8),
  },
  box: {
    marginHorizontal: spacing.x5,
    padding: spacing.x3,
    paddingBottom: 6,
    borderRadius: 2,
    backgroundColor: color.white,
  },
  text: { ...font.body, lineHeight: 21, color: color.black, textAlign: "center" },
  buttons: { flexDirection: "row", justifyContent: "flex-end", height: 36, marginTop: 22 },
  button: { justifyContent: "center", paddingHorizontal: 15 },
  label: { ...font.subheadingBold, color: color.brand },
});
