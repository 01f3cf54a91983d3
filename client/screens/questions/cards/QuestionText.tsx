import { StyleSheet } from "react-native";
import { escapeValues } from "../../../core/markup";
import { Translation } from "../../../core/Translation";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly get: string;
  /** Fill the text. Names in them are never markup. */
  readonly values?: object;
  readonly isTitle?: boolean;
}

/** A title or a description above questions, whose numbers stand out. */
export const QuestionText = ({ get, values = {}, isTitle = false }: Props) => (
  <Translation
    get={get}
    assigns={escapeValues(values)}
    accessibilityRole={isTitle ? "header" : undefined}
    style={{ default: isTitle ? styles.title : styles.text, b: styles.bold }}
  />
);

const styles = StyleSheet.create({
  title: {
    ...font.subheadingMedium,
    marginTop: spacing.x2,
    textAlign: "center",
    color: color.body,
  },
  text: { ...font.body, marginTop: spacing.x2, textAlign: "center", color: color.body },
  bold: { ...font.bodyMedium },
});
