/*
 * Hands gifts and stickers over as messages in a thread, then lets the demo partner react to them.
 * A gift is charged each time, while a sticker needs its pack to be held beforehand. Packs that
 * were taken or bought are remembered per account in memory, and the access rules of a pack are
 * checked against that record.
 */
import { refuse } from "../api/refusal";
import { gifts } from "../catalogue/gifts";
import { type StickerPack, stickerPacks } from "../catalogue/stickers";
import type { Account, Member } from "./members";
import { productIds } from "./Shop";
import { noticeKinds } from "./Threads";
import type { World } from "./World";

const GIFT_LETTERS = 140;

/** Gifts and stickers for a conversation. */
export class Presents {
  private readonly takenPacks = new Map<Account, Set<number>>();

  constructor(private readonly world: World) {}

  /** Pays for a gift and hands it over. */
  give(me: Account, to: Member, giftId: number, words: string): void {
    const gift = gifts.find(({ id }) => id === giftId) ?? refuse(607, "No such gift");
    if (to.isHelpdesk) {
      refuse(602, "The help desk takes no gifts");
    }
    // Comes before the charge, so that a refusal here costs nothing.
    this.world.etiquette.checkCanWrite(me, to);
    // Blank words leave this empty: the text then falls back to the gift's own, while the options
    // keep the empty message.
    const message = words.trim().slice(0, GIFT_LETTERS);
    this.world.shop.charge(me, productIds.gift, String(giftId), () => {
      this.world.activity.add(to, { kind: "gift", from: me });
      this.world.threads.send(me, to, {
        text: message || gift.text,
        notice: noticeKinds.gift,
        options: { gift: { id: String(giftId) }, message },
      });
      // Must follow the send: `receive` looks at whether the thread is held, and the later answer
      // picks thanks by the last notice.
      this.world.partners.receive(me, to);
    });
  }

  hasPack(me: Account, { id, access }: StickerPack): boolean {
    return (
      access === "own" ||
      (access === "premium" && this.world.limits.isPremium(me)) ||
      this.takenPacks.get(me)?.has(id) === true
    );
  }

  /** Takes a pack that costs nothing; false when it does. */
  takePack(me: Account, pack: StickerPack): boolean {
    if (pack.access === "free") {
      this.keep(me, pack);
    }
    return this.hasPack(me, pack);
  }

  buyPack(me: Account, pack: StickerPack): boolean {
    // A pack already held isn't charged again; free ones skip this and are kept by `takePack`.
    if (pack.access === "credits" && !this.hasPack(me, pack)) {
      this.world.shop.charge(me, productIds.stickers, String(pack.id), () => this.keep(me, pack));
    }
    return this.takePack(me, pack);
  }

  stick(me: Account, to: Member, stickerId: number): void {
    const pack = stickerPacks.find(({ stickers }) => stickers.some(({ id }) => id === stickerId));
    if (!pack || !this.hasPack(me, pack)) {
      refuse(400, "This sticker isn't yours");
    }
    this.world.etiquette.checkCanWrite(me, to);
    this.world.threads.send(me, to, {
      text: "A sticker",
      notice: noticeKinds.sticker,
      options: { sticker: { id: String(stickerId), packId: String(pack.id) } },
    });
    this.world.partners.receive(me, to);
  }

  private keep(me: Account, { id }: StickerPack): void {
    // The set drops duplicates, so keeping a pack twice changes nothing.
    this.takenPacks.set(me, new Set([...(this.takenPacks.get(me) ?? []), id]));
  }
}
