/*
 * Turns a translated text with marked words into one paragraph in which those words open the legal
 * pages. The text is parsed into strings and elements, and `draw` makes each a plain string or a
 * link.
 */
import { memo } from "react";
import { StyleSheet, Text } from "react-native";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { LinkWrapper } from "../../core/texts/LinkWrapper";
import { type MarkupNode, parseMarkup } from "../../core/texts/markup";
import DefaultStyle from "../../ui/theme";

const { color, font } = DefaultStyle;

/**
 * The keys must match the element names in the translations: an unknown one is drawn as plain
 * words, without a link.
 */
const PAGES = new Map([
  ["terms", Path.PATH_TERMS],
  ["policy", Path.PATH_PRIVACY_POLICY],
  ["cookie", Path.PATH_COOKIE_POLICY],
]);

interface Props {
  /** Has the elements "terms", "policy" and "cookie" around the words that link to these pages. */
  readonly text: string;
  readonly navigation: Navigation;
}

/** What the member accepts, with links to where it can be read. */
export const LandingTermsText = memo(function LandingTermsText({ text, navigation }: Props) {
  const draw = (node: MarkupNode, index: number) => {
    if (typeof node === "string") {
      return node;
    }
    const page = PAGES.get(node.tag);
    // Only the first child is used. An element that is empty or starts with another element
    // disappears.
    const [label] = node.children;
    if (typeof label !== "string") {
      return null;
    }
    return page ? (
      <LinkWrapper
        key={`${index}${node.tag}`}
        onPress={() => navigation.navigate(page)}
        style={styles.link}
      >
        {label}
      </LinkWrapper>
    ) : (
      label
    );
  };
  return <Text style={styles.text}>{parseMarkup(text).map(draw)}</Text>;
});

const styles = StyleSheet.create({
  text: { ...font.caption, lineHeight: 17, color: color.grey, textAlign: "center" },
  link: { ...font.captionMedium, color: color.body },
});
