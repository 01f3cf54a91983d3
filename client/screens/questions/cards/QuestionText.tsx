import { StyleSheet } from "react-native";
import { escapeValues } from "../../../core/texts/markup";
import { Translation } from "../../../core/texts/Translation";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly get: string;
  /** What fills the text. Tags in them are shown, not followed. */
  readonly values?: object;
  /** "count" is for the number of answers above a list of them. */
  readonly look?: "text" | "title" | "count";
}

/** A title or a description above questions, with its numbers in bold. */
export const QuestionText = ({ get, values = {}, look = "text" }: Props) => (
  <Translation
    get={get}
    assigns={escapeValues(values)}
    accessibilityRole={look === "title" ? "header" : undefined}
    style={{ default: styles[look], b: styles.bold }}
  />
);

const centred = {
  marginTop: spacing.x2,
  paddingHorizontal: spacing.x2,
  textAlign: "center",
} as const;

const styles = StyleSheet.create({
  title: { ...font.subheadingMedium, ...centred, color: color.body },
  text: { ...font.body, ...centred, color: color.body },
  count: { ...font.subheading, ...centred, color: mixin.color(color.black, 0.54) },
  bold: mixin.fontWeight(font.weight.medium),
});
