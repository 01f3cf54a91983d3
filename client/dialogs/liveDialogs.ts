/*
 * Registers two layouts while loading and offers functions that build the dialogs for consent to
 * live video, its announcement, a block and the way out. Each function picks a style, and a layout
 * type where it needs a special one, then hands text keys to `readyDialog` and returns the builder
 * after any further setters. The registration changes the table that `viewOfDialog` reads, so this
 * module has to be loaded before a dialog of these two types is shown.
 */
import { Translation } from "../core/texts/Translation";
import { GenericDialogRequestType } from "../model/dialogs";
import { ConsentDialogView } from "./ConsentDialogView";
import { DialogBuilder } from "./DialogBuilder";
import { DialogResources } from "./DialogResources";
import { addDialogViews } from "./dialogViews";
import { LiveStreamAnnouncementDialogView } from "./LiveStreamAnnouncementDialogView";
import { readyDialog } from "./readyDialog";
import { XSellDialogResources } from "./XSellDialogResources";

/**
 * `MIGRATION` needs no registration below: the shared table of views already maps it to the
 * default layout.
 */
const { CONSENT, LIVE_STREAM_ANNOUNCEMENT, MIGRATION } = GenericDialogRequestType;
const { STYLE_BRAND, STYLE_LIVE_ME_ANNOUNCEMENT, STYLE_LIVE_ME_CONSENT, STYLE_XSELL } =
  DialogBuilder;

// Runs once, on the first import. Until then `viewOfDialog` finds nothing for these two types and
// gives undefined. The keys must be the type names that the dialogs below pass, because the view
// is looked up by that name.
addDialogViews({
  CONSENT: ConsentDialogView,
  LIVE_STREAM_ANNOUNCEMENT: LiveStreamAnnouncementDialogView,
});

/** Live video with the partner service. */
export const liveDialogs = {
  /** `isShort` is for members without tokens: it leaves out what becomes of these. */
  createLiveMeExitDialog: (gender: string | null, isShort: boolean) =>
    readyDialog({
      type: MIGRATION,
      style: STYLE_XSELL,
      icon: DialogResources.images.qelLive(),
      title: "liveme.goodbye_title",
      message: isShort ? "liveme.goodbye_short" : "liveme.goodbye_body",
    })
      .setContent(XSellDialogResources.renderQelLiveAnnouncement(gender))
      .addHighlightButton("yes", Translation.get("liveme.goodbye_cta"), null, undefined, false),

  /** The answer "ok" is the consent. */
  createLiveMeConsentDialog: () =>
    readyDialog({
      type: CONSENT,
      style: STYLE_LIVE_ME_CONSENT,
      title: "liveme.dialog_title_consent",
      answers: { ok: "liveme.dialog_button_consent_continue" },
      cancel: "liveme.dialog_button_consent_cancel",
    }),
  /** Before the consent is taken back. */
  createLiveMeConsentConfirmDialog: () =>
    readyDialog({
      style: STYLE_BRAND,
      title: "liveme.confirm_consent_title",
      message: "liveme.confirm_consent_body",
      answers: { yes: "liveme.dialog_button_yes" },
      cancel: "liveme.dialog_button_no",
    }),
  /** The terms have to be read to their end. */
  createLiveMeConfirmDialog: () =>
    readyDialog({
      style: STYLE_BRAND,
      message: "liveme.scroll_required",
      answers: { ok: "liveme.ok_button" },
    }),

  // The address of the video goes along as the dialog's data, apart from the texts, and null is
  // handed on unchanged. The subtitle is translated here, since it is set on the builder, whereas
  // title and message are passed to `readyDialog` as keys.
  createLiveMeAnnouncementDialog: (videoUrl: string | null) =>
    readyDialog({
      type: LIVE_STREAM_ANNOUNCEMENT,
      style: STYLE_LIVE_ME_ANNOUNCEMENT,
      title: "liveme.dialog_title_announcement",
      message: "liveme.dialog_body_announcement",
      answers: { ok: "liveme.dialog_button_announcement_ok" },
      cancel: "liveme.dialog_button_announcement_cancel",
    })
      .setSubtitle(Translation.get("liveme.dialog_subtitle_announcement"))
      .setData(videoUrl),
  /** The answer "ok" is an appeal. */
  createLiveMeBlockedDialog: () =>
    readyDialog({
      style: STYLE_BRAND,
      title: "liveme.dialog_blocked_title",
      message: "liveme.dialog_blocked_description",
      answers: { ok: "liveme.dialog_blocked_cta" },
    }).setCancelable(false),
};
