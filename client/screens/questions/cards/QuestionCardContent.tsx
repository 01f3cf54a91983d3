/*
 * Draws the middle of a question card: the category in its own colour, and below it the text in a
 * box of fixed height that scrolls when the text needs more room.
 */
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import type { QaQuestion } from "../../../model/questions";
import DefaultStyle from "../../../ui/theme";
import { QaCategoryHelper } from "../QaCategoryHelper";

const { color, font, spacing } = DefaultStyle;

/**
 * Limits only what is drawn. The accessibility label holds the whole text.
 */
const SHOWN_LETTERS = 130;
/**
 * The same for short and long texts, so the length of a question doesn't change the height of its
 * card.
 */
const TEXT_HEIGHT = 76;

interface Props {
  readonly question: QaQuestion;
}

/** The category of a question, and its text. */
export function QuestionCardContent({ question: { category, question } }: Props) {
  const text = question ?? "";
  return (
    <View style={styles.content}>
      <Text style={[styles.category, { color: QaCategoryHelper.getColor(category) }]}>
        {QaCategoryHelper.getCategoryTranslation(category)}
      </Text>
      <ScrollView
        alwaysBounceVertical={false}
        // Without this, the page around the text would take every drag on Android.
        nestedScrollEnabled
        style={styles.box}
        contentContainerStyle={styles.inBox}
      >
        <Text accessibilityRole="header" accessibilityLabel={text} style={styles.text}>
          {ViewHelper.ellipse(text, SHOWN_LETTERS)}
        </Text>
      </ScrollView>
    </View>
  );
}

/**
 * The inner box grows to fill the outer one, which centres a short text vertically; a longer text
 * makes it taller and can be scrolled.
 */
const styles = StyleSheet.create({
  content: { alignItems: "center", gap: spacing.x1 },
  category: { ...font.bodyBold },
  box: { flexGrow: 0, height: TEXT_HEIGHT, alignSelf: "stretch" },
  inBox: { flexGrow: 1, justifyContent: "center" },
  text: { ...font.body, color: color.body, textAlign: "center" },
});
