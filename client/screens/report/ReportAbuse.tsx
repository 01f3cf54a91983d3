/*
 * Draws the form for a report: a group of reasons, a message box and a button. The presenter keeps
 * the choice and the text; the controls call its pick, type and send, and each render reads the
 * result from its state. Sending, failures and the way back are left to the presenter, so nothing
 * here waits for an answer.
 */
import { ScrollView, StyleSheet, Text, View } from "react-native";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import { AboveKeyboard } from "../../platform/AboveKeyboard";
import { choiceGroup, choiceStop } from "../../platform/choiceGroups";
import { GradientButton, MainNavigationHeader } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { useEndInSight } from "../common/useEndInSight";
import { ReportAbuseMessageInput } from "./ReportAbuseMessageInput";
import { canSend, REASONS, ReportAbusePresenter } from "./ReportAbusePresenter";
import { ReportAbuseReasonRow } from "./ReportAbuseReasonRow";

const { color, font, spacing } = DefaultStyle;

/**
 * Only the input keeps to this limit, by cutting what is typed; the presenter takes a text of
 * whatever length.
 */
const MESSAGE_LIMIT = 200;

/** Where members report somebody, or one of their photos. */
export function ReportAbuse(props: PageProps<typeof Path.PATH_REPORT_ABUSE>) {
  const form = usePresenter(() => new ReportAbusePresenter(props));
  // While no reason is chosen, the first row is marked as the stop of the group, though it isn't
  // checked; after a choice of "fake" that row is both.
  const { reason, message, isSending } = form.state;
  const { get } = Translation;
  // These three belong together: the scroll view, the input and the area around it each have to
  // get their own part.
  const { scrollView, field, fieldArea } = useEndInSight();
  return (
    <View style={styles.page}>
      <AboveKeyboard>
        <MainNavigationHeader title={get("abuse.report")} onBackPress={props.navigation.goBack} />
        <ScrollView
          {...scrollView}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.form}
        >
          <View {...choiceGroup} aria-label={get("abuse.choose_reason_user")}>
            {REASONS.map((each) => (
              <ReportAbuseReasonRow
                key={each}
                {...choiceStop(each === (reason ?? REASONS[0]))}
                translation={get(`abuse.reason_${each}`)}
                checked={each === reason}
                onPress={() => form.pick(each)}
              />
            ))}
          </View>
          <Text style={styles.more}>{get("abuse.add_more_details")}</Text>
          <View {...fieldArea}>
            <ReportAbuseMessageInput
              value={message}
              placeholder={get("abuse.yourmessage")}
              limit={MESSAGE_LIMIT}
              onChange={form.type}
              {...field}
              disabled={isSending}
            />
          </View>
          <GradientButton
            text={get("abuse.send_report")}
            isLoading={isSending}
            disabled={!canSend(form.state)}
            onPress={form.send}
            style={styles.send}
          />
        </ScrollView>
      </AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  form: { paddingHorizontal: spacing.x2, paddingBottom: spacing.x3 },
  more: { ...font.subheadingMedium, marginTop: 40, marginBottom: 20, color: color.black },
  send: { marginTop: 20 },
});
