import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { QaQuestion } from "../../../model/questions";
import { QuestionResources } from "../../../ui/images/QuestionResources";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { QaCategoryHelper } from "../QaCategoryHelper";

const { color, font, spacing } = DefaultStyle;

const PENCIL = 18;
const PENCIL_AREA = 40;
const FADED = 0.54;

interface Props {
  readonly question: QaQuestion;
  /** Whether nobody else can see the member's own answer. */
  readonly isPrivate: boolean;
  /** Left out where the member hasn't answered yet. */
  readonly onEditPress?: () => void;
}

/** The question on a card with answers, and the button to change the member's own. */
export function AnsweredCardHead({ question: { category, question }, ...props }: Props) {
  const { isPrivate, onEditPress } = props;
  const { lock, pencil } = QuestionResources.images;
  return (
    <>
      <View style={styles.row}>
        <Text style={[styles.category, { color: QaCategoryHelper.getColor(category) }]}>
          {QaCategoryHelper.getCategoryTranslation(category)}
        </Text>
        {isPrivate && (
          <Image
            accessible
            accessibilityLabel={Translation.get("socialprofile.screen_photobox_photoType_private")}
            source={lock()}
            style={styles.lock}
          />
        )}
        {onEditPress && (
          <TouchableOpacity
            accessibilityLabel={`${Translation.get("questions.answer_question")}: ${question}`}
            onPress={onEditPress}
            style={styles.edit}
          >
            <Image source={pencil()} style={styles.pencil} />
          </TouchableOpacity>
        )}
      </View>
      <Text style={styles.question}>{question}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center" },
  category: { ...font.bodyBold, flex: 1 },
  /** The margin keeps the icon apart from a category in Arabic, which ends beside it. */
  lock: { marginHorizontal: spacing.x0_5, width: 15, height: 15, opacity: FADED },
  /** Takes back the empty room around the pencil, so that the card's margin stays even. */
  edit: {
    margin: (PENCIL - PENCIL_AREA) / 2,
    marginLeft: 0,
    width: PENCIL_AREA,
    height: PENCIL_AREA,
    alignItems: "center",
    justifyContent: "center",
  },
  pencil: { width: PENCIL, height: PENCIL, opacity: FADED },
  question: { ...font.body, marginTop: spacing.x1, color: color.body },
});
