/*
 * Explains a warning or a block to the member and offers two ways on: one button to close and one
 * to the helpdesk, both handled by the parent. The type of the time-out is translated into a name,
 * which picks the title and the first paragraph. Independently of what is drawn, an effect reports
 * to the server that the member has seen the page.
 */
import { memo, useEffect } from "react";
import { Image, ScrollView, StyleSheet, Text } from "react-native";
import { TimeoutConstants } from "../../api/TimeoutModule";
import { WarningController } from "../../controllers/WarningController";
import { Translation } from "../../core/texts/Translation";
import { WarningsResources } from "../../ui/images/WarningsResources";
import { NeutralButton } from "../../ui/kit/styledButtons";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/** The name of each kind of time-out in the keys of the texts. */
const NAMES: ReadonlyMap<string, string> = new Map([
  [TimeoutConstants.TIMEOUT_TYPE_WARNING, "warning"],
  [TimeoutConstants.TIMEOUT_TYPE_BLOCK, "temporary"],
  [TimeoutConstants.TIMEOUT_TYPE_PERMANENT, "permanent"],
]);

interface Props {
  /** One of `TimeoutConstants`. */
  readonly type: string;
  /**
   * Goes into the title's text. Null or a missing value counts as 0.
   */
  readonly hoursBlocked?: number | null;
  /** Whether an attempt to chat has led the member here. */
  readonly fromChat?: boolean;
  /**
   * The view is memoised, so a parent that passes a new function on each render makes it draw
   * again.
   */
  readonly onPressQuit: () => void;
  readonly onPressHelpdesk: () => void;
}

/** Says that the moderators have warned the member, or blocked the account. */
export const TimeoutWarningView = memo(function TimeoutWarningView(props: Props) {
  const { type, hoursBlocked, fromChat = false, onPressQuit, onPressHelpdesk } = props;
  const { get } = Translation;
  // Undefined for a type that isn't in the map. The title and the first paragraph are then left
  // out, while the general text and both buttons stay, so the member can still leave the page.
  const name = NAMES.get(type);

  // Runs after the first render, and again if `fromChat` changes, which also repeats the first
  // report. An unknown type is reported like any other.
  useEffect(() => {
    // A failed report is only logged: the page stays usable and nothing is sent again.
    const log = (error: unknown) => console.error("The server didn't hear of a warning", error);
    WarningController.setAsViewed().catch(log);
    // Sent without waiting for the first report, so the two may arrive in either order and one can
    // fail without the other.
    if (fromChat) {
      WarningController.setShownAtChatAttempt().catch(log);
    }
  }, [fromChat]);

  // For example, the type for a block has the name "temporary", so the title comes from
  // `warnings.title_ban_temporary` and, with 5 hours, says that the account is blocked for 5
  // hours.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Image source={WarningsResources.images.police()} style={styles.police} />
      {name && (
        <>
          <Text accessibilityRole="header" style={[styles.block, styles.title]}>
            {get(`warnings.title_ban_${name}`, { hoursBlocked: hoursBlocked ?? 0 })}
          </Text>
          <Text style={[styles.block, styles.text]}>
            {get(`warnings.description_ban_${name}_0`)}
          </Text>
        </>
      )}
      <Text style={[styles.block, styles.text]}>{get("warnings.description_1")}</Text>
      <NeutralButton text={get("warnings.cta")} onPress={onPressQuit} style={styles.button} />
      <TouchableOpacity onPress={onPressHelpdesk}>
        <Text style={styles.helpdesk}>{get("warnings.skip")}</Text>
      </TouchableOpacity>
    </ScrollView>
  );
});

/**
 * `block` sets the width and spacing of each paragraph, and `title` or `text` adds the lettering
 * to it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  content: { alignItems: "center", paddingTop: spacing.x8, paddingBottom: spacing.x3 },
  police: { width: 80, height: 80, marginBottom: spacing.x3 },
  block: { maxWidth: "80%", marginBottom: spacing.x3, textAlign: "center" },
  title: { ...font.titleMedium, color: color.body },
  text: { fontSize: 16, color: mixin.color(color.black, 0.54) },
  button: { alignSelf: "center", minWidth: 160, marginBottom: spacing.x3 },
  helpdesk: { ...font.bodyMedium, color: color.azure },
});
