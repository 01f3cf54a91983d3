/*
 * Builds dialogs in which the member writes or changes a text. The exported functions choose
 * title, placeholder and starting value, and `textInput` gives them all the same shape: an "ok"
 * button and a cancel button without an answer key. Titles and placeholders reach it as finished
 * texts, while those of the buttons travel as keys.
 */
import { Translation } from "../core/texts/Translation";
import { GenericDialogRequestType } from "../model/dialogs";
import type { Person, User } from "../model/members";
import { DialogBuilder } from "./DialogBuilder";

/** A dialog with one line to write, which comes with the answer "ok". */
interface TextInput {
  readonly title: string;
  readonly placeholder?: string;
  readonly value?: string | null;
  readonly mayBeEmpty?: boolean;
  /** Keys of the texts on the two buttons. */
  readonly buttons?: readonly [ok: string, cancel: string];
}

const APPLY_OR_CANCEL = ["shared.filterrow_apply", "shared.filterrow_cancel"] as const;

function textInput({ title, placeholder, value, mayBeEmpty, buttons }: TextInput): DialogBuilder {
  // Buttons come as a pair or not at all: an "ok" text of one's own can't be combined with the
  // default cancel.
  const [ok, cancel] = buttons ?? APPLY_OR_CANCEL;
  // Left out, `mayBeEmpty` counts as false, and "ok" is listed as the answer that needs a text.
  // With true the list is empty, so that the member can also clear what stood there.
  return new DialogBuilder(DialogBuilder.STYLE_DEFAULT, GenericDialogRequestType.MINIMAL)
    .setTitle(title)
    .setTextInput(mayBeEmpty ? [] : ["ok"], placeholder ?? null, value)
    .addHighlightButton("ok", Translation.get(ok))
    .addCancelButton(null, Translation.get(cancel));
}

/** Short texts that the member writes about themselves, a photo or an answer. */
export const textInputDialogs = {
  createProfileDetailsInputDialog: (title: string, value: string | null) =>
    textInput({ title, value }),
  createMyInformationInputDialog: (aboutMe: string | null) => {
    const title = Translation.get("socialprofile.placeholder_aboutme");
    return textInput({ title, placeholder: title, value: aboutMe, mayBeEmpty: true });
  },
  createCommentOnQuestionInputDialog: (person: User | Person, comment: string | null = null) =>
    textInput({
      title: Translation.get("questions.comment_to", { otherFirstName: person.firstName }),
      placeholder: Translation.get("questions.your_comment", { person }),
      value: comment,
      buttons: ["questions.comment_send", "questions.comment_cancel"],
    }).forLongText(),
  createEditPhotoDescriptionInputDialog: (description: string | null) =>
    textInput({
      title: Translation.get("socialprofile.screen_photobox_editdescription_message"),
      placeholder: Translation.get("socialprofile.screen_photobox_editdescription_placeholder"),
      value: description,
      mayBeEmpty: true,
      buttons: [
        "socialprofile.screen_photobox_editdescription_okbutton",
        "socialprofile.screen_photobox_editdescription_cancelbutton",
      ],
    }),
};
