/*
 * Shows the member's highest possible match in one of three forms. Without a percentage it is a
 * picture of a cube; with a high one and enough people it is a row of faces and a button to see
 * more; otherwise it is a pie filled to the percentage. The component keeps no state, so new props
 * alone decide when the form changes.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { escapeValues } from "../../../core/texts/markup";
import { Translation } from "../../../core/texts/Translation";
import type { Person, User } from "../../../model/members";
import { QuestionResources } from "../../../ui/images/QuestionResources";
import { GradientButton, UserAvatarWithMatchScore } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { ProgressPie } from "../../common/ProgressPie";

const { color, font, mixin, spacing } = DefaultStyle;

const HIGH = 80;
/**
 * Both the most faces shown and the fewest needed for the row.
 */
const FACES = 3;
const FACE = 72;
const PIE = 112;
/**
 * The disc covers the middle of the pie and leaves a ring: (112 - 96) / 2 = 8 on each side.
 */
const DISC = 96;

interface Props {
  readonly user: User;
  /** Percent; 0 or null while the member has answered nothing. */
  readonly percentage: number | null;
  /** The people with whom this match is possible, the best first. */
  readonly possibleMatches: readonly Person[] | null;
  readonly onSeeMorePress: () => void;
  readonly onMatchScorePress: (userId: number | null) => void;
}

/** Shows the best match that the member's answers so far make possible. */
export function YourTop(props: Props) {
  const { user, percentage, possibleMatches, onSeeMorePress, onMatchScorePress } = props;
  // Tested first, so both forms below can count on a number other than 0.
  if (!percentage) {
    return <Image source={QuestionResources.images.questioncube()} style={styles.cube} />;
  }
  const { get } = Translation;
  // Takes the first ones, which relies on the caller's order. Null gives an empty list, and so
  // leads to the pie.
  const faces = (possibleMatches ?? []).slice(0, FACES);
  // Both conditions have to hold. With 85 percent and three people the faces show; with 85 and
  // two, or 79 and three, the pie does.
  if (percentage >= HIGH && faces.length === FACES) {
    return (
      <View style={styles.top}>
        <Translation
          get="questions.your_highest_possible_match_title_with_score"
          assigns={escapeValues({ user, percentage })}
          style={{ default: styles.title, score: styles.score }}
        />
        <View style={styles.faces}>
          {faces.map((person) => (
            <UserAvatarWithMatchScore
              key={person.userid}
              user={person}
              matchScore={person.matchscore ?? 0}
              imageStyle={styles.face}
              onPress={onMatchScorePress}
            />
          ))}
        </View>
        <GradientButton
          text={get("questions.your_highest_possible_match_see_more")}
          onPress={onSeeMorePress}
          style={styles.more}
        />
      </View>
    );
  }
  // The pie takes a fraction, so 65 percent becomes 0.65, while the text on the disc keeps the
  // percentage. The title here has no score, as the disc already shows it.
  return (
    <View style={styles.top}>
      <Text style={styles.title}>
        {get("questions.your_highest_possible_match_title", escapeValues({ user }))}
      </Text>
      <View style={styles.pie}>
        <ProgressPie
          progress={percentage / 100}
          size={PIE}
          color={color.brand}
          unfilledColor={mixin.color(color.black, 0.2)}
        />
        <View style={styles.disc}>
          <Text style={styles.percentage}>{`${percentage}%`}</Text>
        </View>
      </View>
    </View>
  );
}

/**
 * The disc is placed from the corner of the box around the pie, so its offsets are derived from
 * both sizes and it stays centred if either changes.
 */
const styles = StyleSheet.create({
  cube: { alignSelf: "center" },
  top: { alignItems: "center" },
  title: { ...font.subheadingMedium, color: color.body, textAlign: "center" },
  score: { ...font.subheadingMedium, color: color.matchScoreHigh },
  faces: { flexDirection: "row", gap: spacing.x3, marginTop: 22 },
  face: { width: FACE, height: FACE, borderRadius: FACE / 2 },
  more: { alignSelf: "stretch", marginTop: spacing.x3, marginHorizontal: spacing.x5 },
  pie: { marginTop: spacing.x3 },
  disc: {
    position: "absolute",
    top: (PIE - DISC) / 2,
    left: (PIE - DISC) / 2,
    width: DISC,
    height: DISC,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: DISC / 2,
    backgroundColor: color.white,
  },
  percentage: { ...font.titleSemiLargeMedium, color: color.brand },
});
