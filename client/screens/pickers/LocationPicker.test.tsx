/*
 * Renders the real picker with a faked city search and checks that the rows of one result list
 * don't linger in the next.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { LocationController } from "../../controllers";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Location } from "../../model/profiles";
import { fakeNavigation } from "../fakeNavigation";
import { LocationPicker } from "./LocationPicker";

const city = (locationId: number, name: string) =>
  Object.assign(new Location(), { locationId, name, country: "United States" });

/**
 * All names in the first answer are equal, and cities 1 and 2 return in the second at other
 * positions. Keys made of the name alone would clash here, and React may then keep old rows.
 */
const ANSWERS = new Map([
  ["x", [city(1, "Springfield"), city(2, "Springfield"), city(3, "Springfield")]],
  ["xy", [city(4, "Salem"), city(1, "Springfield"), city(2, "Springfield")]],
]);

/** Counts in the drawn tree: the usual queries miss rows that React has left there by mistake. */
const countShown = (text: string) => JSON.stringify(screen.toJSON()).split(text).length - 1;

test("cities with the same name all disappear when others are found", async () => {
  await TranslationHelper.start();
  jest.useFakeTimers();
  jest
    .spyOn(LocationController, "getSuggestions")
    .mockImplementation(async (text) => ANSWERS.get(text) ?? []);
  render(<LocationPicker navigation={fakeNavigation()} onResult={() => {}} />);
  for (const [text, cities] of ANSWERS) {
    fireEvent.changeText(screen.getByLabelText("Search for city"), text);
    // Gives the search time to start and its promise to resolve before the rows are counted.
    await act(() => jest.advanceTimersByTimeAsync(500));
    expect(countShown("United States")).toBe(cities.length);
  }
});
