/*
 * Builds the dialogs about the member's account, a new one for each call. None is shown here: the
 * caller gets the dialog and deals with its answer. `readyDialog` takes the keys of texts, while
 * the methods chained to it take finished texts, hence the calls of `Translation.get`. The names
 * in `answers` are what the caller has to compare with, so renaming one changes the contract with
 * it. Texts are looked up at the call and not when the module loads.
 */
import { Translation } from "../core/texts/Translation";
import { Utils } from "../core/Utils";
import { GenericDialogRequestType } from "../model/dialogs";
import { DialogBuilder } from "./DialogBuilder";
import { DialogResources } from "./DialogResources";
import { readyDialog } from "./readyDialog";

/**
 * Each image is a function, which is called only when a dialog needs it.
 */
const { images } = DialogResources;

/** A dialog that only tells something: its one button gives no answer. */
function notice(
  title: string,
  message: string,
  values?: object,
  button = "landing.dialog_button_ok_ios",
) {
  // Title and message are short names that are completed here: "login_failed" becomes
  // `landing.dialog_title_login_failed` and `landing.dialog_body_login_failed`. The button's text
  // is given as a whole key.
  return readyDialog({
    title: `landing.dialog_title_${title}`,
    message: `landing.dialog_body_${message}`,
    values,
  }).addHighlightButton(null, Translation.get(button));
}

/**
 * A whole key from another group of texts, which is why `unanswered` completes only its title and
 * takes the message as it is.
 */
const OFFLINE = "shared.no_internet_connection";

/** Tells the member that a request got no answer. */
const unanswered = (title: string, message: string) =>
  readyDialog({ title: `landing.dialog_title_${title}`, message }).addHighlightButton(
    null,
    Translation.get("landing.dialog_button_ok_ios"),
  );

/** Shown after the member has chosen what they are here for. */
function segmentationChosen(
  choice: "chat" | "friend",
  icon: () => number,
  values: { firstName: string | null },
) {
  // The choice is part of all three keys: "chat" leads to `shared.user_chat_segmentation_title`. A
  // further choice needs all three texts. The only named answer is "ok".
  return readyDialog({
    icon: icon(),
    title: `shared.user_${choice}_segmentation_title`,
    message: `shared.user_${choice}_segmentation_message`,
    values,
    answers: { ok: `shared.user_${choice}_segmentation_ok` },
  });
}

/** Signing in and up, the password, the rating of the app and what the member is here for. */
export const accountDialogs = {
  /** The answer "submit" brings the number of stars. */
  createRateTheAppDialog: () =>
    readyDialog({
      icon: images.rate(),
      title: "settings.rate_dialog_title",
      message: "settings.rate_dialog_message",
      answers: { submit: "settings.rate_dialog_submit" },
      cancel: "settings.rate_dialog_cancel",
    }).setRatingInput(["submit"]),
  /** The answer "rate" goes to the store. */
  createPositiveRatingDialog: () => {
    // Message and button have a variant for iOS that ends in `_ios`; the text for cancelling is
    // the same everywhere.
    const store = Utils.isIos() ? "_ios" : "";
    return readyDialog({
      type: GenericDialogRequestType.MINIMAL,
      icon: images.rateHappy(),
      message: `settings.ratepositive_dialog_message${store}`,
      answers: { rate: `settings.ratepositive_dialog_rate${store}` },
      cancel: "settings.ratepositive_dialog_cancel",
    });
  },

  /** The answer "email" brings the address. */
  createResetPasswordDialog: () =>
    readyDialog({
      message: "settings.password_dialog_message",
      answers: { email: "settings.password_dialog_ok" },
      cancel: "settings.password_dialog_cancel",
    })
      .setTextInput(["email"], Translation.get("settings.password_dialog_placeholder"))
      .forEmail(),
  // Title and message share a name but are passed separately, since `notice` looks them up in
  // different groups.
  createForgotPasswordSuccessDialog: () =>
    notice("forgotpassword_success", "forgotpassword_success"),
  /** The server refuses: there is no such account. */
  createForgotPasswordFailedDialog: () => notice("forgotpassword_failed", "forgotpassword_failed"),
  // The title is that of a refusal; only the message tells the cases apart. True gives the text
  // about the missing connection, false a general one about an error.
  createForgotPasswordUnansweredDialog: (isOffline: boolean) =>
    unanswered("forgotpassword_failed", isOffline ? OFFLINE : "explore.stories_error_description"),

  /** The answer "ok" signs up with the same e-mail address, unless nobody can sign up now. */
  createLoginUnknownEmailDialog: (isSignUpClosed = false) =>
    readyDialog({
      title: "landing.dialog_title_unknown_email",
      message: isSignUpClosed ? undefined : "landing.dialog_body_unknown_email",
      answers: isSignUpClosed ? {} : { ok: "landing.dialog_button_unknown_email_ios" },
      cancel: "landing.dialog_button_cancel_ios",
    }),
  // The empty object only fills the place of the values, so that the fourth argument can change
  // the button to "close".
  createLoginAccountBlockedDialog: () =>
    notice("account_blocked", "account_blocked", {}, "landing.dialog_button_close_ios"),
  /** The answer "ok" brings the account back. */
  createLoginAccountDeletedDialog: () =>
    readyDialog({
      title: "landing.dialog_title_account_deleted",
      message: "landing.dialog_body_account_deleted",
      answers: { ok: "landing.dialog_button_reactivate_ios" },
      cancel: "landing.dialog_button_close_ios",
    }),
  // The code is put into the text, so a number and a word will both do.
  createLoginFailedDialog: (errorCode: number | string) =>
    notice("login_failed", "login_failed", { errorCode }),
  // Takes no error code: the request got no answer that could have brought one.
  createLoginOfflineDialog: () => unanswered("login_failed", OFFLINE),

  // The counterpart of `createLoginFailedDialog` for signing up, with the code in the message in
  // the same way.
  createRegistrationFailedDialog: (errorCode: number | string) =>
    notice("signup_failed", "signup_failed", { errorCode }),
  // Shares its title with the other failures of signing up; only the message speaks of the
  // connection.
  createRegistrationOfflineDialog: () => unanswered("signup_failed", OFFLINE),
  // For a message that is already a finished text. It goes through `setMessage`, because `message`
  // in `readyDialog` stands for a key and would be looked up.
  createRegistrationFailedDialogWithMessage: (message: string) =>
    readyDialog({ title: "landing.dialog_title_signup_failed" })
      .setMessage(message)
      .addHighlightButton(null, Translation.get("landing.dialog_button_ok_ios")),
  /** The answer "ok" asks for a new password. */
  createSignUpWrongPasswordDialog: () =>
    readyDialog({
      title: "landing.dialog_title_signup_wrong_password",
      message: "landing.dialog_body_signup_wrong_password",
      answers: { ok: "landing.dialog_button_signup_wrong_password_ios" },
      cancel: "landing.dialog_button_cancel_ios",
      hasBrightCancel: true,
    }),
  // Has one button like a notice, but this one answers "ok", so the caller can act on the press.
  // There is no button to cancel.
  createSignUpDuplicateAccountBlockedDialog: () =>
    readyDialog({
      title: "landing.dialog_title_signup_duplicate_blocked",
      message: "landing.dialog_body_signup_duplicate_blocked",
      answers: { ok: "landing.dialog_button_signup_duplicate_blocked" },
    }),
  /** The answer "ok" agrees to e-mails, "no" refuses them. */
  createGDPRConsentDialog: (gender: string | null) =>
    readyDialog({
      type: GenericDialogRequestType.MINIMAL,
      style: DialogBuilder.STYLE_EMAIL_PREFERENCES,
      title: "landing.dialog_title_gdpr_consent",
      message: "landing.dialog_body_gdpr_consent",
      values: { gender },
      answers: { ok: "landing.dialog_button_gdpr_consent_yes" },
    }).addCancelButton("no", Translation.get("landing.dialog_button_gdpr_consent_no")),
  // Has no title. "ok" stands for updating, and the cancel button puts it off, so the caller must
  // not take every answer for consent.
  createUpdateTheAppDialog: () =>
    readyDialog({
      message: "landing.splash_pleaseupdate_message",
      answers: { ok: "landing.splash_button_update" },
      cancel: "shared.all_ill_do_this_later",
    }),

  /** The answer is "chat", "friends" or "date". */
  createUserSegmentationDialog: (values: { firstName: string | null }) =>
    readyDialog({
      icon: images.segmentation(),
      title: "shared.user_segmentation_title",
      message: "shared.user_segmentation_message",
      values,
    })
      .addHighlightButton(
        "chat",
        Translation.get("shared.user_segmentation_chat"),
        "",
        DialogBuilder.STYLE_PICK_ME,
      )
      .addHighlightButton(
        "friends",
        Translation.get("shared.user_segmentation_make_new_friends"),
        "",
        DialogBuilder.STYLE_BOOST,
      )
      .addHighlightButton("date", Translation.get("shared.user_segmentation_make_date")),
  // The keys say "friend", while the answer in the dialog before is "friends". The two must not be
  // swapped, as the word becomes part of the keys.
  createUserSegmentationMakeFriendsDialog: (values: { firstName: string | null }) =>
    segmentationChosen("friend", images.hereForFriends, values),
  // Here the word in the keys and the earlier answer are both "chat". The image is passed
  // uncalled, since `segmentationChosen` calls it.
  createUserSegmentationChatDialog: (values: { firstName: string | null }) =>
    segmentationChosen("chat", images.hereToChat, values),
};
