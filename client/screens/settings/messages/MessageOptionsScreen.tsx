import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { LabelWithState } from "../kit";
import { SettingsPage } from "../SettingsPage";

/** In the order in which they are listed. */
const OPTIONS = [
  ["hireply", "hasHiReplyEnabled", "SettingsHiReply"],
  ["likereply", "hasThanksReplyEnabled", "SettingsPhotoLikeReply"],
  ["notinterestedreply", "notInterestedEnabled", "SettingsNotInterested"],
  ["verifiedOnly", "canContactByVerifiedOnly", "SettingsVerified"],
  ["firstContactWall", "firstContactWall", "SettingsFirstContactWall"],
] as const;

/** What the service does with new contacts on the member's behalf. */
export const MessageOptionsScreen = ({ navigation }: { readonly navigation: Navigation }) => (
  <SettingsPage title={Translation.get("settings.title_messageOptions")} navigation={navigation}>
    {(settings) =>
      OPTIONS.map(([name, field, route]) => (
        <LabelWithState
          key={name}
          translation={Translation.get(`settings.title_messageoptions_${name}`)}
          value={settings[field] === true}
          enabled
          onPress={() => navigation.navigate(route)}
        />
      ))
    }
  </SettingsPage>
);
