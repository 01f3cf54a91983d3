/*
 * Sends the requests for clips and photos in conversations through `_api`, without storing their
 * answers. The two calls that mark something as seen also delete the stored conversation once they
 * succeed, so that its next read comes from the server. Uploads and the onboarding calls do
 * nothing further after a success.
 */
import { ClipAttachmentResponse } from "../model/clips";
import { GenericApiSuccessResponse } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";
import { ConversationCache } from "./cache/ConversationCache";
import { clipNote } from "./cache/MemberNote";

/** Photos and videos within a conversation. Their thread has the id of the other member. */
export class ClipsModule extends BaseApiModule {
  static getClip(clipId: number) {
    return this._api({
      method: "clip.getVideo",
      returns: ClipAttachmentResponse,
      types: { clipId: Number },
      params: { clipId },
    });
  }

  static getPhoto(attachmentId: string) {
    return this._api({
      method: "clip.getPhoto",
      returns: ClipAttachmentResponse,
      types: { attachmentId: String },
      params: { attachmentId },
    });
  }

  /**
   * The server gets only `clipId`. `threadId` stays in the app and picks the stored conversation
   * to delete, so a wrong one would leave the outdated conversation in the cache.
   */
  static setClipSeen(threadId: number, clipId: number) {
    return this._api({
      method: "clip.setClipSeen",
      returns: GenericApiSuccessResponse,
      types: { clipId: Number },
      params: { clipId },
      onSuccess: async () => {
        // Clips have a note to delete besides the conversation; `setPhotoSeen` has no such step.
        clipNote().delete();
        await ConversationCache.of(threadId).delete();
      },
    });
  }

  static setPhotoSeen(threadId: number, attachmentId: string) {
    return this._api({
      method: "clip.setPhotoSeen",
      returns: GenericApiSuccessResponse,
      types: { attachmentId: String },
      params: { attachmentId },
      onSuccess: () => ConversationCache.of(threadId).delete(),
    });
  }

  /**
   * `path` says where the file lies on the phone; the upload is named `video.mp4` whatever the
   * file is called there.
   */
  static sendClip(toId: number, path: string, sound: boolean) {
    return this._api({
      method: "Clip.uploadVideo",
      returns: GenericApiSuccessResponse,
      types: { toId: Number, sound: Boolean },
      params: { toId, sound },
      file: { name: "video.mp4", path },
    });
  }

  /** Whether the member knows what clips are: the answer's `success`. */
  static hasSeenOnboarding() {
    return this._api({ method: "clip.hasSeenOnboarding", returns: GenericApiSuccessResponse });
  }

  static setSeenOnboarding() {
    return this._api({ method: "clip.setOnboardingSeen", returns: GenericApiSuccessResponse });
  }
}
