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

type Event = (pauses: Pauses) => Pauses;

const page =
  (pause: PagePause, isOn: boolean): Event =>
  (pauses) =>
    setPause(pauses, pause, isOn);
const card =
  (pause: CardPause, isOn: boolean, key = "a"): Event =>
  (pauses) =>
    setCardPause(pauses, key, pause, isOn);
const next =
  (key: string | null, ...held: CardPause[]): Event =>
  (pauses) =>
    turnTo(pauses, key, held);

const seen = [next("a", "loading"), page("away", false)];
const running = [...seen, card("loading", false)];
const after = (events: readonly Event[]) => events.reduce((pauses, event) => event(pauses), AWAY);

describe("the time of the story on top", () => {
  test.each<[string, boolean, Event[]]>([
    ["runs once the photo is there", true, running],
    ["waits for the photo", false, seen],
    ["waits until the page is seen", false, [next("a")]],
    ["rests while the page is covered", false, [...running, page("away", true)]],
    ["goes on when it is seen again", true, [...running, page("away", true), page("away", false)]],
    ["rests behind a dialog", false, [...running, page("question", true)]],
    [
      "rests until the dialog has gone that came during a drag",
      false,
      [...running, card("drag", true), page("question", true), card("drag", false)],
    ],
    ["rests while a finger drags", false, [...running, card("drag", true)]],
    ["goes on after a spring back", true, [...running, card("drag", true), card("drag", false)]],
    [
      "rests on the second photo, also after a look and a spring back",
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
    ["rests after a refused visit", false, [...running, card("visit", true)]],
    [
      "goes on after a visit",
      true,
      [...running, card("visit", true), page("away", true), page("away", false)],
    ],
    [
      "forgets with the card all that held it",
      true,
      [
        ...[...running, card("drag", true), card("morePhotos", true), card("comment", true)],
        ...[next("b", "loading"), card("loading", false, "b")],
      ],
    ],
    [
      "hears nothing of the card that has left",
      true,
      [...running, next("b"), card("look", true), card("typing", true)],
    ],
    [
      "keeps for the next card what holds the page",
      false,
      [...running, page("hint", true), next("b")],
    ],
    ["has ended with the last card", false, [...running, next(null)]],
  ])("%s", (_name, isRunning, events) => {
    expect(isTimeRunning(after(events))).toBe(isRunning);
  });
});

test("a card is in play while nothing lies over the page, and stays put under who types", () => {
  expect([isInPlay(after(seen)), mayDrag(after(seen))]).toEqual([true, true]);
  expect(isInPlay(after([...running, page("question", true)]))).toBe(false);
  expect(isInPlay(after([...running, page("away", true)]))).toBe(false);
  expect(mayDrag(after([...running, card("typing", true)]))).toBe(false);
  expect(mayDrag(after([...running, page("superLike", true)]))).toBe(false);
});
