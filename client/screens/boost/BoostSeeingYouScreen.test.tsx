/*
 * Renders the grid of faces and presses them in order, so that the ids reported reveal how they
 * are arranged.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { BoostUser } from "../../model/boosts";
import { BoostSeeingYouScreen } from "./BoostSeeingYouScreen";

const people = (...ids: number[]) =>
  ids.map((userId) => Object.assign(new BoostUser(), { userId, avatar: "" }));

beforeAll(() => TranslationHelper.start());

test("new people come first, and the others move on, even into the next row", () => {
  const onClickUser = jest.fn();
  const grid = (...ids: number[]) => (
    <BoostSeeingYouScreen seeingMeUsers={people(...ids)} onClickUser={onClickUser} />
  );
  render(grid());
  screen.getByText("People seeing you will appear here.");
  for (const ids of [
    [1, 2, 3, 4, 5, 6],
    [8, 7, 1, 2, 3, 4, 5, 6],
  ]) {
    // Updates the mounted grid rather than making a new one, so 7 and 8 really push the first six
    // along.
    screen.rerender(grid(...ids));
    // Without this, the second round would also count the first round's six presses.
    onClickUser.mockClear();
    for (const face of screen.getAllByRole("button", { name: "Go to profile" })) {
      fireEvent.press(face);
    }
    expect(onClickUser.mock.calls.flat()).toEqual(ids);
  }
});
