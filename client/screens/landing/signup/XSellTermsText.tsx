/*
 * Shows a translated text with two links at the bottom of a scrollable area, and leaves it to the
 * caller to open the page whose link was pressed.
 */
import { ScrollView, StyleSheet } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import DefaultStyle from "../../../ui/theme";

const { color, font } = DefaultStyle;

interface Props {
  /** Called with "terms" or "privacy". */
  readonly onOpen: (page: string) => void;
}

/** What the member accepts with an account at `Ornu`. */
export function XSellTermsText({ onOpen }: Props) {
  const link = (page: string) => ({ onPress: () => onOpen(page), style: styles.link });
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.scroller}>
      <Translation
        get="explore.xsell_terms"
        style={{ default: styles.text }}
        link={{ terms: link("terms"), privacy: link("privacy") }}
      />
    </ScrollView>
  );
}

/**
 * `flexGrow` makes the content at least as tall as the scroller, so a short text stands at the
 * bottom while a long one can still scroll.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { flexGrow: 1, justifyContent: "flex-end" },
  text: { color: color.grey, fontSize: 11, textAlign: "center" },
  link: { ...font.captionBold, color: color.body, fontSize: 11 },
});
