import { type SearchCard, SearchCardType } from "../../model/searches";
import { textScale } from "../../platform/textScale";
import { heightOfPromo } from "./cards/promos/promoMeasures";

/** Around each card; between two cards it counts twice. */
export const CARD_MARGIN = 4;
const GAP = 2 * CARD_MARGIN;
const MOST_COLUMNS = 2;
/** The width that a column should have, with letters of the usual size. */
const COLUMN_WIDTH = 176;

export interface GridSize {
  readonly columns: number;
  /** Of a square card. */
  readonly side: number;
  /** Of a card that has a row of its own. */
  readonly width: number;
}

/** Finds the number of columns, and the sizes with which cards fill the window. */
export function fitGrid(window: number): GridSize {
  const fitting = Math.round((window - GAP) / (COLUMN_WIDTH * textScale()));
  const columns = Math.max(1, Math.min(MOST_COLUMNS, fitting));
  return { columns, side: (window - (columns + 1) * GAP) / columns, width: window - 2 * GAP };
}

/**
 * The height of a promotion's card; null for all other cards, and for promotions that this app
 * doesn't know.
 */
function promoHeightOf({ promos }: SearchCard, width: number): number | null {
  const [promo] = promos ?? [];
  return promo ? heightOfPromo(promo, width) : null;
}

/** The size and the margin of a card. */
export const styleOf = (card: SearchCard, { side, width }: GridSize) => {
  const height = promoHeightOf(card, width);
  return height
    ? { width, height, margin: CARD_MARGIN }
    : { width: side, height: side, margin: CARD_MARGIN };
};

/** One row of the grid. */
interface CardRow {
  readonly rows: readonly SearchCard[];
  /** With the margins. */
  readonly height: number;
}

/**
 * Puts the cards into rows. A promotion has a row of its own. The other cards close up around it,
 * so that only the last row may have a gap: a card that came just before a promotion may stand
 * below it.
 */
export function packRows(cards: readonly SearchCard[], size: GridSize): CardRow[] {
  const { columns, side, width } = size;
  const packed: CardRow[] = [];
  let open: SearchCard[] = [];
  const close = () => {
    packed.push({ rows: open, height: side + GAP });
    open = [];
  };
  for (const card of cards) {
    if (card.type === SearchCardType.PROMO || card.type === SearchCardType.PROMO_BIG) {
      const height = promoHeightOf(card, width);
      if (height) {
        packed.push({ rows: [card], height: height + GAP });
      }
    } else if (open.push(card) === columns) {
      close();
    }
  }
  if (open.length > 0) {
    close();
  }
  return packed;
}
