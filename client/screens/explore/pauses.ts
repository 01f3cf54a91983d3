/** Why time stands still, whatever card is on top. */
export type PagePause =
  /** Another page or app is in front. */
  | "away"
  /** Without a connection, people would pass without a photo. */
  | "offline"
  /** A dialog, a picker or a notice above the page waits for an answer. */
  | "question"
  /** The cards have given way to an error. */
  | "failure"
  /** The tutorial or a tip lies over the cards. */
  | "hint"
  /** One of the drawn cards is an advert: the people before it wait for the member, too. */
  | "advert"
  | "superLike"
  | "sending"
  /** The member uses a keyboard or a screen reader. */
  | "ownPace";

/** Why time stands still for one card. All of these end with the card. */
export type CardPause =
  /** Until the photo is there, or can't be had. */
  | "loading"
  /** A smart match waits for its answer. */
  | "smartMatch"
  /** A live stream goes on for as long as the member likes. */
  | "stream"
  /** A finger has only just landed, and may be about to throw the card. */
  | "touch"
  /** A finger drags the card. */
  | "drag"
  /** A finger rests on the photo, to see it alone. */
  | "look"
  /** The member looks at more than the first photo. */
  | "morePhotos"
  | "typing"
  /** Words that the member hasn't sent would go with the card. */
  | "draft"
  /** The member wants to see the profile. If they aren't let in, they go on looking at the card. */
  | "visit"
  /** The member has written, and the card is about to leave. */
  | "comment";

/** Why the time of the story on top stands still. It runs as soon as there is no reason left. */
export interface Pauses {
  readonly page: readonly PagePause[];
  /** The key of the card on top, to which the pauses in `card` belong. */
  readonly key: string | null;
  readonly card: readonly CardPause[];
}

export const AWAY: Pauses = { page: ["away"], key: null, card: [] };

function withIf<Pause>(pauses: readonly Pause[], pause: Pause, isOn: boolean): readonly Pause[] {
  if (pauses.includes(pause) === isOn) {
    return pauses;
  }
  return isOn ? [...pauses, pause] : pauses.filter((each) => each !== pause);
}

export function setPause(pauses: Pauses, pause: PagePause, isOn: boolean): Pauses {
  const page = withIf(pauses.page, pause, isOn);
  // Whoever comes back to the page has seen the profile, or has forgotten about it.
  const card = pause === "away" && !isOn ? withIf(pauses.card, "visit", false) : pauses.card;
  return page === pauses.page && card === pauses.card ? pauses : { ...pauses, page, card };
}

/** Does nothing for a card that is no longer on top, or not yet. */
export function setCardPause(pauses: Pauses, key: string, pause: CardPause, isOn: boolean): Pauses {
  const card = withIf(pauses.card, pause, isOn);
  return key !== pauses.key || card === pauses.card ? pauses : { ...pauses, card };
}

/** Another card is on top, with what holds its time from the start. */
export function turnTo(pauses: Pauses, key: string | null, card: readonly CardPause[]): Pauses {
  return key === pauses.key ? pauses : { ...pauses, key, card };
}

export const isTimeRunning = ({ page, key, card }: Pauses): boolean =>
  key !== null && page.length === 0 && card.length === 0;

/** Whether a finger is on the card, or somebody types there. */
export const hasBusyHands = ({ card }: Pauses): boolean =>
  (["drag", "look", "typing"] as const).some((each) => card.includes(each));

/** Whether the member is doing something to that card, which must not go meanwhile. */
export const isInHand = (pauses: Pauses, key: string): boolean =>
  pauses.key === key && (hasBusyHands(pauses) || pauses.card.includes("draft"));

/** Whether the member can do something with the card on top. */
export const isInPlay = ({ page }: Pauses): boolean =>
  !page.some((pause) => pause === "away" || pause === "question" || pause === "failure");

/** A card under which somebody types, or whose vote is on its way, stays where it is. */
export const mayDrag = ({ page, card }: Pauses): boolean =>
  !card.includes("typing") && !page.includes("superLike");
