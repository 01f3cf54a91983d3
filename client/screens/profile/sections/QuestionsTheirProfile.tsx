/*
 * Draws one bar for each question category, with a sentence above the bars and a button below that
 * opens the questions page. The member's match questions supply both the answered counts in the
 * sentence and the percentages that set the bar heights. Until the member is there the same layout
 * is drawn with a loading text and the lowest bars. The callback of `memo` picks out the parts of
 * the member that matter for drawing, so a further field read here belongs in that list too.
 */
import { memo } from "react";
import { ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import type { MatchQuestions } from "../../../model/profiles";
import { ArrowButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { MarkedText } from "./MarkedText";
import { ProfileSectionTitle } from "./ProfileSectionTitle";
import { whenChanged } from "./whenChanged";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Both the width of a bar and its height at 100 percent. The labels and the least height of a
 * column are built on it as well, so they change together.
 */
const BAR_SIZE = 96;
/**
 * Keeps a thin strip of colour in a column whose percentage is zero or not known yet.
 */
const LEAST_BAR = 2;

/**
 * `key` looks up the percentage in `stats`, while `label` completes the key of the translation.
 * The order here is the order on the screen.
 */
const CATEGORIES = [
  { key: "LIFESTYLE", label: "lifestyle", color: color.questionsTypeLifestyle },
  { key: "ETHICS", label: "ethics", color: color.questionsTypeEthics },
  { key: "SEX", label: "sex", color: color.questionsTypeSex },
  { key: "DATING", label: "dating", color: color.questionsTypeDating },
  { key: "RELIGION", label: "religion", color: color.questionsTypeReligion },
];

interface Props {
  readonly user: Person | null;
  /** Called when the member comes back from the questions, where they may have answered some. */
  readonly updateUser: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

/**
 * Expects at most 100, since nothing caps the result and the columns keep room for `BAR_SIZE`
 * only. 50 gives 48, 100 gives 96, and 0 gives `LEAST_BAR`.
 */
const heightOf = (percent: number) => (percent > 0 ? (percent / 100) * BAR_SIZE : LEAST_BAR);

/**
 * A count of zero and a count that isn't there both choose the text for members with nothing in
 * common.
 */
function answeredKey({ answeredMutualCount }: Partial<MatchQuestions>): string {
  const key = "socialprofile.questions_answered_theirs";
  return answeredMutualCount ? key : `${key}_nocommon`;
}

/** How the members compare by the questions that both have answered. */
export const QuestionsTheirProfile = memo(
  function QuestionsTheirProfile({ user, updateUser, style }: Props) {
    const navigation = useNavigation();
    // The empty object lets the lines below read fields before the member is known: the counts
    // become 0 and `stats` stays undefined.
    const questions: Partial<MatchQuestions> = user?.details?.matchQuestions ?? {};
    const { answeredMutualCount = 0, answeredCount = 0, stats } = questions;
    const direction = mixin.rtlVal("flexDirection", "row" as const, "row-reverse" as const);
    const open = () => {
      // The button is drawn even without a member, so a press that comes too early has to end
      // here.
      if (user?.userid) {
        navigation.navigate(Path.PATH_THEIRPROFILE_QA, {
          userId: user.userid,
          onResult: () => updateUser(),
        });
      }
    };
    return (
      <View style={style}>
        <View style={styles.texts}>
          <ProfileSectionTitle translation="socialprofile.title_questions" />
          <MarkedText
            get={user ? answeredKey(questions) : "socialprofile.questions_answered_theirs_loading"}
            values={{ user, answeredMutualCount, answeredCount }}
          />
        </View>
        <ScrollView
          horizontal
          // Takes the focus, so that arrow keys can scroll it: nothing inside does.
          tabIndex={0}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[styles.bars, direction]}
        >
          {CATEGORIES.map(({ key, label, color: own }) => (
            <View key={key} style={[styles.column, { backgroundColor: mixin.color(own, 0.08) }]}>
              <Text numberOfLines={1} style={[styles.label, { color: own }]}>
                {Translation.get(`socialprofile.questions_label_${label}`)}
              </Text>
              <View
                style={[styles.bar, { height: heightOf(stats?.[key] ?? 0), backgroundColor: own }]}
              />
            </View>
          ))}
        </ScrollView>
        <View style={styles.button}>
          <ArrowButton
            text={Translation.get("socialprofile.button_goto_questions")}
            onPress={open}
          />
        </View>
      </View>
    );
  },
  whenChanged(({ user, ...others }) => [
    others,
    user?.userid,
    user?.gender,
    user?.details?.matchQuestions,
  ]),
);

const styles = StyleSheet.create({
  texts: { marginHorizontal: spacing.x2, marginBottom: spacing.x1_5 },
  bars: {
    gap: 2,
    paddingHorizontal: spacing.x2,
    marginBottom: 26,
  },
  /** As high as the highest bar can be: what stands below stays in its place when they arrive. */
  column: { minHeight: BAR_SIZE + 32, justifyContent: "flex-end" },
  label: { ...font.caption, width: BAR_SIZE, marginBottom: spacing.x1, textAlign: "center" },
  bar: { width: BAR_SIZE },
  button: { marginHorizontal: spacing.x2 },
});
