/*
 * Checks the press logic of `EmptyListOffer` with faked settings and a purchase that the test
 * finishes by hand. One button is pressed through the whole sequence: price unknown, purchase
 * pending, purchase declined, purchase done.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { settingsSlice } from "../../api/store/slices";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Settings } from "../../model/memberSettings";
import { EmptyListOffer } from "./EmptyListOffer";

beforeAll(() => TranslationHelper.start());

test("nothing is bought before the price shows, and nothing twice", async () => {
  jest.spyOn(settingsSlice, "load").mockImplementation(async () => {
    settingsSlice.success(new Settings());
  });
  // Each call of `buy` puts its own resolver here, so `finish` settles the latest purchase.
  let finish = (_isBought: boolean) => {};
  const buy = jest.fn(
    () =>
      new Promise<boolean>((resolve) => {
        finish = resolve;
      }),
  );
  const onBought = jest.fn();
  render(
    <EmptyListOffer
      picture={1}
      title="New likes will appear here"
      text=""
      button="Boost"
      buttonColor="red"
      costKey="activitycenter.cost_empty_screen"
      getCost={() => 100}
      buy={buy}
      onBought={onBought}
    />,
  );
  const press = () => act(async () => fireEvent.press(screen.getByRole("button")));
  await press();
  expect(buy).not.toHaveBeenCalled();
  screen.getByText("Costs 100 Credits");
  // The first of these presses starts a purchase that stays pending; the second falls into that
  // wait and must not start another.
  await press();
  await press();
  expect(buy).toHaveBeenCalledTimes(1);
  // A declined purchase also has to free the button, or the next press could not buy.
  await act(async () => finish(false));
  expect(onBought).not.toHaveBeenCalled();
  await press();
  await act(async () => finish(true));
  expect(onBought).toHaveBeenCalledTimes(1);
});
