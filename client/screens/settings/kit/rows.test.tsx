/*
 * Checks, through the rendered rows, when a press reaches a row's handler and what the handler is
 * given. The first test holds a handler's promise open to see that its row stays busy meanwhile;
 * the second presses a mix of rows and compares the calls.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Label, LabelWithIcon, LabelWithState, LabelWithValue, MultiSelect } from ".";

beforeAll(() => TranslationHelper.start());

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

test.each([
  ["comes to its end", () => {}],
  [
    "fails",
    () => {
      throw new Error("no connection");
    },
  ],
])("a row can't be pressed again until its work %s, but other rows can", async (_, end) => {
  // Replaced by the promise's own resolve once buy runs, so that the test decides when the work
  // ends.
  let answer = () => {};
  const buy = jest.fn(() => new Promise<void>((resolve) => (answer = resolve)).then(end));
  const open = jest.fn();
  render(
    <>
      <LabelWithIcon translation="Credits" icon="credits" iconColor={null} onPress={buy} />
      <LabelWithIcon translation="Account" icon="account" iconColor="red" onPress={open} />
    </>,
  );
  press("Credits");
  press("Credits");
  press("Account");
  press("Account");
  // The second press on Credits is dropped because its promise is still open. The handler of
  // Account returns no promise, so both presses count.
  expect([buy.mock.calls.length, open.mock.calls.length]).toEqual([1, 2]);
  screen.getByRole("button", { name: "Credits", busy: true });

  // Awaiting act lets the promise and the new rendering that follows it finish before the row is
  // looked up again.
  await act(async () => answer());
  screen.getByRole("button", { name: "Credits", busy: false });
  press("Credits");
  expect(buy).toHaveBeenCalledTimes(2);
});

test("rows tell what was pressed, and only those that are enabled can be", () => {
  const open = jest.fn();
  render(
    <>
      <Label translation="Mails" scene="vandu://settings/mails" onPress={open} />
      <MultiSelect
        setting={{ itemType: "Label", items: [{ translation: "Privacy", onPress: open }] }}
      />
      <LabelWithValue translation="Gender" value="Woman" onPress={open} />
      <LabelWithState translation="Top-up" value enabled onPress={open} />
      <LabelWithState translation="Renewal" value={false} onPress={open} />
    </>,
  );
  for (const row of screen.getAllByRole("button")) {
    fireEvent.press(row);
  }
  // Gender and Renewal are given no "enabled", so their presses don't show up here. A row without
  // a scene still reports its title, with component undefined.
  expect(open.mock.calls).toEqual([
    [{ component: "vandu://settings/mails", translationTitle: "Mails" }],
    [{ component: undefined, translationTitle: "Privacy" }],
    [{ component: undefined, translationTitle: "Top-up" }],
  ]);
});
