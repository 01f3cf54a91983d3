/*
 * Shows two rows that open the pages for push messages and for e-mails. It uses the bare frame and
 * not SettingsPage because nothing here depends on the member's settings, and its handlers name
 * their routes themselves instead of using a scene.
 */
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { Label, SettingsScreenFrame } from "../kit";

/** Leads to the settings of push messages and of e-mails. */
export function NotificationsScreen({ navigation }: { readonly navigation: Navigation }) {
  const { get } = Translation;
  return (
    <SettingsScreenFrame
      title={get("settings.title_notifications")}
      onBackPress={navigation.goBack}
    >
      <Label
        translation={get("settings.title_pushnotifications")}
        onPress={() => navigation.navigate("SettingsNotificationsPush")}
      />
      <Label
        translation={get("settings.title_mailnotifications")}
        onPress={() => navigation.navigate("SettingsNotificationsMail")}
      />
    </SettingsScreenFrame>
  );
}
