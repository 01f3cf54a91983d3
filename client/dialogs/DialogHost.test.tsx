/*
 * Drives a mounted `DialogHost` as a member would and checks which answer reaches the caller. A
 * test shows dialogs or popups through `show`, acts by press, back key, app event or passing time,
 * and then reads `answers`, where a name without an entry is a question still open. Time is faked
 * and moves only when a test advances it, so fades, automatic closing and the short spans in which
 * presses don't count can be met exactly. The back key is replaced by a list of listeners that
 * `pressBack` asks in turn.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { AccessibilityInfo, DeviceEventEmitter, Dimensions, StyleSheet, View } from "react-native";
import { EventHandler } from "../core/EventHandler";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { GenericDialogRequestType, type GenericDialogResponse } from "../model/dialogs";
import { DialogBuilder } from "./DialogBuilder";
import { DialogFactory } from "./DialogFactory";
import { DialogHost } from "./DialogHost";
import { liveCardWidth } from "./LiveDialogCard";
import { PopupFactory } from "./PopupFactory";
import { Surroundings } from "./Surroundings";

const FADE_MS = 250;
const STEP_MS = 25;

/** The newest is asked first. */
const mockBackKeys: (() => boolean)[] = [];
// Jest moves this call above the imports and lets its factory use an outer variable only if the
// name begins with "mock". The list is touched when a listener is added, not when the module is
// made, so it exists by then.
jest.mock("../platform/backKey", () => ({
  onBackKey: (listener: () => boolean) => {
    mockBackKeys.unshift(listener);
    return () => mockBackKeys.splice(mockBackKeys.indexOf(listener), 1);
  },
}));
/**
 * Stops at the first listener that returns true, so older ones aren't asked. The result is false
 * if nobody took the key, which on a phone would leave it to the system.
 */
const pressBack = () => mockBackKeys.some((listener) => listener());

beforeAll(() => TranslationHelper.start());

beforeEach(() => {
  // The timers must be faked before the host is rendered, or whatever it starts while mounting
  // would run on real time.
  jest.useFakeTimers();
  render(<DialogHost />);
});

afterEach(() => jest.useRealTimers());

/** Time passes in steps: what changes within a step is drawn only at its end. */
async function wait(milliseconds = FADE_MS) {
  // One jump over 750 ms would not do: a dialog that is drawn after another has faded out starts
  // its own fade only once it is drawn. With 25 ms steps, 750 ms become 30 renders. A time that is
  // no multiple of the step is rounded up.
  for (let passed = 0; passed < milliseconds; passed += STEP_MS) {
    await act(() => jest.advanceTimersByTimeAsync(STEP_MS));
  }
}

/** Shows a dialog or popup. The last answer stands in `answers` under the name given. */
let answers: { [name: string]: GenericDialogResponse | undefined } = {};
beforeEach(() => {
  answers = {};
});
async function show(name: string, question: { show(): Promise<GenericDialogResponse> }) {
  // The returned promise is that of the timers, not that of the answer, which would block the test
  // until somebody pressed. On return 250 ms have passed, and a question that could be shown at
  // once has had the time of one fade. Tests that count from the moment of showing must add these
  // 250 ms.
  await act(() => {
    question.show().then((answer) => {
      answers[name] = answer;
    });
    return jest.advanceTimersByTimeAsync(FADE_MS);
  });
}

const dialog = (title: string) =>
  new DialogBuilder()
    .setTitle(title)
    .addHighlightButton("ok", `${title}: yes`)
    .addCancelButton(null, `${title}: no`);

/**
 * `getByText` throws unless exactly one element has the text, so a press also checks that the
 * button is drawn.
 */
const press = (text: string) => fireEvent.press(screen.getByText(text));

test("answers with the key of the pressed button, once for a double tap", async () => {
  await show("first", dialog("First"));
  await show("second", dialog("Second"));
  press("Second: yes");
  press("Second: yes");
  await wait(3 * FADE_MS);
  // The comparison covers the whole object, so it also shows that the second tap did not fall
  // through to the first dialog, which is still open.
  expect(answers).toEqual({ second: expect.objectContaining({ action: "ok", input: null }) });
  press("First: no");
  await wait();
  expect(answers.first).toMatchObject({ action: null });
  expect(screen.toJSON()).toBeNull();
});

test("a tap meant for a dialog that goes doesn't answer the one that appears", async () => {
  await show("first", dialog("First"));
  await show("second", dialog("Second"));
  press("Second: yes");
  // Steps forward until the lower dialog is just drawn, since the press has to come at the
  // earliest moment at which it could hit.
  while (!screen.queryByText("First: yes")) {
    await wait(STEP_MS);
  }
  press("First: yes");
  await wait(3 * FADE_MS);
  expect(Object.keys(answers)).toEqual(["second"]);
});

test("a press beside a dialog closes it, but not the second half of the double tap that opened it", async () => {
  await show("dialog", dialog("Question"));
  const pressBeside = async () => {
    fireEvent(screen.UNSAFE_getByType(Surroundings).findByType(View), "responderRelease");
    await wait(2 * FADE_MS);
  };
  // A busy phone hands the press on late.
  jest.setSystemTime(Date.now() + 1000);
  await pressBeside();
  expect(answers).toEqual({});
  await pressBeside();
  expect(answers.dialog).toMatchObject({ action: null });
});

test("the second half of a double tap on what opens a dialog doesn't reach its buttons", async () => {
  await show("dialog", dialog("Buy"));
  // Climbs from the button's text to the root and looks for a view that claims the touch in the
  // capture phase. That phase runs from the outside in, so such a view gets the touch before the
  // button does. `fireEvent.press` would not show this, as it calls the handler without going
  // through that phase.
  const isTaken = () => {
    let view: typeof screen.root | null = screen.getByText("Buy: yes");
    while (view && !view.props.onStartShouldSetResponderCapture?.()) {
      view = view.parent;
    }
    return view !== null;
  };
  expect(isTaken()).toBe(true);
  await wait(2 * FADE_MS);
  expect(isTaken()).toBe(false);
});

test("an offer that comes by itself isn't bought by a press meant for what it has covered", async () => {
  await show("offer", dialog("Again").setUnasked());
  // This press comes 250 ms after the offer was shown and is ignored; the next one comes at 750 ms
  // and counts.
  press("Again: yes");
  await wait(2 * FADE_MS);
  expect(answers).toEqual({});
  press("Again: yes");
  await wait();
  expect(answers.offer).toMatchObject({ action: "ok" });
});

test("the newest dialog hides the others, and each begins anew when it is on top again", async () => {
  const [opened, closed] = [jest.fn(), jest.fn()];
  const ends = [
    EventHandler.addListener("DIALOG_OPEN", opened),
    EventHandler.addListener("DIALOG_CLOSE", closed),
  ];
  await show("below", dialog("Below").setTextInput(["ok"], "Your comment", "Hello"));
  fireEvent.changeText(screen.getByPlaceholderText("Your comment"), "Something else");
  await show("above", dialog("Above"));
  expect(screen.queryByText("Below")).toBeNull();
  press("Above: no");
  await wait(2 * FADE_MS);
  // The field is back at "Hello", because the typed text was never part of an answer and the
  // dialog is drawn anew from its request.
  screen.getByDisplayValue("Hello");
  expect(answers.below).toBeUndefined();
  expect(closed).not.toHaveBeenCalled();
  press("Below: yes");
  await wait();
  expect(answers.below).toMatchObject({ action: "ok", input: "Hello" });
  // Two dialogs, yet one event of each kind: DIALOG_OPEN and DIALOG_CLOSE mark the time in which
  // at least one dialog is open. That is why nothing was reported when the upper one closed.
  expect([opened.mock.calls.length, closed.mock.calls.length]).toEqual([1, 1]);
  // The listeners sit in an `EventHandler` that outlives this test, so they must be removed.
  for (const end of ends) {
    end();
  }
});

test("back closes what lies on top, but no dialog that must be answered", async () => {
  await show("toast", PopupFactory.createToastPopup("Copied", 0));
  await show("dialog", dialog("Question"));
  await show("must", dialog("Must").setCancelable(false));
  pressBack();
  await wait();
  // The key neither closes the topmost dialog nor passes through to the one below it. After "Must"
  // is answered, each further press closes one thing: first the dialog, then the toast, whose
  // timeout of 0 has kept it from closing by itself.
  expect(answers).toEqual({});
  press("Must: yes");
  await wait(2 * FADE_MS);
  pressBack();
  await wait(2 * FADE_MS);
  expect(answers.dialog).toMatchObject({ action: null, input: null });
  expect(answers.toast).toBeUndefined();
  pressBack();
  await wait();
  expect(answers.toast).toMatchObject({ action: null });
});

test("dialogs that are still open when the host removes the app count as dismissed", async () => {
  // `screen` stands for the latest render, so the first host's `unmount` has to be taken before
  // the second host is rendered.
  const leave = screen.unmount;
  const second = render(<DialogHost />);
  await show("dialog", dialog("First"));
  await show("toast", PopupFactory.createToastPopup("Saved"));
  second.unmount();
  await wait();
  // While another host remains, the questions stay open. When that one goes too, both are answered
  // with null, so no caller is left waiting.
  expect(answers).toEqual({});
  leave();
  await wait();
  expect(answers).toMatchObject({ dialog: { action: null }, toast: { action: null } });
});

test("a screen reader says what the numbers of likes and visits count", async () => {
  const told = jest.spyOn(AccessibilityInfo, "announceForAccessibility");
  await show("likes", PopupFactory.createLikeAndVisitPopup(2, 3, false));
  expect(told).toHaveBeenLastCalledWith("Likes: 2, Views: 3");
  // The pattern matches any label that isn't empty, so the list also proves that nothing else in
  // the popup has one.
  expect(screen.getAllByLabelText(/./).map((icon) => icon.props.accessibilityLabel)).toEqual([
    "Likes",
    "Views",
  ]);
});

test("a popup that points at a tab closes when the page changes, and leaves the back key to the next one", async () => {
  await show("likes", PopupFactory.createLikeAndVisitPopup(2, 3, false));
  await act(() => EventHandler.emit("PAGE_CHANGE"));
  // Asked before the fade is over: a popup on its way out must already have let go of the back
  // key.
  expect(pressBack()).toBe(false);
  await wait();
  expect(screen.toJSON()).toBeNull();
  await act(() => {
    PopupFactory.createLikeAndVisitPopup(2, 3, false).show();
    // The page changes before the popup could be drawn.
    EventHandler.emit("PAGE_CHANGE");
  });
  expect(pressBack()).toBe(false);
  await show("toast", PopupFactory.createToastPopup("Copied"));
  await act(() => EventHandler.emit("PAGE_CHANGE"));
  // A toast points at no tab, so the page change leaves it open and it still takes the key.
  expect(pressBack()).toBe(true);
  await wait();
});

test("a popup that points at a tab closes when the keyboard comes, which would push it over the text", async () => {
  await show("likes", PopupFactory.createLikeAndVisitPopup(2, 3, false));
  await act(() =>
    DeviceEventEmitter.emit("keyboardDidShow", { endCoordinates: { height: 300 }, duration: 0 }),
  );
  // There is no wait before this check: the popup has to vanish at once, without a fade.
  expect(screen.toJSON()).toBeNull();
});

test("a toast can be read above the keyboard and the field in which the member writes", async () => {
  const keyboard = (event: string, height: number) =>
    act(() => DeviceEventEmitter.emit(event, { endCoordinates: { height }, duration: 0 }));
  // Elements of the platform have the text "View" as their type, components have a function. The
  // second one in the tree is the view that carries the distance from the bottom.
  const toast = () => screen.root.findAll((view) => String(view.type) === "View")[1];
  await show("toast", PopupFactory.createToastPopup("Boosted"));
  await keyboard("keyboardDidShow", 300);
  // With a bar the distance is keyboard + bar + 8: 300 + 150 + 8 = 458, and 0 + 150 + 8 = 158 once
  // the keyboard is gone. Without a bar it is 404 above a keyboard of 300 and 64 with no keyboard.
  // The event without a height means that the bar has gone.
  expect(toast()).toHaveStyle({ bottom: 404 });
  await act(() => EventHandler.emit("CONVERSATION_BAR_CHANGE", 150));
  expect(toast()).toHaveStyle({ bottom: 458 });
  await keyboard("keyboardDidHide", 0);
  expect(toast()).toHaveStyle({ bottom: 158 });
  await act(() => EventHandler.emit("CONVERSATION_BAR_CHANGE"));
  expect(toast()).toHaveStyle({ bottom: 64 });
});

test.each([
  ["waits behind a toast", false],
  ["takes the place of a toast", true],
])(
  "a popup that points at a tab closes when the page changes, even while it %s",
  async (_when, isNext) => {
    await show("toast", PopupFactory.createToastPopup("Read <u>more</u>", 0));
    await show("likes", PopupFactory.createLikeAndVisitPopup(2, 3, false));
    fireEvent.press(screen.getByLabelText("Close"));
    // In the second case time runs until the popup's "3" is drawn, so the page changes while the
    // popup is appearing. In the first case it changes right after the press, with the toast still
    // on its way out.
    while (isNext && !screen.queryByText("3")) {
      await wait(STEP_MS);
    }
    await act(() => EventHandler.emit("PAGE_CHANGE"));
    await wait(3 * FADE_MS);
    expect(screen.toJSON()).toBeNull();
    expect(answers).toMatchObject({ toast: { action: "close" }, likes: { action: null } });
  },
);

test("a toast that already waits isn't queued again", async () => {
  const names = ["shown", "waits", "again", "once more"];
  for (const name of names) {
    await show(name, PopupFactory.createToastPopup("No network"));
  }
  await show("other", PopupFactory.createToastPopup("Copied"));
  // The first is on screen and the second waits, although it has the same text. The other two find
  // an equal one waiting and are answered at once, so their callers don't hang. Three presses then
  // clear the rest, which makes five answers.
  expect(Object.keys(answers)).toEqual(["again", "once more"]);
  for (const text of ["No network", "No network", "Copied"]) {
    press(text);
    await wait(2 * FADE_MS);
  }
  expect(screen.toJSON()).toBeNull();
  expect(Object.keys(answers)).toHaveLength(names.length + 1);
});

test.each([
  ["a dialog", () => dialog("Delete?"), "Delete?"],
  ["a dialog about live video", DialogFactory.createLiveMeConsentDialog, "Vandu Live Streaming"],
])("%s stays within the window when the phone is turned", async (_what, create, title) => {
  const before = Dimensions.get("window");
  await show("turned", create());
  await act(() => Dimensions.set({ window: { ...before, width: 300 } }));
  const widths: number[] = [];
  // Collects the fixed widths of everything around the title and skips widths given as text, such
  // as percentages. A `DialogCard` drawn anew would be 0.77 × 300 = 231 wide.
  for (let view = screen.getByText(title).parent; view; view = view.parent) {
    const { width } = StyleSheet.flatten(view.props.style) ?? {};
    widths.push(...(typeof width === "number" ? [width] : []));
  }
  // The window is restored before the checks, so that a failure doesn't leave later tests with a
  // narrow one.
  await act(() => Dimensions.set({ window: before }));
  // Without this the test could pass on nothing, as the maximum of an empty list is -Infinity.
  expect(widths.length).toBeGreaterThan(0);
  expect(Math.max(...widths)).toBeLessThan(300);
});

test("nobody consents with the second half of a double tap that has turned the page", async () => {
  await show("consent", DialogFactory.createLiveMeConsentDialog());
  // Takes the last "Continue" in the tree, even if it lies on a page that is hidden at the moment.
  const pressLast = () => {
    const buttons = screen.getAllByRole("button", {
      name: "Continue",
      includeHiddenElements: true,
    });
    fireEvent.press(buttons.at(-1) ?? screen.root);
  };
  pressLast();
  // Nothing really scrolls in a test, so the new position is reported by hand: an offset of one
  // card width means the second page. The event climbs from the text to the nearest ancestor that
  // handles scrolling.
  fireEvent.scroll(screen.getByText("Continue"), {
    nativeEvent: { contentOffset: { x: liveCardWidth(Dimensions.get("window").width), y: 0 } },
  });
  // Comes right after the page has turned and must not count; the same press 500 ms later does.
  pressLast();
  await wait(2 * FADE_MS);
  expect(answers).toEqual({});
  pressLast();
  await wait();
  expect(answers.consent).toMatchObject({ action: "ok" });
});

test("members have several lines to write about themselves", async () => {
  await show("about", DialogFactory.createMyInformationInputDialog(null));
  expect(screen.getByPlaceholderText("Write something about yourself").props.multiline).toBe(true);
});

test("buttons that need an input can't be pressed without one", async () => {
  await show("stars", dialog("Stars").setRatingInput(["ok"]));
  screen.getByRole("button", { name: "Stars: yes", disabled: true });
  fireEvent.press(screen.getByLabelText("4 / 5"));
  press("Stars: yes");
  await wait();
  expect(answers.stars).toMatchObject({ action: "ok", input: 4 });

  const minimal = new DialogBuilder(0, GenericDialogRequestType.MINIMAL)
    .setTextInput(["ok"], "Your comment")
    .addHighlightButton("ok", "Send");
  await show("text", minimal);
  screen.getByRole("button", { name: "Send", disabled: true });
  // A single space is enough to free the button, and it reaches the caller untrimmed.
  fireEvent.changeText(screen.getByPlaceholderText("Your comment"), " ");
  press("Send");
  await wait();
  expect(answers.text).toMatchObject({ action: "ok", input: " " });
});

test("the keyboard's own key sends the first message to a match, once there is one", async () => {
  await show("match", DialogFactory.createMatchDialog("Lucas", "MALE", null));
  const field = screen.getByPlaceholderText("Your message");
  // With an empty field the key does nothing. Once there is text, it answers with "message", the
  // key of the button that waits for the input, just as a press on it would.
  fireEvent(field, "submitEditing");
  await wait();
  expect(answers.match).toBeUndefined();
  fireEvent.changeText(field, "Hi!");
  fireEvent(field, "submitEditing");
  await wait();
  expect(answers.match).toMatchObject({ action: "message", input: "Hi!" });
});

test("the field for an e-mail address doesn't begin with a capital letter", async () => {
  await show("reset", DialogFactory.createResetPasswordDialog());
  const { keyboardType, autoCapitalize } = screen.getByPlaceholderText("Your email address").props;
  expect([keyboardType, autoCapitalize]).toEqual(["email-address", "none"]);
});

test("the answer tells whether the box was ticked", async () => {
  await show("tick", dialog("Tick").setCheckboxInput(false, "Tell the team"));
  fireEvent.press(screen.getByRole("checkbox"));
  press("Tick: no");
  await wait();
  // The input comes along even when the answer names no button, so a caller can read the tick
  // after a refusal too.
  expect(answers.tick).toMatchObject({ action: null, input: true });
});

test("popups wait for each other and close by themselves", async () => {
  // The time is passed as text on purpose and must work like the number 900.
  await show("first", PopupFactory.createToastPopup("First", "900" as unknown as number));
  await show("second", PopupFactory.createToastPopup("Second <u>more</u>", 5_000));
  await show("third", PopupFactory.createLikeAndVisitPopup(0, 1_500, false));
  expect(screen.queryByText("Second ")).toBeNull();
  // By now 3,250 ms have passed since the first toast was asked for. It has closed by itself,
  // while the second, with its 5,000 ms, is still open and keeps the third waiting.
  await wait(2_500);
  expect(answers).toEqual({ first: expect.objectContaining({ action: "autoClose" }) });
  await wait();
  fireEvent.press(screen.getByLabelText("Close"));
  await wait(2 * FADE_MS);
  expect(answers.second).toMatchObject({ action: "close" });
  press("1.5K");
  await wait();
  expect(answers.third).toMatchObject({ action: "press" });
});

test("a notice makes way for a dialog, and one that comes during a dialog is shown after it", async () => {
  await show("paid", PopupFactory.createToastPopup("Payment successful!"));
  await show("offer", dialog("Once more"));
  await wait();
  expect(screen.queryByText("Payment successful!")).toBeNull();
  await show("failure", PopupFactory.createToastPopup("No network"));
  await wait(5_000);
  // Five seconds behind the dialog don't use up the notice's time; that begins when it can be
  // seen, and it then closes within 3,250 ms.
  expect(Object.keys(answers)).toEqual(["paid"]);
  press("Once more: yes");
  await wait(2_500 + 3 * FADE_MS);
  expect(answers.failure).toMatchObject({ action: "autoClose" });
});

test("notices come before a popup that points at a tab, which is shown again after them", async () => {
  await show("likes", PopupFactory.createLikeAndVisitPopup(2, 3, false));
  await show("failure", PopupFactory.createToastPopup("No network"));
  press("No network");
  await wait(2 * FADE_MS);
  screen.getByText("3");
  await wait(5_000);
  // Names stand in the order in which the answers came: the notice first, then the popup, which
  // had to make way without being answered.
  expect(Object.keys(answers)).toEqual(["failure", "likes"]);
});

test("a dialog of an unknown type is a failure for its caller", async () => {
  const log = jest.spyOn(console, "error").mockImplementation();
  const { SNACK } = GenericDialogRequestType;
  // `show` has no reject of its own. The host's error has to be thrown while DIALOG_SHOW is being
  // emitted, inside the promise's executor, which turns it into a rejection; thrown any later, it
  // would leave the caller waiting.
  await expect(new DialogBuilder(0, SNACK).show()).rejects.toThrow(
    'Dialog used of unknown type: "SNACK"',
  );
  expect(screen.toJSON()).toBeNull();
  log.mockRestore();
});
