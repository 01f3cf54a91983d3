/*
 * Renders twenty likes by different members and counts the icons before and after the rise, with
 * fake timers in place of a real wait of seven seconds.
 */
import { act, render, screen } from "@testing-library/react-native";
import { Image } from "react-native";
import { Person } from "../../../model/members";
import { StoryStreamLikes } from "./StoryStreamLikes";

const RISE_MS = 7000;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("eight of many likes rise over the stream, and then disappear", () => {
  // The ids run from 0 to 19, and 12 to 19 get a bubble.
  const likes = Array.from({ length: 20 }, (_, userid) => Object.assign(new Person(), { userid }));
  render(<StoryStreamLikes likes={likes} />);
  const bubbles = () => screen.UNSAFE_queryAllByType(Image).length;
  expect(bubbles()).toBe(8);
  act(() => jest.advanceTimersByTime(RISE_MS + 100));
  expect(bubbles()).toBe(0);
  screen.unmount();
});
