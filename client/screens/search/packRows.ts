import { type SearchCard, SearchCardType } from "../../model/searches";
import { textScale } from "../../platform/textScale";
import { heightOfPromo } from "./cards/promos/promoMeasures";

/** Around each card; between two cards it counts twice. */
export const CARD_MARGIN = 4;
const GAP = 2 * CARD_MARGIN;
const MOST_COLUMNS = 2;
/** The width for which a further column is worth it, with letters of the usual size. */
const COLUMN_WIDTH = 176;

export interface GridSize {
  readonly columns: number;
  /** Of a square card. */
  readonly side: number;
  /** Of a card that has a row of its own. */
  readonly width: number;
}

/** Full rows fill the window, however wide it is. */
export function fitGrid(window: number): GridSize {
  const fitting = Math.round((window - GAP) / (COLUMN_WIDTH * textScale()));
  const columns = Math.max(1, Math.min(MOST_COLUMNS, fitting));
  return { columns, side: (window - (columns + 1) * GAP) / columns, width: window - 2 * GAP };
}

/** Null for cards that share their row, and for promotions of which nothing is known. */
function promoHeightOf({ promos }: SearchCard, width: number): number | null {
  const [promo] = promos ?? [];
  return promo ? heightOfPromo(promo, width) : null;
}

/** How a card fits the grid. */
export const styleOf = (card: SearchCard, { side, width }: GridSize) => {
  const height = promoHeightOf(card, width);
  return height
    ? { width, height, margin: CARD_MARGIN }
    : { width: side, height: side, margin: CARD_MARGIN };
};

/** Cards beside each other. */
interface CardRow {
  readonly rows: readonly SearchCard[];
  /** With the margins. */
  readonly height: number;
}

/**
 * A promotion has a row of its own. The cards around it close up, so that only the last row may have a
 * gap: who came just before a promotion may stand below it.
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
