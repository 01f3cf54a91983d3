import {
  Conversation,
  ConversationToggleFavouriteResponse,
  SendMessageResponse,
} from "../model/conversations";
import { GenericBuyAttempt } from "../model/products";
import { GenericApiSuccessResponse } from "../model/results";
import { BasePurchaseModule } from "./BasePurchaseModule";
import { CounterModule } from "./CounterModule";
import { ConversationCache } from "./cache/ConversationCache";
import { dropAfterMessage } from "./cache/dropAfterMessage";
import { dropThreads } from "./cache/dropThreads";
import { goneThreads } from "./cache/goneThreads";
import { noteDecision } from "./members/decisions";

interface MessageOptions {
  /** The message is highlighted. */
  readonly premium?: boolean;
  /** The other side is the help desk. */
  readonly ishelpdeskreply?: boolean;
  /** The place or the ready answer from which it comes, where the server wants to know. */
  readonly source?: string | null;
}

/** A photo or video that the member takes for a conversation. */
interface SharedFile {
  readonly path: string;
  readonly message: string;
  /** Can be looked at only once. */
  readonly expiring: boolean;
}

/** The conversations of the member. A thread has the id of the other member. */
export class ConversationModule extends BasePurchaseModule {
  /** The newest messages, or with `startfrommessageid` those before it; empty if there are none. */
  static getConversation(threadid: number, startfrommessageid?: number, force = false) {
    return this._call({
      method: "Messages.getConversation",
      returns: Conversation,
      types: { threadid: Number, startfrommessageid: Number },
      params: { threadid, startfrommessageid },
      cache: startfrommessageid === undefined ? ConversationCache.of(threadid) : undefined,
      force,
    });
  }

  static getConversationFromCache(threadid: number) {
    return ConversationCache.of(threadid).get();
  }

  static send(
    receiver: number,
    message: string,
    { premium = false, ishelpdeskreply = false, source = null }: MessageOptions = {},
  ) {
    return this._api({
      method: "Messages.send",
      returns: SendMessageResponse,
      types: {
        receiver: Number,
        message: String,
        premium: Boolean,
        ishelpdeskreply: Boolean,
        source: String,
      },
      params: { receiver, message, premium, ishelpdeskreply, source },
      onSuccess: async ({ likedExpiredMatch }) => {
        await dropAfterMessage(receiver);
        if (likedExpiredMatch) {
          await noteDecision(receiver, "LIKE");
        }
      },
    });
  }

  static sharePhoto(toId: number, photo: SharedFile) {
    return this.share("clip.uploadPhoto", "upload.jpg", toId, photo);
  }

  static shareVideo(toId: number, video: SharedFile) {
    return this.share("clip.uploadVideo", "video.mp4", toId, video);
  }

  private static share(
    method: string,
    name: "upload.jpg" | "video.mp4",
    toId: number,
    { path, message, expiring }: SharedFile,
  ) {
    return this._api({
      method,
      returns: GenericApiSuccessResponse,
      types: { toId: Number, expiring: Boolean, message: String },
      params: { toId, expiring, message },
      file: { name, path },
    });
  }

  static setTypingState(threadid: number, typing: boolean) {
    return this._api({
      method: "Messages.setTypingState",
      returns: ConversationToggleFavouriteResponse,
      types: { threadid: Number, typing: Boolean },
      params: { threadid, typing },
    });
  }

  static markAsRead(threadid: number) {
    return this.change("Messages.markAsRead", threadid, () => CounterModule.get(true));
  }

  static toggleFavourite(userid: number) {
    return this._api({
      method: "Messages.toggleFavorite",
      returns: ConversationToggleFavouriteResponse,
      types: { userid: Number },
      params: { userid },
      onSuccess: () => dropThreads([userid]),
    });
  }

  static buyHighlightedMessage(trigger: string, threadid: number, messageid: string) {
    return this._api({
      method: "Messages.highlightMessage",
      returns: GenericBuyAttempt,
      types: { trigger: String, threadid: Number, messageid: String },
      params: { trigger, threadid, messageid },
      onSuccess: () => this.handleHighlightedMessage(threadid),
    });
  }

  /** Also to be called when the paywall has sold a highlighted message: it is sent by then. */
  static async handleHighlightedMessage(threadid: number): Promise<void> {
    await this.handleSuccessfulBuy();
    await ConversationCache.of(threadid).delete();
  }

  /** Likes the other member, which delivers the message that the server holds back. */
  static voteToUnlockConversation(threadid: number) {
    return this.change("Messages.voteToUnlockConversation", threadid, () =>
      noteDecision(threadid, "LIKE"),
    );
  }

  /** The member doesn't want to write to a match that the app has proposed. */
  static pushToChatNotInterested(threadid: number) {
    return this.turnAway("Messages.notInterested", threadid);
  }

  // The wall before the first messages of a stranger

  static contactWallReply(threadid: number) {
    return this.change("Messages.contactWallReply", threadid);
  }

  static contactWallNotInterested(threadid: number) {
    return this.turnAway("Messages.contactWallNotInterested", threadid);
  }

  /** Closes the wall without an answer. For the server this is the same. */
  static contactWallDismiss(threadid: number) {
    return this.contactWallNotInterested(threadid);
  }

  private static turnAway(method: string, threadid: number) {
    return this.change(method, threadid, async () => goneThreads.note([threadid]));
  }

  private static change(method: string, threadid: number, andThen?: () => Promise<unknown>) {
    return this._api({
      method,
      returns: GenericApiSuccessResponse,
      types: { threadid: Number },
      params: { threadid },
      onSuccess: async () => {
        await dropThreads([threadid]);
        await andThen?.();
      },
    });
  }
}
