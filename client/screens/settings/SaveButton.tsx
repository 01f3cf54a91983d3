import { ActivityIndicator, StyleSheet, Text } from "react-native";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly text: string;
  /** Only changes the colour: the button can always be pressed, and then says what is missing. */
  readonly isReady: boolean;
  readonly isSaving: boolean;
  readonly onPress: () => unknown;
}

/** The button that saves what the member has typed on a page. */
export const SaveButton = ({ text, isReady, isSaving, onPress }: Props) => (
  <TouchableOpacity
    aria-label={text}
    aria-busy={isSaving}
    onPress={() => void onPress()}
    style={[styles.button, isReady && styles.ready]}
  >
    {isSaving ? (
      <ActivityIndicator size="small" color={color.white} />
    ) : (
      <Text style={styles.text}>{text}</Text>
    )}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {
    alignItems: "center",
    justifyContent: "center",
    minHeight: spacing.x6,
    marginVertical: spacing.x2,
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1,
    borderRadius: 4,
    backgroundColor: "rgba(79, 79, 79, .26)",
  },
  ready: { backgroundColor: color.azure },
  text: { ...font.bodyMedium, color: color.white, textAlign: "center" },
});
