/*
 * Draws the feedback form; the presenter holds the text and does the sending. Each change goes to
 * `type`, which also stores it as unsent, so a text left behind fills the field when the screen
 * opens again. The button passes the press to `send`, which checks the length and closes the page
 * on success.
 */
import { StyleSheet, Text, View } from "react-native";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { TextareaWithLimit } from "../../../ui/kit/TextareaWithLimit";
import DefaultStyle from "../../../ui/theme";
import { SettingsScreenFrame } from "../kit";
import { SaveButton } from "../SaveButton";
import { YourFeedbackPresenter } from "./YourFeedbackPresenter";

const { color, font, spacing } = DefaultStyle;

/**
 * Goes to the text area alone; `send` checks just the lower bound of 30 letters.
 */
const MOST_LETTERS = 250;

/** Where members write what they think of the app. */
export function YourFeedbackScreen({ navigation }: { readonly navigation: Navigation }) {
  const form = usePresenter(() => new YourFeedbackPresenter(navigation));
  const { message, isSending } = form.state;
  const { get } = Translation;
  // The button is ready from the first letter on. With 1 to 29 letters a press sends nothing, and
  // `send` tells the member the minimum instead.
  return (
    <SettingsScreenFrame title={get("settings.feedback_title")} onBackPress={navigation.goBack}>
      <View style={styles.form}>
        <Text style={styles.text}>{get("settings.feedback_intro")}</Text>
        <TextareaWithLimit
          accessibilityLabel={get("settings.feedback_title")}
          value={message}
          limit={MOST_LETTERS}
          // Only makes the text grey: it can be written all the same.
          disabled
          onChange={form.type}
        />
        <SaveButton
          text={get("settings.feedback_button")}
          isReady={message !== ""}
          isSaving={isSending}
          onPress={form.send}
        />
        <Text style={styles.text}>{get("settings.feedback_respond")}</Text>
      </View>
    </SettingsScreenFrame>
  );
}

const styles = StyleSheet.create({
  form: { gap: spacing.x2, padding: spacing.x2 },
  text: { ...font.body, color: color.body },
});
