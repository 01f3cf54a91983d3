import { type StyleProp, StyleSheet, type TextStyle } from "react-native";
import { escapeValues } from "../../../core/texts/markup";
import { Translation } from "../../../core/texts/Translation";
import DefaultStyle from "../../../ui/theme";

const { color, font } = DefaultStyle;

interface Props {
  readonly get: string;
  /** Fill the text. A name that looks like markup is shown as it is. */
  readonly values?: object;
  readonly numberOfLines?: number;
  readonly style?: StyleProp<TextStyle>;
}

/** A quiet text of a profile, whose numbers stand out. */
export function MarkedText({ get, values = {}, numberOfLines, style }: Props) {
  return (
    <Translation
      get={get}
      assigns={escapeValues(values)}
      numberOfLines={numberOfLines}
      style={{ default: [styles.text, style], b: styles.bold }}
    />
  );
}

const styles = StyleSheet.create({
  text: { ...font.body, color: color.secondaryText },
  bold: { ...font.bodyMedium, color: color.body },
});
