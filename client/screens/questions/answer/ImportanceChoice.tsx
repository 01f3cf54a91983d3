/*
 * Lets a member pick one of three importances for a question, or shows a fixed text when the value
 * is the irrelevant one. The component keeps no state: it marks the button whose importance equals
 * the value it is given, and a press only hands the pressed importance to the caller. The mark
 * therefore moves once the caller renders again with the new value.
 */
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { QaQuestionImportance } from "../../../core/QaQuestionImportance";
import { Translation } from "../../../core/texts/Translation";
import { choiceGroup, choiceStop } from "../../../platform/choiceGroups";
import { ToggleButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/**
 * The order here is the order of the buttons, and the first entry also stands in when the value
 * matches none of them.
 */
const OFFERED = [
  { importance: QaQuestionImportance.LITTLE, text: "questions.importance_a_little" },
  { importance: QaQuestionImportance.SOMEWHAT, text: "questions.importance_somewhat" },
  { importance: QaQuestionImportance.VERY, text: "questions.importance_very" },
];

interface Props {
  /**
   * Null marks no button, since no offered importance equals it.
   */
  readonly value: number | null;
  readonly onChange: (importance: number) => void;
}

/**
 * Chooses how much the answers of others matter. When the member accepts any answer, a text says
 * that they don't.
 */
export function ImportanceChoice({ value, onChange }: Props) {
  const { get } = Translation;
  // This value has no button among the offered ones, so it is handled before the search below,
  // which would otherwise fall back to the first button.
  if (value === QaQuestionImportance.IRRELEVANT) {
    return (
      <View>
        <Text style={styles.irrelevant}>{get("questions.importance_irrelevant_lower")}</Text>
        <Text style={styles.why}>{get("questions.importance_irrelevant_description")}</Text>
      </View>
    );
  }
  // An older answer may hold an importance that is no longer offered.
  const stop = OFFERED.find(({ importance }) => importance === value) ?? OFFERED[0];
  // Exactly one button counts as the stop, even when none is marked: with null, the first is the
  // stop but stays unmarked.
  return (
    <ScrollView
      horizontal
      // The field below may still have the keyboard.
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
    >
      <View
        {...choiceGroup}
        aria-label={get("questions.importance_of_answer")}
        style={styles.choices}
      >
        {OFFERED.map((offered) => (
          <ToggleButton
            key={offered.importance}
            {...choiceStop(offered === stop)}
            behavior="radio"
            text={get(offered.text)}
            value={offered.importance === value}
            onValueChange={() => onChange(offered.importance)}
          />
        ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: "row", gap: spacing.x1 },
  irrelevant: { ...font.subheadingMedium, color: color.body },
  why: { ...font.body, marginTop: spacing.x0_5, color: color.grey },
});
