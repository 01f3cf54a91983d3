/*
 * Types into a `Search` whose owner trims the text, and compares what the owner was told with what
 * the field shows. Fake timers let the tests stop just before the delay ends.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { Search } from "./Search";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const field = () => screen.getByLabelText("City");
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

function renderSearch(debounce: boolean) {
  const told: string[] = [];
  const Owner = () => {
    const [city, setCity] = useState("");
    const take = (text: string) => {
      // Noted before the trimming, so `told` holds the raw text while the field can show another.
      told.push(text);
      // This owner wants no blanks.
      setCity(text.trim());
    };
    return <Search debounce={debounce} placeholder="City" value={city} onChangeText={take} />;
  };
  render(<Owner />);
  return told;
}

test("each change is reported at once, and the field shows the text that its owner sets", () => {
  const told = renderSearch(false);
  for (const text of ["U", "U "]) {
    fireEvent.changeText(field(), text);
  }
  expect(told).toEqual(["U", "U "]);
  expect(field().props.value).toBe("U");
});

test("with a delay, only the text at the end of the typing is reported", () => {
  const told = renderSearch(true);
  for (const text of ["U", "Ut", "Utr "]) {
    fireEvent.changeText(field(), text);
    // One short of the 400 ms delay. Each change starts the wait anew, so even 3 * 399 = 1197 ms
    // bring no report.
    pass(399);
  }
  expect(told).toEqual([]);
  expect(field().props.value).toBe("Utr ");
  pass(1);
  expect(told).toEqual(["Utr "]);
  expect(field().props.value).toBe("Utr");

  fireEvent.changeText(field(), "Utrecht");
  // Unmounting drops the waiting text: "Utrecht" is never told.
  screen.unmount();
  pass(400);
  expect(told).toEqual(["Utr "]);
});
