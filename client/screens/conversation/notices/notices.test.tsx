/*
 * Tests the time left for a match and renders the match, invitation and contact wall screens with
 * real translations. The clock is frozen at NOW, so expiry dates can be written as offsets from
 * it. Small builders fill in model objects, and the checks look at the texts and buttons a member
 * would see.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import {
  ConversationContactWall,
  ConversationIcebreaker,
  ConversationMessage,
} from "../../../model/conversations";
import { Settings } from "../../../model/memberSettings";
import { Person, PersonDetail } from "../../../model/members";
import { ContactWallScreen } from "./ContactWallScreen";
import { MatchScreen } from "./MatchScreen";
import { matchTime } from "./matchTime";
import { PushToChatScreen } from "./PushToChatScreen";

const NOW = 1_700_000_000;
const DAY_S = 86_400;

beforeAll(() => TranslationHelper.start());
// The fake clock counts in milliseconds, while the dates in the models are in seconds.
beforeEach(() => jest.useFakeTimers({ now: NOW * 1000 }));

/**
 * The tag in the name shows whether a screen treats names as plain text: it has to appear
 * literally in every expected text that names him.
 */
const tom = (fields?: Partial<Person>) =>
  Object.assign(new Person(), { userid: 7, firstName: "<b>Tom", gender: "MALE", ...fields });
const about = { toUser: tom(), onPressAvatar: jest.fn(), user: null };
/**
 * Children can be one string or an array of pieces; both are joined into one string.
 */
const textOf = ({ props }: { props: { children?: unknown } }) => [props.children].flat().join("");
/**
 * The avatar is the first button on the screen, so it is dropped. The others are returned by their
 * first text, in the order they are drawn.
 */
const buttons = () =>
  screen
    .getAllByRole("button")
    .slice(1)
    .map((button) => button.findAllByType("Text" as never).map(textOf)[0]);

// Days are rounded up, so one second more than a day already counts as 2. Progress is held between
// 0.05 and 1: with 8 days left, 1 - 8 / 7 is negative and becomes 0.05, and a day after the end it
// stays at 1.
test.each([
  [-DAY_S, 0, 1],
  [0, 0, 1],
  [1, 1, 1 - 1 / (7 * DAY_S)],
  [DAY_S, 1, 6 / 7],
  [DAY_S + 1, 2, 1 - (DAY_S + 1) / (7 * DAY_S)],
  [8 * DAY_S, 8, 0.05],
])(
  "a match that ends in %i seconds tells its days, and shows how much time is left",
  (seconds, daysLeft, progress) => {
    const { progress: shown, ...days } = matchTime(NOW + seconds);
    expect(days).toEqual({ daysLeft });
    expect(shown).toBeCloseTo(progress, 6);
  },
);

test("a match says when it is thanks to a super-like", () => {
  const details = Object.assign(new PersonDetail(), { relation: ["othersuperlike"] });
  const draw = (fields: Partial<Person>) => (
    <MatchScreen {...about} toUser={tom({ expiresdate: NOW + 1, ...fields })} />
  );
  render(draw({}));
  screen.getByText("You match with <b>Tom");
  // Each source of a super-like is tried alone, so none of them can hide that another has stopped
  // working.
  for (const fields of [{ details }, { isSuperLike: true }, { hasSuperLikedMe: true }]) {
    screen.rerender(draw(fields));
    screen.getByText("You match with <b>Tom thanks to Super Like");
  }
});

test("an invitation to chat suggests to write when the server has no idea to offer", () => {
  // A header without a subheader is not enough, so the screen has to fall back to its own
  // suggestion.
  const icebreaker = Object.assign(new ConversationIcebreaker(), { header: "Hi", subheader: "" });
  render(
    <PushToChatScreen
      {...about}
      pushToChat
      icebreaker={icebreaker}
      onPressNotInterested={jest.fn()}
    />,
  );
  screen.getByText("<b>Tom feels like chatting");
  screen.getByText(/to ignore <b>Tom\.$/);
  icebreaker.subheader = "You both <b>sail</b>";
  screen.rerender(
    <PushToChatScreen
      {...about}
      pushToChat={false}
      icebreaker={icebreaker.clone()}
      onPressNotInterested={jest.fn()}
    />,
  );
  // The b tags are gone from the text, which shows that the icebreaker is processed as markup.
  screen.getByText("You both sail");
  expect(screen.queryByText(/to ignore/)).toBeNull();
});

describe("the contact wall", () => {
  // The entity, the smiley and the outer spaces tell the two layouts apart: both decode and trim,
  // but only the balloon turns the smiley into an emoji.
  const notice = (notificationType: number) =>
    Object.assign(new ConversationMessage(), {
      notificationType,
      message: " I&apos;m here :) ",
      date: String(NOW - 120),
    });
  const written = {
    type: "MESSAGE",
    messagesCombined: " Tom &amp; Ann :)\n",
    lastMessageTime: "9",
  };

  const no = (notInterestedMessage: string) => ({ notInterestedMessage });

  const draw = (wall: Partial<ConversationContactWall>, settings: Partial<Settings> = {}) => {
    const choices = {
      onPressReply: jest.fn(async () => {}),
      onPressNotInterested: jest.fn(async () => {}),
      onPressIgnore: jest.fn(async () => {}),
    };
    render(
      <ContactWallScreen
        {...about}
        {...choices}
        settings={Object.assign(new Settings(), settings)}
        wall={Object.assign(new ConversationContactWall(), wall)}
      />,
    );
    return choices;
  };

  // The refusal appears only for plain words with a prepared text. The super-like keeps type
  // MESSAGE and has such a text too, yet must not offer it, because the card is chosen first.
  test.each([
    ["words", written, {}, "Tom & Ann 😊", ["REPLY", "IGNORE"]],
    ["words, and no answer", written, no(""), "Tom & Ann 😊", ["REPLY", "IGNORE"]],
    ["words", written, no("No"), "Tom & Ann 😊", ["REPLY", "NOT INTERESTED", "IGNORE"]],
    [
      "a notice",
      { type: "NOTIFICATION", notification: notice(1) },
      no("No"),
      "I'm here 😊",
      ["REPLY", "IGNORE"],
    ],
    [
      "a super-like",
      { ...written, notification: notice(65) },
      no("No"),
      "I'm here :)",
      ["REPLY", "IGNORE"],
    ],
  ])("shows the text and the right buttons: %s", (_name, wall, settings, text, expected) => {
    draw(wall, settings);
    screen.getByText(text);
    expect(buttons()).toEqual(expected);
  });

  test("takes one choice at a time", async () => {
    const choices = draw(written, { notInterestedEnabled: false, notInterestedMessage: "No" });
    let finish = () => {};
    // The promise stays pending until finish is called, which holds the screen in its busy state
    // for the presses that follow.
    choices.onPressNotInterested.mockImplementation(() => new Promise((done) => (finish = done)));
    const press = (name: string) => act(async () => fireEvent.press(screen.getByText(name)));
    await press("NOT INTERESTED");
    for (const name of ["NOT INTERESTED", "REPLY", "IGNORE"]) {
      await press(name);
    }
    // One call in total: the second press on the same button had no effect either.
    expect(choices.onPressNotInterested.mock.calls).toEqual([[false, "No"]]);
    expect(choices.onPressReply).not.toHaveBeenCalled();
    expect(choices.onPressIgnore).not.toHaveBeenCalled();
    await act(async () => finish());
    // Once the first choice has ended, the buttons must work again.
    await press("IGNORE");
    expect(choices.onPressIgnore).toHaveBeenCalledTimes(1);
  });
});
