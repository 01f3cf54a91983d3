import { ClipsModule } from "../api/ClipsModule";
import { BegunClip, clipNote } from "../api/cache/MemberNote";
import { Session } from "../api/Session";
import { FileHelper } from "../core/FileHelper";
import { isRefusal } from "../model/isRefusal";
import { RuleId } from "../rules/RuleId";
import { PurchaseController } from "./PurchaseController";
import { succeeded } from "./succeeded";

const CLIP_FORMAT = { width: 800, height: 600, bitrateMultiplier: 1 };

/** Photos and short videos within a conversation, whose thread has the id of the other member. */
export class ClipsController {
  static async getClip(clipId: number) {
    await ClipsController.tellBegun();
    return ClipsModule.getClip(clipId);
  }

  /**
   * To be called when a video begins that can be seen only once: it counts as seen, even if the app
   * ends before the video does.
   */
  static noteBegun(threadId: number, clipId: number): void {
    clipNote().set(Object.assign(new BegunClip(), { threadId, clipId }));
  }

  /** Tells the server of a video that was begun before. Fails only if the server can't be asked. */
  static async tellBegun(): Promise<void> {
    const session = Session.current;
    const { threadId, clipId } = clipNote().get() ?? {};
    if (!threadId || !clipId) {
      return;
    }
    try {
      await ClipsModule.setClipSeen(threadId, clipId);
    } catch (error) {
      if (!isRefusal(error) || !session.isCurrent) {
        throw error;
      }
      // The video no longer exists, or the other member has left.
      clipNote().delete();
    }
  }

  static getPhoto(attachmentId: string) {
    return ClipsModule.getPhoto(attachmentId);
  }

  static setClipSeen(threadId: number, clipId: number): Promise<boolean> {
    return succeeded(ClipsModule.setClipSeen(threadId, clipId));
  }

  static setPhotoSeen(threadId: number, attachmentId: string): Promise<boolean> {
    return succeeded(ClipsModule.setPhotoSeen(threadId, attachmentId));
  }

  static hasSeenOnboarding(): Promise<boolean> {
    return succeeded(ClipsModule.hasSeenOnboarding());
  }

  static setSeenOnboarding(): Promise<boolean> {
    return succeeded(ClipsModule.setSeenOnboarding());
  }

  /** The address of a smaller copy of a recorded video, for the member who has recorded it. */
  static compress(path: string): Promise<string> {
    return Session.during(async () => {
      try {
        return (await FileHelper.compressVideo({ path }, CLIP_FORMAT)).path;
      } catch (error) {
        console.error("Could not make a clip smaller, so it is sent as recorded", error);
        return path;
      }
    });
  }

  /** `path`: the recorded video. */
  static async sendClip(threadId: number, path: string, sound: boolean): Promise<boolean> {
    return succeeded(ClipsModule.sendClip(threadId, await ClipsController.compress(path), sound));
  }

  /** Sells another look at a clip that has been played as often as it may be. */
  static buyPremiumClipReplay(): Promise<boolean> {
    return succeeded(PurchaseController.buyPremium(RuleId.ID_CHAT_CLIPS));
  }
}
