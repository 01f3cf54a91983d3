/*
 * Draws a component that reads a real StoreSlice through useStored, inside a hand-made page whose
 * focus the test switches. Each showing after a failure runs ask again, which answers with
 * whatever function answer holds at that moment. The test then compares the text, the calls and
 * the redraws.
 */
import { act, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { PageContext } from "../../core/PageContext";
import { Counters } from "../../model/badgeCounters";
import { setLoggedIn } from "./flags";
import { StoreSlice } from "./StoreSlice";
import { useStored } from "./useStored";

jest.mock("../../platform/appState", () => jest.requireActual("../../platform/appState.node"));

const counters = (inboxBadge: number) => Object.assign(new Counters(), { inboxBadge });

let answer: () => Counters;
const ask = jest.fn(async () => {
  slice.loading();
  try {
    slice.success(answer());
  } catch (error) {
    slice.failed(error);
  }
});
/**
 * The two refer to each other: ask may run only once slice is assigned, or its first line would
 * throw.
 */
const slice = new StoreSlice("CACHE_COUNTERS", (state) => state.CACHE_COUNTERS, ask);

test("a page loads missing data each time that it is shown, and keeps its content after a failure", async () => {
  let isFocused = true;
  const listeners = new Set<() => void>();
  const page = {
    isFocused: () => isFocused,
    addListener: (_event: string, listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  const show = (focus: boolean) =>
    act(async () => {
      isFocused = focus;
      // isFocused has changed before, so a listener that reads it sees the new state.
      for (const listener of listeners) {
        listener();
      }
    });
  const draws = jest.fn();
  function Badge() {
    const { value, error } = useStored(slice);
    draws();
    return <Text>{value?.inboxBadge ?? (error ? "failed" : "loading")}</Text>;
  }

  setLoggedIn(true);
  answer = () => {
    throw new Error("No network");
  };
  render(
    <PageContext.Provider value={page as never}>
      <Badge />
    </PageContext.Provider>,
  );
  expect(screen.getByText("failed")).toBeTruthy();
  answer = () => counters(3);
  await show(false);
  expect(ask).toHaveBeenCalledTimes(1);
  await show(true);
  expect(screen.getByText("3")).toBeTruthy();

  draws.mockClear();
  act(() => {
    slice.loading();
    slice.failed(new Error("No network"));
  });
  await show(false);
  await show(true);
  expect(screen.getByText("3")).toBeTruthy();
  // One call failed, one brought 3, and one followed the second failure. The last brings a new but
  // equal Counters object, and still nothing is drawn again.
  expect(ask).toHaveBeenCalledTimes(3);
  expect(draws).not.toHaveBeenCalled();
});
