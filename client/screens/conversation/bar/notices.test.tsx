/*
 * Checks the time format, the choice of the explaining text, and the bar for a held message as its
 * clock runs. The bar is rendered under fake timers, so each step moves the time by hand and then
 * reads the text on the screen.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { EventHandler } from "../../../core/EventHandler";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { ConversationDelayedMessage } from "../../../model/conversations";
import { Person } from "../../../model/members";
import { ServerClock } from "../../../model/ServerClock";
import { ConversationBarPending, pendingText } from "./ConversationBarPending";
import { formatTimeLeft } from "./formatTimeLeft";

/**
 * In seconds, as the held message has its time; the fake clock needs it times 1000.
 */
const NOW = 1_700_000_000;

beforeAll(() => TranslationHelper.start());

const tom = (fields?: Partial<Person>) =>
  Object.assign(new Person(), { firstName: "<b>Tom", gender: "MALE", ...fields });
/**
 * Due 61 seconds after NOW, which the bar first shows as 01:01.
 */
const held = (fields?: Partial<ConversationDelayedMessage>) =>
  Object.assign(new ConversationDelayedMessage(), { time: String(NOW + 61), ...fields });

test("the time that is left is written as short as possible", () => {
  // Covers both sides of the hour, a time already over, which gives 00, and a fraction, which is
  // dropped. 90,000 seconds stay 25 hours, as there are no days.
  const times = [-5, 0, 9, 59, 61.5, 3599, 3600, 36_249, 90_000];
  expect(times.map(formatTimeLeft).join(" ")).toBe(
    "00 00 09 59 01:01 59:59 1:00:00 10:04:09 25:00:00",
  );
});

// An earlier like matters only where a like doesn't unlock: the second case has one and still gets
// the text for unlocking.
test.each([
  [{}, {}, "unlockWithLike_first"],
  [{ unlockWithLike: true, isReply: true }, { islike: true }, "unlockWithLike_replay"],
  [
    { unlockWithLike: false, isReply: true },
    { islike: true },
    "noUnlockWithLike_alreadyLike_replay",
  ],
  [{ unlockWithLike: false }, { islike: true }, "noUnlockWithLike_alreadyLike_first"],
  [{ unlockWithLike: false, isReply: true }, {}, "noUnlockWithLike_noLike_replay"],
  [{ unlockWithLike: false }, {}, "noUnlockWithLike_noLike_first"],
])(
  "a message that is held back with %p, to the person %p, is explained by %s",
  (message, person, key) => {
    expect(pendingText(held(message), tom(person))).toBe(`messages.dms_description_${key}`);
  },
);

test("the bar counts down, tells once that the time is over, and a refused like can be tried again", async () => {
  jest.useFakeTimers({ now: NOW * 1000 });
  // Ties the server's time to the fake clock, so that advancing the timers also moves the
  // countdown.
  jest.spyOn(ServerClock, "now").mockImplementation(() => Date.now());
  // Fails once and succeeds from then on, for the two presses below.
  const like = jest.fn(async () => true).mockRejectedValueOnce(new Error("No line"));
  jest.spyOn(console, "error").mockImplementation(() => {});
  const toasts = jest.fn();
  const end = EventHandler.addListener("POPUP_SHOW", toasts);
  const onUnlocked = jest.fn(async () => {});
  const onExpired = jest.fn();
  render(
    <ConversationBarPending
      person={tom()}
      delayedData={held({ unlockWithLike: true })}
      like={like}
      onUnlocked={onUnlocked}
      onExpired={onExpired}
    />,
  );
  // Tags in a name are shown, not followed.
  screen.getByText(/sent in 01:01.* <b>Tom /);
  // 61 less 2 leaves 59, where the minutes drop out.
  await act(() => jest.advanceTimersByTimeAsync(2000));
  screen.getByText(/sent in 59/);

  const press = async () => {
    await act(async () => fireEvent.press(screen.getByRole("button", { name: "LIKE HIM" })));
  };
  await press();
  expect(onUnlocked).not.toHaveBeenCalled();
  await press();
  // The one message comes from the refused like; the second press adds none.
  expect(toasts).toHaveBeenCalledTimes(1);
  end();
  expect(onUnlocked).toHaveBeenCalledTimes(1);

  expect(onExpired).not.toHaveBeenCalled();
  // Goes well past the 59 seconds left, to show that the text stops at 00 and the end is told
  // once, not at each tick.
  await act(() => jest.advanceTimersByTimeAsync(70_000));
  screen.getByText(/sent in 00/);
  expect(onExpired).toHaveBeenCalledTimes(1);
});
