/*
 * Shows a message box whose text is held by its parent: each change is cut to the limit before it
 * is handed up, and comes back as the value that the counter measures.
 */
import { StyleSheet, Text, View } from "react-native";
import { cutText } from "../../core/texts/cutText";
import { TextareaAutoGrow } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font } = DefaultStyle;

const PADDING = 10;
/**
 * This includes the padding of the box above and below, so the text area itself starts at 70 - 2 *
 * 10 = 50.
 */
const LEAST_HEIGHT = 70;

interface Props {
  readonly value: string;
  readonly placeholder: string;
  /** In 16-bit units, as text inputs count. */
  readonly limit: number;
  /**
   * Gets the text after the cut, so a parent may store it as it is.
   */
  readonly onChange: (text: string) => void;
  readonly onFocus: () => void;
  readonly onBlur: () => void;
  /** Greys the text; it can still be changed. */
  readonly disabled: boolean;
}

/** A text box that grows with its text, and a counter under it. */
export function ReportAbuseMessageInput({ limit, onChange, disabled, ...input }: Props) {
  const { value, placeholder } = input;
  // Only a full box makes the counter a live region; otherwise a screen reader would read out the
  // count at each letter.
  const isFull = value.length === limit;
  return (
    <View>
      <View style={styles.box}>
        <TextareaAutoGrow
          {...input}
          accessibilityLabel={placeholder}
          initialHeight={LEAST_HEIGHT - 2 * PADDING}
          maxLength={limit}
          onChangeText={(text) => onChange(cutText(text, limit))}
          placeholderTextColor={color.secondaryText}
          style={[styles.input, disabled && styles.disabled]}
        />
      </View>
      <Text
        accessibilityLiveRegion={isFull ? "polite" : "none"}
        style={[styles.counter, disabled && styles.disabled]}
      >
        {`${value.length}/${limit}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: PADDING, borderRadius: 6, backgroundColor: "#F0F2F5" },
  input: { ...font.subheading, padding: 0, color: color.black },
  counter: { ...font.caption, alignSelf: "flex-end", marginTop: 4, color: color.grey },
  disabled: { color: color.lightGrey },
});
