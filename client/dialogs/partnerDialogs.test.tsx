/*
 * Renders dialogs from the factory through the default view and checks the texts they show and the
 * keys they answer with. Each dialog goes through `show`, and its answers land in the one
 * `resolve` mock that the tests share. A bare `getByText` is a check too, since it throws when the
 * text is missing. The last table tests the countdown's arithmetic without rendering.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Translation } from "../core/texts/Translation";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { User } from "../model/members";
import * as addresses from "../platform/addresses";
import { DefaultDialogView } from "./DefaultDialogView";
import type { DialogBuilder } from "./DialogBuilder";
import { DialogFactory } from "./DialogFactory";
import { timeLeft } from "./TimeUntilClosing";

const { get } = Translation;
const ann = Object.assign(new User(), { firstName: "Ann", gender: "FEMALE" });

beforeAll(() => TranslationHelper.start());

const resolve = jest.fn(async () => {});
const show = ({ model }: DialogBuilder) =>
  render(<DefaultDialogView dialog={model} onDialogResolve={resolve} />);
const press = (text: string) => fireEvent.press(screen.getByText(text));

test("a member can go on to a sibling app only after praising it", () => {
  show(DialogFactory.createXsellFeedbackDialog(ann, "DESTINATION_QEL"));
  screen.getByText("Ann, how was your experience on Quellora?");
  const [goOn, notYet] = ["CONTINUE ON QEL", "I HAVE NOT TRIED QEL YET"] as const;
  expect([screen.queryByText(goOn), screen.queryByText(notYet)]).toEqual([null, null]);
  // The faces decide which buttons exist: a good one brings the way on, and changing to a poor one
  // takes it away again.
  fireEvent.press(screen.getByLabelText("😍"));
  screen.getByText(goOn);
  fireEvent.press(screen.getByLabelText("😕"));
  expect(screen.queryByText(goOn)).toBeNull();
  press(notYet);
  expect(resolve).toHaveBeenLastCalledWith("cancel");
  fireEvent.press(screen.getByLabelText("Close"));
  expect(resolve).toHaveBeenLastCalledWith("close");
});

test("every partner's dialog but Qel's is about Ornu, even for a member without a photo", () => {
  // Ann has no avatar, and the ring is empty, so this also covers the path where the icon's
  // address is null.
  for (const destination of ["DESTINATION_NONE", "DESTINATION_YVRA", "DESTINATION_ORNU"] as const) {
    show(DialogFactory.createXsellWOMDialog(ann, destination, {}));
    screen.getByText("Let people know that you joined Ornu!");
    screen.unmount();
  }
});

test("the farewell has a link to the questions about it, and only its button closes it", async () => {
  const open = jest.spyOn(addresses, "openAddress").mockResolvedValue();
  jest.spyOn(addresses, "canOpenAddress").mockResolvedValue(true);
  show(DialogFactory.createSunsetDialog());
  // The mock is shared, so answers from an earlier test could still be recorded here.
  resolve.mockClear();
  await fireEvent.press(screen.getByRole("link", { name: "FAQ" }));
  expect(open).toHaveBeenCalledWith(expect.stringMatching(/\/faq\?category=CLOSURE$/));
  expect([resolve.mock.calls, screen.queryByLabelText("Close")]).toEqual([[], null]);
  press(get("migration.sunset_cta"));
  expect(resolve).toHaveBeenCalledWith("ok");
});

test.each([
  [90_061_700, [1, 1, 1, 1]],
  [86_400_000, [1, 0, 0, 0]],
  [59_900, [0, 0, 0, 59]],
  [-5_000, [0, 0, 0, 0]],
])("%i ms before the end, the countdown tells whole seconds", (before, left) => {
  // 90,061,700 ms are 1 day, 1 hour, 1 minute and 1.7 seconds, and the fraction is dropped. After
  // the end all four stay at 0.
  expect(Object.values(timeLeft(Date.UTC(2022, 5, 30, 8) - before))).toEqual(left);
});
