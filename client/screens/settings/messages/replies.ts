/*
 * Describes the three automatic replies as data for ReplyPresenter and the reply pages: the names
 * of their texts, how to read a reply from the settings, and which controller call saves it. Nulls
 * are kept when reading and replaced only when sending.
 */
import { SettingsController } from "../../../controllers";
import type { ReplyKind } from "./ReplyPresenter";

/** The reply to a very short first message. */
export const HI_REPLY: ReplyKind = {
  name: "hireply",
  explanation: "settings.explanation_messageoptions_hireply",
  emptyText: "settings.error_messageoptions_hireply_emptymessage",
  read: ({ hasHiReplyEnabled, hiReplyMessage }) => ({
    enabled: hasHiReplyEnabled,
    message: hiReplyMessage,
  }),
  send: ({ enabled, message }) => SettingsController.saveHiReply(enabled ?? false, message ?? ""),
};

/** The reply to a like for a photo. */
export const PHOTO_LIKE_REPLY: ReplyKind = {
  name: "likereply",
  explanation: "settings.explanation_messageoptions_likereply",
  emptyText: "settings.error_messageoptions_thanksreply_emptymessage",
  // The settings call this reply "thanks", while its name and most of its text keys say
  // "likereply".
  read: ({ hasThanksReplyEnabled, thanksReplyMessage }) => ({
    enabled: hasThanksReplyEnabled,
    message: thanksReplyMessage,
  }),
  send: ({ enabled, message }) =>
    SettingsController.saveThanksReply(enabled ?? false, message ?? ""),
};

/** The reply to somebody whom the member turns down. */
export const NOT_INTERESTED_REPLY: ReplyKind = {
  name: "notinterestedreply",
  explanation: "settings.explanation_messageoptions_notinterested",
  emptyText: "settings.error_messageoptions_notinterested_emptymessage",
  read: ({ notInterestedEnabled, notInterestedMessage }) => ({
    enabled: notInterestedEnabled,
    message: notInterestedMessage,
  }),
  send: ({ enabled, message }) =>
    SettingsController.saveNotInterestedReply(enabled ?? false, message ?? ""),
};
