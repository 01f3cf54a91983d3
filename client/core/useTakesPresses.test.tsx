/*
 * Checks with fake timers that useTakesPresses says no until the shown value has stayed the same
 * for 400 ms.
 */
import { act, renderHook } from "@testing-library/react-native";
import { useTakesPresses } from "./useTakesPresses";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

test("a press doesn't count on something that has only just appeared, changed or come back", () => {
  const { result, rerender } = renderHook(
    ({ shown }: { readonly shown: string }) => useTakesPresses(shown, null),
    { initialProps: { shown: "like" } },
  );
  expect(result.current).toBe(false);
  wait(400);
  expect(result.current).toBe(true);
  rerender({ shown: "offer" });
  expect(result.current).toBe(false);
  // "like" had settled before, yet its return after 100 ms of "offer" starts a full wait of its
  // own.
  wait(100);
  rerender({ shown: "like" });
  expect(result.current).toBe(false);
  wait(400);
  expect(result.current).toBe(true);
});
