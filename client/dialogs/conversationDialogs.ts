/*
 * Builds the dialogs about matches and conversations: each function hands text keys and answers to
 * `readyDialog` and returns the builder that comes back. The two dialogs that introduce a pair
 * share `match`, which adds a photo and a text field, while the others are plain requests without
 * further setters. Nothing is kept between calls.
 */
import { Translation } from "../core/texts/Translation";

import { DialogResources } from "./DialogResources";
import { readyDialog } from "./readyDialog";

const { images } = DialogResources;

/** The answer "message" brings the first message to the other member. */
function match(
  section: "matches" | "virireriva",
  firstName: string | null,
  gender: string | null,
  photoUrl: string | null,
) {
  // The section is the prefix of four text keys, so a further section needs all four: "matches"
  // gives "matches.dialog_title" and so on. The name passed to `setTextInput` has to be the key
  // used in `answers`, or the field would belong to a button that isn't there.
  return readyDialog({
    title: `${section}.dialog_title`,
    message: `${section}.dialog_message`,
    values: { firstName, gender },
    answers: { message: `${section}.dialog_button_positive` },
  })
    .setIconUrl(photoUrl)
    .setTextInput(["message"], Translation.get(`${section}.message_dialog_placeholder`));
}

/** Matches, conversations and the people that the member may see or not. */
export const conversationDialogs = {
  createMatchDialog: (firstName: string | null, gender: string | null, photoUrl: string | null) =>
    match("matches", firstName, gender, photoUrl)
      .setIconFile(images.matchFrame())
      .setSubIconFile(images.matchHeart()),
  createVirirErivaDialog: (
    firstName: string | null,
    gender: string | null,
    photoUrl: string | null,
  ) => match("virireriva", firstName, gender, photoUrl),

  createConfirmDeleteConversationDialog: () =>
    readyDialog({
      message: "messages.dialog_conversation_delete_message",
      answers: { ok: "messages.dialog_conversation_delete_okButton" },
      cancel: "messages.dialog_conversation_delete_cancelButton",
    }),
  createConversationMediaSharingNotAllowedDialog: () =>
    readyDialog({
      message: "messages.dialog_conversation_photosharing_message",
      answers: { ok: "messages.dialog_conversation_photosharing_cta" },
    }),
  /** `votesRemaining` more people are to be voted on before the visitors show. */
  createPlaywallInfoDialog: (votesRemaining: number) =>
    readyDialog({
      title: "explore.dialog_playwall_title",
      message: "explore.dialog_playwall_body",
      values: { votesRemaining },
      answers: { ok: "explore.dialog_playwall_button_ok" },
    }),
};
