/*
 * Shows the highest match that the member can reach, the number of questions they have answered,
 * and a button to the questions page. Both texts have a form for the time before the user is
 * loaded. The comparison given to `memo` looks at the style and three fields of the user, so other
 * changes to the user don't draw the section again.
 */
import { memo } from "react";
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Translation } from "../../../core/texts/Translation";
import type { User } from "../../../model/members";
import { ArrowButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { MarkedText } from "./MarkedText";
import { ProfileSectionTitle } from "./ProfileSectionTitle";
import { whenChanged } from "./whenChanged";

const { color, font, spacing } = DefaultStyle;

const MATCH = "socialprofile.highest_possible_match";

interface Props {
  readonly user: User | null;
  readonly style?: StyleProp<ViewStyle>;
}

/** How well the member can match by the questions that they have answered, and the way to more. */
export const Questions = memo(
  function Questions({ user, style }: Props) {
    const navigation = useNavigation();
    // Turns undefined into null, so one test finds a missing value. A match of 0 is a value like
    // others and doesn't give the loading text.
    const match = user?.highestMatchPossible ?? null;
    return (
      <View style={style}>
        <ProfileSectionTitle translation="socialprofile.title_questions" />
        <MarkedText
          get={match === null ? `${MATCH}_loading` : MATCH}
          values={{ highestPossibleMatch: match }}
        />
        <View style={styles.answered}>
          {user ? (
            <MarkedText
              get="socialprofile.questions_answered"
              values={{ user, questionsCount: user.questionsAnsweredCount ?? 0 }}
            />
          ) : (
            <Text style={styles.unknown}>...</Text>
          )}
        </View>
        <ArrowButton
          text={Translation.get("socialprofile.button_answer_questions")}
          onPress={() => navigation.navigate(Path.PATH_MYPROFILE_QA)}
        />
      </View>
    );
  },
  whenChanged(({ user, style }) => [
    style,
    user?.gender,
    user?.highestMatchPossible,
    user?.questionsAnsweredCount,
  ]),
);

/**
 * The margin is on the box around the count, so the button stays equally far from the dots and
 * from the loaded text.
 */
const styles = StyleSheet.create({
  answered: { marginBottom: spacing.x1_5 },
  unknown: { ...font.body, color: color.secondaryText },
});
