/*
 * Makes the three pages for automatic replies from one component, each with a switch, an
 * explanation and a text field. The switch and the field both write to a ReplyPresenter, and both
 * show what its withChanges returns, so a change to one can show in the other.
 */
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { Explanation, LabelWithSwitch, Textarea } from "../kit";
import { SettingsPage } from "../SettingsPage";
import { type ReplyKind, ReplyPresenter } from "./ReplyPresenter";
import { HI_REPLY, NOT_INTERESTED_REPLY, PHOTO_LIKE_REPLY } from "./replies";

/**
 * Counted in 16-bit units, so an emoji outside the basic range takes at least two of the 250.
 */
const MOST_LETTERS = 250;

/** A page on which the member writes a reply that the service sends for them. */
function screenFor(kind: ReplyKind) {
  return function ReplyScreen({ navigation }: { readonly navigation: Navigation }) {
    const reply = usePresenter(() => new ReplyPresenter(navigation, kind));
    const { get } = Translation;
    const title = get(`settings.title_messageoptions_${kind.name}`);
    return (
      <SettingsPage title={title} navigation={navigation}>
        {(settings) => {
          const values = reply.withChanges(settings);
          // A null, when the server doesn't tell, is shown as off. While off, the field is only
          // greyed and can still take the focus; beginToWrite then turns the switch on if the
          // value was false.
          const isOn = values.enabled === true;
          return (
            <>
              <LabelWithSwitch
                translation={get(isOn ? "settings.on" : "settings.off")}
                label={title}
                value={isOn}
                onSettingChanged={reply.turn}
              />
              <Explanation translation={get(kind.explanation)} />
              <Textarea
                label={title}
                value={values.message ?? ""}
                limit={MOST_LETTERS}
                disabled={!isOn}
                onFocus={() => reply.beginToWrite(values)}
                onSettingChanged={reply.write}
              />
            </>
          );
        }}
      </SettingsPage>
    );
  };
}

export const MessageOptionsHiReplyScreen = screenFor(HI_REPLY);
export const MessageOptionsPhotoLikeReplyScreen = screenFor(PHOTO_LIKE_REPLY);
export const MessageOptionsNotInterestedReplyScreen = screenFor(NOT_INTERESTED_REPLY);
