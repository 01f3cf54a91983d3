/*
 * Checks the rules for when a story's time runs by replaying short lists of events. The builders
 * `page`, `card` and `next` wrap setPause, setCardPause and turnTo into functions from one state
 * to the next, and `after` applies a list of them in order, starting from AWAY. Each row of the
 * table holds a name, the expected answer and such a list, often one that extends `running`. The
 * last test asks what the member may do with the card in some of the same states.
 */
import {
  AWAY,
  type CardPause,
  isInPlay,
  isTimeRunning,
  mayDrag,
  type PagePause,
  type Pauses,
  setCardPause,
  setPause,
  turnTo,
} from "./pauses";

/**
 * A step returns the next state and leaves the given one as it was, so lists like `running` can be
 * shared between cases.
 */
type Event = (pauses: Pauses) => Pauses;

const page =
  (pause: PagePause, isOn: boolean): Event =>
  (pauses) =>
    setPause(pauses, pause, isOn);
/**
 * "a" is the card that `seen` puts on top. An event for a key that isn't on top changes nothing.
 */
const card =
  (pause: CardPause, isOn: boolean, key = "a"): Event =>
  (pauses) =>
    setCardPause(pauses, key, pause, isOn);
/**
 * `held` replaces the pauses of the card before. The key null means that no card is left.
 */
const next =
  (key: string | null, ...held: CardPause[]): Event =>
  (pauses) =>
    turnTo(pauses, key, held);

/**
 * Card "a" comes up still loading, then the page is uncovered. That leaves no pause for the page,
 * and "loading" for the card.
 */
const seen = [next("a", "loading"), page("away", false)];
/**
 * Takes away the last pause, so time runs from here. A case that adds one pause to this list tests
 * that pause alone.
 */
const running = [...seen, card("loading", false)];
/**
 * Since AWAY is the start, a list that never switches "away" off can't make time run.
 */
const after = (events: readonly Event[]) => events.reduce((pauses, event) => event(pauses), AWAY);

describe("the time of the story on top", () => {
  // Pauses are kept side by side, so ending one doesn't end another. When a dialog comes during a
  // drag, the card holds "drag" and the page "question". The end of the drag removes only the
  // former, and time still rests. Likewise "morePhotos" outlasts a look and a drag. A visit ends
  // differently: switching "away" off removes "visit" too, so time goes on.
  test.each<[string, boolean, Event[]]>([
    ["runs once the photo is there", true, running],
    ["waits for the photo", false, seen],
    ["waits until the page is seen", false, [next("a")]],
    ["rests while the page is covered", false, [...running, page("away", true)]],
    [
      "goes on when the page is seen again",
      true,
      [...running, page("away", true), page("away", false)],
    ],
    ["rests behind a dialog", false, [...running, page("question", true)]],
    [
      "rests until a dialog that came during a drag is closed",
      false,
      [...running, card("drag", true), page("question", true), card("drag", false)],
    ],
    ["rests while a finger drags", false, [...running, card("drag", true)]],
    [
      "goes on after a dragged card has sprung back",
      true,
      [...running, card("drag", true), card("drag", false)],
    ],
    [
      "rests on the second photo, even after the member has held it and dragged the card",
      false,
      [
        ...[...running, card("morePhotos", true), card("look", true), card("look", false)],
        ...[card("drag", true), card("drag", false)],
      ],
    ],
    ["rests while the member types", false, [...running, card("typing", true)]],
    [
      "rests until a message is sent, though the keyboard has gone",
      false,
      [...running, card("typing", true), page("sending", true), card("typing", false)],
    ],
    ["doesn't run for a smart match", false, [next("a", "smartMatch"), page("away", false)]],
    ["rests after a visit to the profile was refused", false, [...running, card("visit", true)]],
    [
      "goes on after a visit to the profile",
      true,
      [...running, card("visit", true), page("away", true), page("away", false)],
    ],
    [
      "runs on the next card, whatever held the last one",
      true,
      [
        ...[...running, card("drag", true), card("morePhotos", true), card("comment", true)],
        ...[next("b", "loading"), card("loading", false, "b")],
      ],
    ],
    [
      "isn't stopped by a card that has left",
      true,
      [...running, next("b"), card("look", true), card("typing", true)],
    ],
    [
      "rests on the next card, too, if a hint covers the page",
      false,
      [...running, page("hint", true), next("b")],
    ],
    ["doesn't run when there are no more cards", false, [...running, next(null)]],
  ])("%s", (_name, isRunning, events) => {
    expect(isTimeRunning(after(events))).toBe(isRunning);
  });
});

test("a card can be used while nothing lies over the page, and can't be dragged while the member types", () => {
  // `seen` still holds "loading", so a card can be used and dragged before its photo is there.
  expect([isInPlay(after(seen)), mayDrag(after(seen))]).toEqual([true, true]);
  expect(isInPlay(after([...running, page("question", true)]))).toBe(false);
  expect(isInPlay(after([...running, page("away", true)]))).toBe(false);
  // Typing is a pause of the card. It forbids dragging but leaves isInPlay true, which looks at
  // the page alone.
  expect(mayDrag(after([...running, card("typing", true)]))).toBe(false);
  // "superLike" belongs to the page, yet it too stops only the dragging.
  expect(mayDrag(after([...running, page("superLike", true)]))).toBe(false);
});
