import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import type { StickerPack } from "../../../model/giftsAndStickers";

/** How the member gets a pack: it is theirs, or comes with premium, for credits, or for nothing. */
type PackAccess = "added" | "premium" | "credits" | "free";

export function accessTo({ added, isPremium, rule, price }: StickerPack): PackAccess {
  if (added) {
    return "added";
  }
  // A premium pack is open to everybody only when its rule is known to be empty.
  if (isPremium && rule !== "") {
    return "premium";
  }
  return (price ?? 0) > 0 ? "credits" : "free";
}

/** What the button of a pack says, with the price. */
export function packOffer(pack: StickerPack): string {
  const { get } = Translation;
  switch (accessTo(pack)) {
    case "added":
      return get("stickerstore.pack_already_owned_button");
    case "premium":
      return get("stickerstore.premium_members_only_button");
    case "credits":
      return ViewHelper.strtoupper(get("stickerstore.credits_button", { creditCount: pack.price }));
    case "free":
      return get("stickerstore.download_stickerpack");
  }
}

/** Packs that the member has, or may use without paying. */
export const getMyPacks = (packs: readonly StickerPack[], isPremiumMember: boolean) =>
  packs.filter(({ isPremium, added, price }) =>
    isPremium ? isPremiumMember && added : price === 0,
  );
