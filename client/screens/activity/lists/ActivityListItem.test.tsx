/*
 * Renders a single entry, presses its buttons by their accessible names and compares what its
 * callbacks report. Answers travel through the row's swipe, so they arrive only after fake time
 * has passed; other actions are reported directly. The remaining tests count buttons, to rule out
 * doubled answers and press targets without content.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { ActivityActionContent, ActivityItem } from "../../../model/activities";
import { ActivityListItem } from "./ActivityListItem";

const FLIGHT_MS = 1_000;

beforeAll(() => TranslationHelper.start());
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Returns the list that the callbacks write to, so it is still empty here and fills as the test
 * presses. Without `content` the entry has nothing at its end.
 */
function show(fields: Partial<ActivityItem>, content?: Partial<ActivityActionContent>): string[] {
  const told: string[] = [];
  const item = Object.assign(new ActivityItem(), {
    title: "<bold>Sem</bold>, 30",
    body: "Likes you",
    ...fields,
    actionContent: content ? Object.assign(new ActivityActionContent(), content) : null,
  });
  render(
    <ActivityListItem
      entry={{ item, category: "none", heading: "" }}
      onAction={(_entry, action) => told.push(String(action))}
      onYes={() => told.push("yes")}
      onNo={() => told.push("no")}
    />,
  );
  return told;
}

const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole("button", { name }));
  // Lets the swipe's animation run out, since `onYes` and `onNo` are called at its end. Without
  // this step a yes or no would be missing from the list.
  await act(() => jest.advanceTimersByTimeAsync(FLIGHT_MS));
};

const GIFT = { type: "BUTTON", value: "Unwrap" };

// The first four rows press the entry or its own button; the last two press the buttons that stand
// in for a swipe.
test.each<[Partial<ActivityItem>, Partial<ActivityActionContent>, string | RegExp, string]>([
  [{ action: "GOTO_THEIRPROFILE" }, GIFT, /Sem/, "GOTO_THEIRPROFILE"],
  [{ action: "NONE" }, { ...GIFT, action: "GOTO_CONVERSATION" }, "Unwrap", "GOTO_CONVERSATION"],
  [{ action: "HANDLEYES" }, GIFT, /Sem/, "yes"],
  [{ action: "NONE" }, { ...GIFT, action: "HANDLENO" }, "Unwrap", "no"],
  [{ allowYesAction: true }, GIFT, "Yes!", "yes"],
  [{ allowNoAction: true }, GIFT, "Delete", "no"],
])("%j with %j: a press on %s means %s", async (fields, content, name, expected) => {
  const told = show(fields, content);
  await press(name);
  expect(told).toEqual([expected]);
});

test("each answer that can be swiped has one button, too", () => {
  show(
    { allowYesAction: true, allowNoAction: true },
    { type: "BUTTON", value: "Yes!", action: "HANDLEYES" },
  );
  expect(screen.getAllByRole("button", { name: "Yes!" })).toHaveLength(1);
  expect(screen.getAllByRole("button", { name: "No, thanks" })).toHaveLength(1);
});

test.each<Partial<ActivityActionContent>>([
  { type: "THUMB", value: "" },
  { type: "ICON", value: "UNKNOWN" },
  { type: "NONE", value: "CHAT" },
])("%j shows nothing that could be pressed", (content) => {
  show({}, content);
  // The one button left is the entry itself.
  expect(screen.getAllByRole("button")).toHaveLength(1);
});
