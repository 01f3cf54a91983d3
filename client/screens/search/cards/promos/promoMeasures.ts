import type { Promo } from "../../../../model/promos";
import { textScale } from "../../../../platform/textScale";
import { titleOfPromo } from "./promoTexts";

// The grid has to know how high each row is before it draws it.

export const PADDING = 16;
export const PICTURE = 48;
export const FACES = 64;
export const BUTTON = 36;
export const GAP = 12;
export const TITLE = { fontSize: 14, lineHeight: 19 };
export const STICKER_TITLE = { fontSize: 16, lineHeight: 21 };

/**
 * The width of a letter, in multiples of its height. It is rather too large: a line too many only
 * leaves some room.
 */
const LETTER_WIDTH = 0.54;
/** Chinese, Japanese and Korean signs, which are as wide as high. */
const WIDE = /[\u1100-\u11ff\u2e80-\ud7ff\uf900-\ufaff\uff00-\uff60]/g;
const TAGS = /<[^>]*>/g;

/** Estimates how high a text will be with the member's own text size. */
function heightOfText(text: string, { fontSize, lineHeight }: typeof TITLE, width: number) {
  const scale = textScale();
  const plain = text.replace(TAGS, "");
  const wide = plain.match(WIDE)?.length ?? 0;
  const length = (LETTER_WIDTH * (plain.length - wide) + wide) * fontSize * scale;
  return Math.ceil(length / width) * lineHeight * scale;
}

/**
 * The width that is taken beside the title, the height above and below it, and the least height of
 * the card.
 */
interface Layout {
  readonly beside: number;
  readonly around: number;
  readonly least: number;
  readonly title?: typeof TITLE;
}

const withPicture: Layout = {
  beside: PICTURE + 3 * PADDING,
  around: PADDING + BUTTON + GAP,
  least: 116,
};
const withFaces: Layout = {
  beside: FACES + 3 * PADDING,
  around: 2 * PADDING + GAP + BUTTON,
  least: 2 * PADDING + FACES + GAP + BUTTON,
};

const layouts = new Map<string | null, Layout>([
  ["new_users", withFaces],
  ["popular_users", withFaces],
  [
    "new_users_v2",
    { beside: FACES + 3 * PADDING, around: 2 * PADDING, least: 2 * PADDING + FACES },
  ],
  ["stickers", { beside: 70, around: 174, least: 195, title: STICKER_TITLE }],
]);

/**
 * The height of a promotion's card of this width; null for a promotion that this app doesn't know.
 */
export function heightOfPromo(promo: Promo, width: number): number | null {
  const text = titleOfPromo(promo);
  if (text === null) {
    return null;
  }
  const { beside, around, least, title = TITLE } = layouts.get(promo.template) ?? withPicture;
  return Math.max(least, Math.ceil(around + heightOfText(text, title, width - beside)));
}
