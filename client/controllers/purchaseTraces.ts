import { BoostModule } from "../api/BoostModule";
import { ConversationModule } from "../api/ConversationModule";
import { FirstInSearchModule } from "../api/FirstInSearchModule";
import { MessageBombModule } from "../api/MessageBombModule";
import { PersonModule } from "../api/PersonModule";
import { SettingsModule } from "../api/SettingsModule";
import { SpotlightModule } from "../api/SpotlightModule";
import { StickersModule } from "../api/StickersModule";
import { UserModule } from "../api/UserModule";
import { MessageBombStatusValue } from "../core/buyStates";
import { ProductId } from "../core/ProductId";
import { NoticeType } from "../model/NoticeType";
import { optionsOf } from "../model/noticeOptions";
import { photosIn } from "../model/photosIn";
import { md5 } from "../platform/md5";
import { costOf } from "./costOf";

/**
 * Tells by the server's data whether a member has what they pay for. The credits don't tell it:
 * they change for other reasons, too, and a paywall may take as many as it sells.
 */
export interface Trace {
  /** The value before the payment, to compare with later. */
  readonly before: () => number | Promise<number>;
  /** Whether the thing has arrived since. */
  readonly hasArrived: (before: number) => Promise<boolean>;
}

/** A number that is greater after each purchase. */
const growing = (read: () => Promise<number>): Trace => ({
  before: read,
  hasArrived: async (earlier) => (await read()) > earlier,
});

/**
 * For what can be had only once: a member who pays for it doesn't have it yet, so that there is no
 * need to ask before.
 */
const lasting = (isThere: () => Promise<boolean | null | undefined>): Trace => ({
  before: () => 0,
  hasArrived: async () => (await isThere()) === true,
});

const newestMessages = async (userId: number) =>
  (await ConversationModule.getConversation(userId, undefined, true))?.messages ?? [];

async function isBombOnItsWay(): Promise<boolean> {
  const { messagebombStatus, messagebombWaitingTimeLeft } =
    (await MessageBombModule.getStatus()) ?? {};
  const isChecked = messagebombStatus === MessageBombStatusValue.MODERATING;
  return isChecked || Number(messagebombWaitingTimeLeft ?? 0) > 0;
}

export const purchaseTraces = {
  /** Asks the server, since a boost may have been bought in another tab. */
  boost: growing(async () => Number((await BoostModule.get())?.endTime ?? 0)),

  spotlight: growing(async () => {
    const { userid } = (await UserModule.getSelf()) ?? {};
    return SpotlightModule.getNewestPlace(userid ?? 0);
  }),

  firstInSearch: lasting(
    async () => (await FirstInSearchModule.getFirstInSearchCard())?.data?.isFirstInSearch,
  ),

  /**
   * Only one can be on its way, and the server doesn't tell which one. So `before` is a number made
   * from the text, or 0 if another one was on its way already: then this one hasn't arrived.
   */
  messageBomb: (text: string): Trace => {
    const mark = Number.parseInt(md5(text).slice(0, 12), 16);
    return {
      before: async () => ((await isBombOnItsWay()) ? 0 : mark),
      hasArrived: async (before) => before === mark && (await isBombOnItsWay()),
    };
  },

  stickers: (packId: number) =>
    lasting(async () => {
      const packs = await StickersModule.getPacks(true);
      return packs?.find(({ stickerPackId }) => stickerPackId === packId)?.added;
    }),

  gift: (receiverId: number, giftId: number) =>
    growing(async () => {
      const gifts = (await newestMessages(receiverId)).filter(
        (message) =>
          message.notificationType === NoticeType.GIFT &&
          message.fromId !== receiverId &&
          optionsOf(message).gift?.id === giftId,
      );
      return Math.max(0, ...gifts.map(({ messageId }) => Number(messageId)));
    }),

  highlight: (threadId: number, messageId: string) =>
    lasting(async () => {
      const messages = await newestMessages(threadId);
      return messages.find((message) => message.messageId === messageId)?.isPremium;
    }),

  /** Reads the conversation, since reading the profile would be a visit. */
  superLike: (userId: number) =>
    lasting(
      async () =>
        (await ConversationModule.getConversation(userId, undefined, true))?.otherUser?.isSuperLike,
    ),

  photoSuperLike: (userId: number, photoId: number) =>
    lasting(async () => {
      const photos = photosIn((await PersonModule.get(userId, true))?.photos);
      return photos.find((photo) => Number(photo.photoId) === photoId)?.superLiked;
    }),

  /**
   * Only the credits tell: they have fallen by the price. A member who had too few for it has more
   * than before only after a payment in the paywall.
   */
  pickMe: {
    before: async () => (await SettingsModule.update())?.credits ?? 0,
    hasArrived: async (before) => {
      const settings = await SettingsModule.update();
      const credits = settings?.credits ?? 0;
      const cost = costOf(ProductId.PICKME, settings);
      return before < cost ? credits > before : credits === before - cost;
    },
  } satisfies Trace,
};
