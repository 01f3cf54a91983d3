import { act, renderHook } from "@testing-library/react-native";
import { useTakesPresses } from "./useTakesPresses";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

test("no press counts for what has just come, has just changed or is just back", () => {
  const { result, rerender } = renderHook(
    ({ shown }: { readonly shown: string }) => useTakesPresses(shown, null),
    { initialProps: { shown: "like" } },
  );
  expect(result.current).toBe(false);
  wait(400);
  expect(result.current).toBe(true);
  rerender({ shown: "offer" });
  expect(result.current).toBe(false);
  wait(100);
  rerender({ shown: "like" });
  expect(result.current).toBe(false);
  wait(400);
  expect(result.current).toBe(true);
});
