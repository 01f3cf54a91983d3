/**
 * Describes the sticker packs on offer. `pack` adds the stickers to the written facts, deriving
 * their ids and picture names from the pack's id and the name of its drawings.
 */
export interface StickerPack {
  id: number;
  title: string;
  subtitle: string;
  description: string;
  /** How a member gets it: from the start, by taking it, with credits, or with premium. */
  access: "own" | "free" | "credits" | "premium";
  stickers: { id: number; picture: string }[];
}

const STICKERS_PER_PACK = 8;

/**
 * Pack 3 with "cats" gets stickers 301 to 308, from `sticker-cats-1.png` to `sticker-cats-8.png`.
 * The factor 100 keeps the ids of different packs apart as long as a pack has no more than 99
 * stickers.
 */
const pack = (
  id: number,
  drawings: string,
  facts: Omit<StickerPack, "id" | "stickers">,
): StickerPack => ({
  id,
  ...facts,
  stickers: Array.from({ length: STICKERS_PER_PACK }, (_, index) => ({
    id: id * 100 + index + 1,
    picture: `sticker-${drawings}-${index + 1}.png`,
  })),
});

export const stickerPacks: StickerPack[] = [
  pack(1, "hello", {
    title: "Hello there",
    subtitle: "For good mornings and good news",
    description: "A wave, a hug, a little sun: eight ways to say something nice.",
    access: "own",
  }),
  pack(2, "food", {
    title: "Good taste",
    subtitle: "Dinner, but as a sticker",
    description: "Pizza or sushi? Settle the question before you book the table.",
    access: "free",
  }),
  pack(3, "cats", {
    title: "Cat days",
    subtitle: "Every mood has whiskers",
    description: "Happy, hungry or hopelessly in love: one cat, eight moods.",
    access: "credits",
  }),
  pack(4, "party", {
    title: "Golden hour",
    subtitle: "Comes with Premium",
    description: "Confetti, music and a dancing penguin for when the evening begins.",
    access: "premium",
  }),
];
