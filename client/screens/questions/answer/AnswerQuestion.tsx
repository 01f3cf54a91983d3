/*
 * Draws the page on which a question is answered. It shows a loading view until both the question
 * and the member's own record are there, and then one form made of sections. The sections hold no
 * values themselves: they draw the presenter's form and hand every change back to it, and the
 * presenter's new state draws them again. The submit button opens once the form is complete.
 */
import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { ownUserSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { escapeValues } from "../../../core/texts/markup";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { dismissKeyboard } from "../../../platform/keyboard";
import { CheckBoxRow, GradientButton, RadioButtonRowGroup, SwitchRow } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { PageLoading } from "../../common/PageLoading";
import { ScreenFrame } from "../../common/ScreenFrame";
import { QaCategoryHelper } from "../QaCategoryHelper";
import { acceptsAll, isComplete, numbersOf } from "./AnswerForm";
import { AnswerQuestionPresenter } from "./AnswerQuestionPresenter";
import { ExplanationField } from "./ExplanationField";
import { ImportanceChoice } from "./ImportanceChoice";

const { color, font, spacing } = DefaultStyle;

/**
 * The page gives the same colour, that of the question's category, to each section.
 */
interface SectionProps {
  readonly title: string;
  readonly titleColor: string;
  readonly children: ReactNode;
}

/**
 * The title has the role of a header, so that members who use a screen reader can jump from
 * section to section.
 */
const Section = ({ title, titleColor, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.titleRow}>
      <Text accessibilityRole="header" style={[styles.title, { color: titleColor }]}>
        {title}
      </Text>
    </View>
    {children}
  </View>
);

/** The page on which the member answers a question, or changes their answer. */
export function AnswerQuestion(props: PageProps<typeof Path.PATH_QA_ANSWER>) {
  const page = usePresenter(() => new AnswerQuestionPresenter(props));
  const me = useStored(ownUserSlice);
  const { question, form, hasFailed, isSaving } = page.state;
  const { get } = Translation;
  // Going back sends nothing to the server. The presenter keeps a changed explanation for the next
  // visit; other choices that weren't submitted are gone.
  const frame = { title: get("questions.answer_question"), onBackPress: props.navigation.goBack };
  if (!question || !me.value) {
    // Asks again only for what is missing: `Promise.all` takes a value that is already there as
    // done. Loading a question a second time would also build its form anew.
    const retry = () => Promise.all([question ?? page.load(), me.value ?? me.retry()]);
    return (
      <ScreenFrame {...frame}>
        <PageLoading hasFailed={hasFailed || Boolean(me.error)} onRetry={retry} />
      </ScreenFrame>
    );
  }
  // The radio buttons work with positions from 0, the form with the numbers of the answers, and
  // this list leads from one to the other. With the numbers 1, 2 and 3, the answer 2 selects
  // position 1, and a press on position 2 chooses answer 3. An answer of null or 0 selects
  // nothing.
  const numbers = numbersOf(question);
  const textOf = (number: number) => question.answers?.[number] ?? "";
  // A category that is null or unknown has no colour of its own, so the titles fall back to a
  // common one.
  const titleColor =
    QaCategoryHelper.getColor(question.category) ?? color.questionsAnswerQuestionTitles;
  // The text is filled in from the member's own record, which is why the page waits for that
  // record above.
  const yourResponse = get("questions.your_response", escapeValues({ me: me.value }));
  return (
    <ScreenFrame {...frame} style={styles.form}>
      <View style={styles.question}>
        <Text style={[styles.category, { color: titleColor }]}>
          {QaCategoryHelper.getCategoryTranslation(question.category)}
        </Text>
        <Text accessibilityRole="header" style={styles.text}>
          {question.question}
        </Text>
      </View>
      <Section title={yourResponse} titleColor={titleColor}>
        <RadioButtonRowGroup
          accessibilityLabel={yourResponse}
          radioButtonRowProps={numbers.map((number) => ({ label: textOf(number) }))}
          value={form.answer ? numbers.indexOf(form.answer) : null}
          onValueChange={(index) => page.choose(numbers[index] ?? 0)}
        />
      </Section>
      <Section title={get("questions.answers_you_would_accept")} titleColor={titleColor}>
        {numbers.map((number) => (
          <CheckBoxRow
            key={number}
            label={textOf(number)}
            value={form.accepted.includes(number)}
            onValueChange={() => page.toggle(number)}
          />
        ))}
        <CheckBoxRow
          label={get("questions.any_of_the_above")}
          value={acceptsAll(question, form.accepted)}
          onValueChange={page.toggleAll}
        />
      </Section>
      <Section title={get("questions.importance_of_answer")} titleColor={titleColor}>
        <ImportanceChoice value={form.importance} onChange={page.weigh} />
      </Section>
      <Section title={get("questions.details")} titleColor={titleColor}>
        <ExplanationField value={form.explanation} onChange={page.explain} />
        <SwitchRow
          label={get("questions.make_my_answer_private")}
          value={form.isPrivate}
          onValueChange={page.setPrivate}
        />
      </Section>
      <GradientButton
        text={get("questions.submit_answer")}
        isLoading={isSaving}
        disabled={!isComplete(form) || isSaving}
        onPress={() => {
          // The press may come while the explanation still has the focus, so the keyboard is put
          // away before the answer is sent. `submit` checks once more that the form is complete
          // and that no save is under way, and doesn't rely on the disabled button.
          dismissKeyboard();
          page.submit();
        }}
        style={styles.submit}
      />
    </ScreenFrame>
  );
}

/**
 * A title row has a least height, not a fixed one, so that a long title can wrap without being cut
 * off.
 */
const styles = StyleSheet.create({
  form: { paddingTop: spacing.x3 },
  question: { paddingHorizontal: spacing.x2, paddingBottom: spacing.x2 },
  category: { ...font.bodyMedium },
  text: { ...font.subtitle, marginTop: spacing.x1, color: color.body },
  section: { paddingHorizontal: spacing.x2, paddingBottom: spacing.x2 },
  titleRow: { minHeight: spacing.x6, justifyContent: "center" },
  title: { ...font.subheadingMedium },
  submit: { marginHorizontal: spacing.x2, marginBottom: spacing.x2 },
});
