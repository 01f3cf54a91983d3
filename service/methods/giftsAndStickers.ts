/*
 * Lists gifts and packs of stickers for the app, and passes the sending, adding and buying of them
 * on to world.presents. What a member already has decides how a pack is shown: whether it is
 * marked as added, what it costs and whether it is still highlighted. Accounts that are alone get
 * empty lists. Sending first looks up the receiver through world.relations.
 */
import { notDone, ok } from "../answers/results";
import { type Methods, method } from "../api/method";
import { refuse } from "../api/refusal";
import { gifts } from "../catalogue/gifts";
import { type StickerPack, stickerPacks } from "../catalogue/stickers";
import type * as Records from "../records";
import type { Account } from "../world/members";
import { productIds } from "../world/Shop";
import type { World } from "../world/World";

const HIGHLIGHTED_PACKS = 2;

function packRecord(world: World, me: Account, pack: StickerPack): Records.StickerPack {
  const { id, title, subtitle, description, access, stickers } = pack;
  const added = world.presents.hasPack(me, pack);
  // The addresses keep the order of the stickers, because the list below pairs the two by index.
  // The first one is also the thumbnail, and a pack without stickers has an empty one.
  const urls = stickers.map(({ picture }) => world.pictures.url(picture));
  return {
    stickerPackId: id,
    firstName: title,
    name: subtitle,
    descriptionText: description,
    thumbImage: urls[0] ?? "",
    added,
    // A pack that the member has costs nothing.
    price: access === "credits" && !added ? world.shop.price(productIds.stickers) : 0,
    isPremium: access === "premium",
    rule: access === "premium" ? "chat.stickers" : "",
    productId: productIds.stickers,
    stickers: stickers.map((sticker, index) => ({ stickerId: sticker.id, image: urls[index] })),
  };
}

/**
 * An unknown id ends the call with 400 before world.presents is asked, while a known pack that
 * can't be had in the way asked for is answered with notDone.
 */
const packWithId = (packId: number): StickerPack =>
  stickerPacks.find(({ id }) => id === packId) ?? refuse(400, "No such pack of stickers");

export const giftAndStickerMethods: Methods = {
  "gifts.getGifts": method({}, ({ world, me }): Records.Gift[] =>
    me.isAlone
      ? []
      : gifts.map(({ id, picture }) => ({ giftid: id, imageURL: world.pictures.url(picture) })),
  ),

  "gifts.sendGift": method(
    { recieverid: "number", giftid: "number", message: "text?" },
    ({ world, me, params }) => {
      const other = world.relations.reach(me, params.recieverid);
      // A gift without a message is given with an empty text.
      world.presents.give(me, other, params.giftid, params.message ?? "");
      return ok;
    },
  ),

  "stickers.getPacks": method({}, ({ world, me }) =>
    me.isAlone ? [] : stickerPacks.map((pack) => packRecord(world, me, pack)),
  ),

  "stickers.getHighlightedPacks": method({}, ({ world, me }) => {
    // Highlighted are the first two packs, in catalogue order, that the member lacks. With one
    // missing there is one, and with none missing the list is empty.
    const missing = stickerPacks.filter((pack) => !world.presents.hasPack(me, pack));
    return me.isAlone
      ? []
      : missing.slice(0, HIGHLIGHTED_PACKS).map((pack) => packRecord(world, me, pack));
  }),

  "stickers.sendSticker": method(
    { recieverid: "number", stickerid: "number" },
    ({ world, me, params }) => {
      const other = world.relations.reach(me, params.recieverid);
      world.presents.stick(me, other, params.stickerid);
      return ok;
    },
  ),

  "stickers.addPack": method({ packId: "number" }, ({ world, me, params }) =>
    world.presents.takePack(me, packWithId(params.packId))
      ? ok
      : notDone("This pack isn't free of charge."),
  ),

  "stickers.buyPack": method({ packId: "number" }, ({ world, me, params }) =>
    world.presents.buyPack(me, packWithId(params.packId))
      ? ok
      : notDone("This pack comes with Premium."),
  ),
};
