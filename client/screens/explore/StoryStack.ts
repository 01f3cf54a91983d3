import { Utils } from "../../core/Utils";
import type { XSell } from "../../model/crossSells";
import type { Story } from "../../model/stories";
import type { SwipeDirection } from "./findRelease";

/** Cards that are drawn. More would cost pictures that nobody may get to see. */
const CARDS_TO_RENDER = 3;
const SWIPE_LEFT_XSELL_THRESHOLD = 3;
/** With so few waiting, more are asked for. */
const FEW = 5;

/** A story on the stack. One that comes back is a new card: the old one stays off the screen. */
export interface StackCard {
  readonly key: string;
  readonly story: Story;
  /** On its way off the screen; the next one is on top already. */
  readonly isLeaving: boolean;
  /** The server has not taken the vote. */
  readonly comesBack: boolean;
}

export interface StoryStack {
  /** The first one is on top. Null until the first stories are there. */
  readonly cards: readonly StackCard[] | null;
  readonly waiting: readonly Story[];
  /** Offers of the sibling services, which come after a few people were skipped. */
  readonly adverts: readonly Story[];
  /** Swipes to the left in a row. */
  readonly leftSwipes: number;
  /** How many cards there have been. */
  readonly dealt: number;
}

export const NO_STACK: StoryStack = {
  cards: null,
  waiting: [],
  adverts: [],
  leftSwipes: 0,
  dealt: 0,
};

const isConsentCard = (xSell: XSell | null | undefined) => xSell?.womConsentCard === true;

/** An offer of a sibling service in place of a member. */
export const isXSell = ({ xSell, ornuXsell }: Story): boolean =>
  xSell !== null || ornuXsell !== null;

/** An advert leaves by its own buttons only: one without a card would stay on the stack for good. */
const isAdvert = ({ xSell, ornuXsell }: Story): boolean =>
  xSell !== null &&
  (isConsentCard(xSell) ||
    ornuXsell !== null ||
    Utils.toXSellEnum(xSell.xSellPartner) !== "DESTINATION_NONE");

/** The card that the member looks at. */
export const topOf = ({ cards }: StoryStack): StackCard | null =>
  cards?.find(({ isLeaving }) => !isLeaving) ?? null;

/**
 * The cards to draw: the first few, and all that are leaving. A phone tells that a card has left only while that
 * is drawn.
 */
export const drawnOf = ({ cards }: StoryStack): readonly StackCard[] =>
  cards?.filter(({ isLeaving }, index) => isLeaving || index < CARDS_TO_RENDER) ?? [];

export const needsMore = ({ waiting }: StoryStack): boolean => waiting.length <= FEW;

/** While one of these can be seen, nobody was skipped in a row. */
function startsCount({ xSell }: Story): boolean {
  const partner = Utils.toXSellEnum(xSell?.xSellPartner);
  return !isConsentCard(xSell) && (partner === "DESTINATION_QEL" || partner === "DESTINATION_YVRA");
}

/** Puts stories on top, though below the cards that are leaving, or at the end. */
function put(stack: StoryStack, stories: readonly Story[], place: "top" | "end"): StoryStack {
  const cards = stack.cards ?? [];
  const top = topOf(stack);
  const index = place === "top" && top ? cards.indexOf(top) : cards.length;
  const comers = stories.map((story, at) => ({
    key: `${story.identifier} ${stack.dealt + at}`,
    story,
    isLeaving: false,
    comesBack: false,
  }));
  const next = {
    ...stack,
    cards: [...cards.slice(0, index), ...comers, ...cards.slice(index)],
    dealt: stack.dealt + stories.length,
  };
  return drawnOf(next).some(({ story }) => startsCount(story)) ? { ...next, leftSwipes: 0 } : next;
}

/** Lets those who wait join until there are as many cards as are drawn. */
function fill(stack: StoryStack): StoryStack {
  const staying = stack.cards?.filter(({ isLeaving }) => !isLeaving) ?? [];
  const missing = Math.max(0, CARDS_TO_RENDER - staying.length);
  const { waiting } = stack;
  return put({ ...stack, waiting: waiting.slice(missing) }, waiting.slice(0, missing), "end");
}

/** Takes up what the server has dealt. Of smart matches and live streams, only the `wanted` one of a link. */
export function addStories(
  stack: StoryStack,
  dealt: readonly Story[],
  wanted: string | null,
): StoryStack {
  const people = dealt.filter(
    ({ xSell, ornuXsell, liveStream, virirEriva, photos }) =>
      !xSell && !liveStream && !virirEriva && (ornuXsell || photos?.length),
  );
  const asked = dealt.filter(
    ({ virirEriva, liveStream, identifier }) => (virirEriva || liveStream) && identifier === wanted,
  );
  // Whoever follows a link twice gets its story once.
  const cards = (stack.cards ?? []).filter(
    ({ story, isLeaving }) =>
      isLeaving || !asked.some(({ identifier }) => identifier === story.identifier),
  );
  const next = {
    ...stack,
    cards,
    waiting: [...stack.waiting, ...people],
    adverts: dealt.filter(isAdvert).reverse(),
  };
  return put(fill(next), asked, "top");
}

/** Counts a swipe, also one after which the card springs back. */
export function countSwipe(stack: StoryStack, direction: SwipeDirection): StoryStack {
  return { ...stack, leftSwipes: direction === "left" ? stack.leftSwipes + 1 : 0 };
}

/** The card begins to leave. Adverts that are due lie below it already. */
export function throwOut(stack: StoryStack, key: string, direction: SwipeDirection): StoryStack {
  const cards = stack.cards?.map((card) =>
    card.key === key ? { ...card, isLeaving: true } : card,
  );
  const card = cards?.find((each) => each.key === key);
  if (!cards || !card) {
    return stack;
  }
  if (isXSell(card.story)) {
    // Whoever has answered one sees no other until people were skipped again.
    return { ...stack, cards, adverts: [], leftSwipes: 0 };
  }
  const next = countSwipe({ ...stack, cards }, direction);
  const isDue =
    isConsentCard(next.adverts[0]?.xSell) || next.leftSwipes >= SWIPE_LEFT_XSELL_THRESHOLD;
  // Once: a quick finger throws the next card, too, before they are drawn above it.
  return isDue ? put({ ...next, adverts: [] }, next.adverts, "top") : next;
}

/** The card has left. */
export function remove(stack: StoryStack, key: string): StoryStack {
  const gone = stack.cards?.find((card) => card.key === key);
  if (!stack.cards || !gone) {
    return stack;
  }
  const next = fill({ ...stack, cards: stack.cards.filter((card) => card !== gone) });
  return gone.comesBack ? put(next, [gone.story], "end") : next;
}

/** For somebody below the card on top, whom the member needn't see any more. */
export function leaveOut(stack: StoryStack, userId: number): StoryStack {
  const stays = (story: Story) => story.userId !== userId;
  const waiting = stack.waiting.filter(stays);
  const cards = stack.cards?.filter(({ isLeaving, story }) => isLeaving || stays(story)) ?? null;
  return cards ? fill({ ...stack, waiting, cards }) : { ...stack, waiting };
}

/** For a vote or words that the server has not taken: once the card has left, its story comes again. */
export function bringBack(stack: StoryStack, { key, story }: StackCard): StoryStack {
  if (stack.cards?.some((card) => card.story === story && !card.isLeaving)) {
    // It came again for another reason.
    return stack;
  }
  const isStillThere = stack.cards?.some((card) => card.key === key);
  if (!stack.cards || !isStillThere) {
    return put(stack, [story], "end");
  }
  const cards = stack.cards.map((card) => (card.key === key ? { ...card, comesBack: true } : card));
  return { ...stack, cards };
}

/** Those whom the old filter has found go. */
export function clear(stack: StoryStack): StoryStack {
  return { ...stack, cards: null, waiting: [] };
}
