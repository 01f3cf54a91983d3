/*
 * Draws a field that looks like an input but acts as a button: a press calls `onPress`, and the
 * choice comes back as `text`. Errors colour the border and are listed below the box.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { LandingResources } from "../../../ui/images/LandingResources";
import { TouchableWithoutFeedback } from "../../../ui/kit/TouchableWithoutFeedback";
import { useFieldErrors } from "../../../ui/kit/useFieldErrors";
import DefaultStyle from "../../../ui/theme";
import { signupStyles } from "./signupStyles";

const { color } = DefaultStyle;

/**
 * One shared array, so the default stays the same object from one render to the next; a literal in
 * the signature would be a new one each time.
 */
const NO_ERRORS: readonly string[] = [];

interface Props {
  readonly label: string;
  /** What was chosen; null while that is nothing. */
  readonly text: string | null;
  readonly placeholder?: string;
  readonly errors?: readonly string[];
  /** Opens the picker, or the page, where the member chooses. */
  readonly onPress: () => void;
}

/** A field whose value is chosen elsewhere: in a picker or on a page of its own. */
export function SelectInput({ label, text, placeholder, errors = NO_ERRORS, onPress }: Props) {
  // Only null and undefined fall through: with `text` null and no placeholder, the general prompt
  // is shown.
  const shown = text ?? placeholder ?? Translation.get("registration.select");
  const { lines } = useFieldErrors(errors, signupStyles.error);
  // The caption is hidden from screen readers because the box's label already holds it: "Birthday"
  // with "1 May" chosen reads "Birthday 1 May".
  return (
    <View style={signupStyles.field}>
      <Text aria-hidden style={signupStyles.caption}>
        {label}
      </Text>
      <TouchableWithoutFeedback accessibilityRole="button" onPress={onPress}>
        <View
          aria-label={`${label} ${shown}`}
          style={[styles.box, errors.length > 0 && styles.faulty]}
        >
          <Text numberOfLines={1} style={[styles.text, text !== null && styles.chosen]}>
            {shown}
          </Text>
          <Image source={LandingResources.images.chevronDown()} style={styles.chevron} />
        </View>
      </TouchableWithoutFeedback>
      {lines}
    </View>
  );
}

/**
 * The border is there without an error too, in the colour of the background, so an error changes
 * its colour and moves nothing.
 */
const styles = StyleSheet.create({
  box: {
    minHeight: 43,
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: color.inputBackgroundColor,
    borderRadius: 6,
    backgroundColor: color.inputBackgroundColor,
  },
  faulty: { borderColor: color.coralRed },
  text: { flex: 1, color: color.lightGrey, fontSize: 17 },
  chosen: { color: color.body },
  chevron: { width: 24, height: 24, tintColor: color.grey },
});
