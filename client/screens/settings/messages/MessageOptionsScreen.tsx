import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { LabelWithState } from "../kit";
import { SettingsPage } from "../SettingsPage";

/**
 * In the order of the page: the end of the title's key, the field of the settings, and the route.
 */
const OPTIONS = [
  ["hireply", "hasHiReplyEnabled", "SettingsHiReply"],
  ["likereply", "hasThanksReplyEnabled", "SettingsPhotoLikeReply"],
  ["notinterestedreply", "notInterestedEnabled", "SettingsNotInterested"],
  ["verifiedOnly", "canContactByVerifiedOnly", "SettingsVerified"],
  ["firstContactWall", "firstContactWall", "SettingsFirstContactWall"],
] as const;

/** Automatic replies, and who may write to the member. */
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
