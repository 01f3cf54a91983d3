import { ClipsModule } from "../api/ClipsModule";
import { FileHelper } from "../core/FileHelper";
import { RuleId } from "../rules/RuleId";
import { PurchaseController } from "./PurchaseController";
import { succeeded } from "./succeeded";

const CLIP_FORMAT = { width: 800, height: 600, bitrateMultiplier: 1 };

/** Photos and short videos within a conversation, whose thread has the id of the other member. */
export class ClipsController {
  static getClip(clipId: number) {
    return ClipsModule.getClip(clipId);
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

  /** The address of a smaller copy of a recorded video. */
  static async compress(path: string): Promise<string> {
    try {
      return (await FileHelper.compressVideo({ path }, CLIP_FORMAT)).path;
    } catch (error) {
      console.error("Could not make a clip smaller, so it is sent as recorded", error);
      return path;
    }
  }

  /** `path`: the recorded video. */
  static async sendClip(threadId: number, path: string, sound: boolean): Promise<boolean> {
    return succeeded(ClipsModule.sendClip(threadId, await ClipsController.compress(path), sound));
  }

  /** To see a clip once more that has been played as often as it may. */
  static buyPremiumClipReplay(): Promise<boolean> {
    return succeeded(PurchaseController.buyPremium(RuleId.ID_CHAT_CLIPS));
  }
}
