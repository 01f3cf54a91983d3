/*
 * Builds the dialogs about a member's own photos and videos: moved or rejected ones, the
 * guidelines, a warning and a duplicate. Most go through `readyDialog`, which takes text keys and
 * maps each answer to its label. The rejection dialog first looks up whether the photo was merely
 * moved, and only otherwise offers to add another. Callers act on the key of the answer, so
 * renaming one here breaks them.
 */
import { WarningConstants } from "../api/WarningConstants";
import { Translation } from "../core/texts/Translation";
import { GenericDialogRequestType } from "../model/dialogs";
import { DialogBuilder } from "./DialogBuilder";
import { readyDialog } from "./readyDialog";

/**
 * The numbers end the text keys, from "settings.dialog_photo_guidelines_description_0" to "_3".
 * Another line needs its text as well as its number here.
 */
const GUIDELINES = [0, 1, 2, 3];

/**
 * The values become part of a text key: "public" leads to
 * "settings.dialog_photo_moved_public_description".
 */
const MOVED_TO = new Map<number, string>([
  [WarningConstants.TYPE_PICTURE_MOVED_PROFILE, "profile"],
  [WarningConstants.TYPE_PICTURE_MOVED_PUBLIC, "public"],
  [WarningConstants.TYPE_PICTURE_MOVED_PRIVATE, "private"],
]);

/** The type is one of `WarningConstants`. */
function photoRejected(photoUrl: string | null, type: number): DialogBuilder {
  // A type that isn't in the map counts as a rejection, not as an error.
  const place = MOVED_TO.get(type);
  if (place) {
    // The photo is kept, so there is nothing to decide: the only button answers null, neither
    // "add" nor "skip".
    return readyDialog({
      title: "settings.dialog_photo_moved_title",
      message: `settings.dialog_photo_moved_${place}_description`,
    })
      .setIconUrl(photoUrl)
      .addHighlightButton(null, Translation.get("settings.dialog_photo_button_got_it"));
  }
  // Being blocked changes the label of "add" and the last argument of the cancel button. The
  // title, the message and both answers stay the same.
  const isBlocked = type === WarningConstants.TYPE_PICTURE_BLOCKED;
  return readyDialog({
    title: "settings.dialog_photo_rejected_title",
    message: "settings.dialog_photo_rejected_description",
    answers: {
      add: `settings.${isBlocked ? "dialog_photo_add_new_photo" : "dialog_photo_rejected_cta"}`,
    },
  })
    .setIconUrl(photoUrl)
    .addCancelButton(
      "skip",
      Translation.get("settings.dialog_photo_rejected_cancel"),
      null,
      undefined,
      isBlocked,
    );
}

/** The member's own photos and videos. */
export const photoDialogs = {
  /** The answer "add" chooses another photo, "skip" goes on without one. */
  createPhotoRejectedDialog: photoRejected,
  /** The answer "record" makes another video. */
  createVideoRejectedDialog: (pictureUrl: string | null) =>
    readyDialog({
      title: "settings.dialog_video_rejected_title",
      message: "settings.dialog_video_rejected_description",
      answers: { record: "settings.dialog_video_rejected_cta" },
      cancel: "settings.dialog_video_rejected_cancel",
    }).setIconUrl(pictureUrl),
  // `readyDialog` takes a single key for the message, but this one is joined from four texts, so
  // the builder is used directly. Each line ends with a line break, the last one too.
  createPhotoGuidelinesDialog: () =>
    new DialogBuilder(DialogBuilder.STYLE_DEFAULT, GenericDialogRequestType.MINIMAL)
      .setTitle(Translation.get("settings.dialog_photo_guidelines_title"))
      .setMessage(
        GUIDELINES.map(
          (line) => `${Translation.get(`settings.dialog_photo_guidelines_description_${line}`)}\n`,
        ).join(""),
      )
      .addCancelButton(null, Translation.get("settings.dialog_photo_guidelines_understand")),
  /** The answer "addnewphoto" chooses a photo after all. */
  createPhotoWarningDialog: () =>
    readyDialog({
      type: GenericDialogRequestType.MINIMAL,
      title: "settings.dialog_photo_warning_title",
      message: "settings.dialog_photo_warning_description",
      answers: { addnewphoto: "settings.dialog_photo_warning_cta" },
      cancel: "settings.dialog_photo_warning_skip",
    }),
  // "ok" is the only answer offered, as there is nothing to choose.
  createFailedPhotoAlreadyUploadedDialog: () =>
    readyDialog({
      title: "shared.photo_already_uploaded_title",
      message: "shared.photo_already_uploaded_message",
      answers: { ok: "shared.all_ok" },
    }),
};
