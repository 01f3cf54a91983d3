import { Utils } from "../../core/Utils";
import type { XSell } from "../../model/crossSells";
import type { Story } from "../../model/stories";
import type { SwipeDirection } from "./findRelease";

/**
 * Cards that are drawn at a time. More would load pictures that the member may never get to see.
 */
const CARDS_TO_RENDER = 3;
const SWIPE_LEFT_XSELL_THRESHOLD = 3;
/** With so few stories waiting, more are asked for. */
const FEW = 5;

/**
 * A story on the stack. If the story comes back, it gets a new card: the old one stays off the
 * screen.
 */
export interface StackCard {
  readonly key: string;
  readonly story: Story;
  /** The card is on its way off the screen, and the next one is on top already. */
  readonly isLeaving: boolean;
  /** Its like or comment got lost: once this card has left, the story joins the stack again. */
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

/**
 * Whether there is a card for the advert. Adverts leave by their own buttons only, so that one
 * without a card would stay on the stack for good.
 */
const isAdvert = ({ xSell, ornuXsell }: Story): boolean =>
  xSell !== null &&
  (isConsentCard(xSell) ||
    ornuXsell !== null ||
    Utils.toXSellEnum(xSell.xSellPartner) !== "DESTINATION_NONE");

/** The card that the member looks at. */
export const topOf = ({ cards }: StoryStack): StackCard | null =>
  cards?.find(({ isLeaving }) => !isLeaving) ?? null;

/**
 * The cards to draw: the first few, and all that are leaving. A leaving card that isn't drawn would
 * never tell that it has left.
 */
export const drawnOf = ({ cards }: StoryStack): readonly StackCard[] =>
  cards?.filter(({ isLeaving }, index) => isLeaving || index < CARDS_TO_RENDER) ?? [];

/** The ids of all members on the stack, those who are leaving and those who wait included. */
export const idsOf = ({ cards, waiting }: StoryStack): number[] =>
  [...(cards ?? []).map(({ story }) => story), ...waiting].flatMap(({ userId }) => userId ?? []);

export const needsMore = ({ waiting }: StoryStack): boolean => waiting.length <= FEW;

/** Whether the story resets the count of skips when it is drawn, as adverts for Qel and Yvra do. */
function startsCount({ xSell }: Story): boolean {
  const partner = Utils.toXSellEnum(xSell?.xSellPartner);
  return !isConsentCard(xSell) && (partner === "DESTINATION_QEL" || partner === "DESTINATION_YVRA");
}

/** Puts stories at the end, or on top, though still below the cards that are leaving. */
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

/** Moves waiting stories onto the stack until there are as many cards as are drawn. */
function fill(stack: StoryStack): StoryStack {
  const staying = stack.cards?.filter(({ isLeaving }) => !isLeaving) ?? [];
  const missing = Math.max(0, CARDS_TO_RENDER - staying.length);
  const { waiting } = stack;
  return put({ ...stack, waiting: waiting.slice(missing) }, waiting.slice(0, missing), "end");
}

/**
 * Adds the stories that the server has dealt. Smart matches and live streams join only if a link
 * has asked for them: `wanted` is the identifier in the link.
 */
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
  // The story of a link takes the place of all others that show the same member.
  const stays = (story: Story) => !asked.some(({ userId }) => userId === story.userId);
  const next = {
    ...stack,
    cards: (stack.cards ?? []).filter(({ story, isLeaving }) => isLeaving || stays(story)),
    waiting: [...stack.waiting, ...people].filter(stays),
    adverts: dealt.filter(isAdvert).reverse(),
  };
  return put(fill(next), asked, "top");
}

/** Counts a swipe, also one after which the card springs back. */
export function countSwipe(stack: StoryStack, direction: SwipeDirection): StoryStack {
  return { ...stack, leftSwipes: direction === "left" ? stack.leftSwipes + 1 : 0 };
}

/** Lets a card begin to leave. If adverts are due, they lie below it from now on. */
export function throwOut(stack: StoryStack, key: string, direction: SwipeDirection): StoryStack {
  const cards = stack.cards?.map((card) =>
    card.key === key ? { ...card, isLeaving: true } : card,
  );
  const card = cards?.find((each) => each.key === key);
  if (!cards || !card) {
    return stack;
  }
  if (isXSell(card.story)) {
    // Whoever has answered an advert sees no other until they have skipped people again.
    return { ...stack, cards, adverts: [], leftSwipes: 0 };
  }
  const next = countSwipe({ ...stack, cards }, direction);
  const isDue =
    isConsentCard(next.adverts[0]?.xSell) || next.leftSwipes >= SWIPE_LEFT_XSELL_THRESHOLD;
  // `adverts` is emptied: a quick finger can throw the next card before they are drawn, and would
  // bring them twice.
  return isDue ? put({ ...next, adverts: [] }, next.adverts, "top") : next;
}

/** Takes away a card that has left the screen. */
export function remove(stack: StoryStack, key: string): StoryStack {
  const gone = stack.cards?.find((card) => card.key === key);
  if (!stack.cards || !gone) {
    return stack;
  }
  const next = fill({ ...stack, cards: stack.cards.filter((card) => card !== gone) });
  return gone.comesBack ? put(next, [gone.story], "end") : next;
}

/** Removes a member who was decided on elsewhere, unless their card is on top. */
export function leaveOut(stack: StoryStack, userId: number): StoryStack {
  const stays = (story: Story) => story.userId !== userId;
  const waiting = stack.waiting.filter(stays);
  const cards = stack.cards?.filter(({ isLeaving, story }) => isLeaving || stays(story)) ?? null;
  return cards ? fill({ ...stack, waiting, cards }) : { ...stack, waiting };
}

/** Lets the story of a lost like or comment come again, once its card has left. */
export function bringBack(stack: StoryStack, { key, story }: StackCard): StoryStack {
  if (stack.cards?.some((card) => card.story.userId === story.userId && !card.isLeaving)) {
    // They are back already: both the like and a comment got lost.
    return stack;
  }
  const isStillThere = stack.cards?.some((card) => card.key === key);
  if (!stack.cards || !isStillThere) {
    return put(stack, [story], "end");
  }
  const cards = stack.cards.map((card) => (card.key === key ? { ...card, comesBack: true } : card));
  return { ...stack, cards };
}

/** Removes all stories that fit the old search filter. */
export function clear(stack: StoryStack): StoryStack {
  return { ...stack, cards: null, waiting: [] };
}
