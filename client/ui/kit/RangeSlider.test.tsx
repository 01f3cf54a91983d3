/*
 * Checks the slider in two ways: the functions that choose and move thumbs are called directly
 * with numbers, and the rendered component is driven through accessibility actions, which need no
 * touch positions or layout.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { RangeSlider } from "./RangeSlider";
import { findThumb, moveThumb, nearestIndex, valuesBetween } from "./sliderValues";

// Adding 0.1 again and again would give 0.30000000000000004 in place of 0.3. The end is left out
// when no step lands on it: after 20 comes 22, beyond 21. And 80 is 20 away from 100 but 30 from
// 50, hence index 2.
test("steps of tenths stay exact, and a stored value finds the nearest allowed one", () => {
  expect(valuesBetween(0, 1, 0.1)).toEqual([0, 0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9, 1]);
  expect(valuesBetween(18, 21, 2)).toEqual([18, 20]);
  expect(nearestIndex([25, 50, 100], 80)).toBe(2);
});

// Each case gives the places of the thumbs, where the finger went down, how far it has moved, and
// the index of the expected thumb. The distance decides only where both thumbs are equally near.
test.each([
  ["the nearer thumb", [10, 90], 30, 0, 0],
  ["the other thumb, if that is nearer", [10, 90], 60, 0, 1],
  ["the lower of two thumbs in one place, if it goes down", [50, 50], 50, -5, 0],
  ["the upper of two thumbs in one place, if it goes up", [50, 50], 50, 5, 1],
  ["the lower of two thumbs at the upper end, if it presses the bar", [90, 90], 40, 0, 0],
])("a finger moves %s", (_, thumbs, place, distance, thumb) => {
  expect(findThumb(thumbs, place, distance)).toBe(thumb);
});

// The thumbs are given as indices, followed by which one moves, where to, and the last index. A
// thumb stops at its neighbour and may share its place.
test("no thumb passes another, or the end", () => {
  expect(moveThumb([2, 5], 0, 8, 10)).toEqual([5, 5]);
  expect(moveThumb([2, 5], 1, 0, 10)).toEqual([2, 2]);
  expect(moveThumb([2, 5], 1, 12, 10)).toEqual([2, 10]);
});

// The slider starts at its last option, so an increment changes nothing and must not be reported.
// One decrement goes to the option before, 50, and calls both handlers once, as no finger is
// lifted to end the change.
test("a screen reader reads the values and moves the thumbs", () => {
  const onValuesChange = jest.fn();
  const onValuesChangeFinish = jest.fn();
  render(
    <RangeSlider
      accessibilityLabel="Distance"
      values={[9997]}
      optionsArray={[25, 50, 9997]}
      sliderLength={200}
      formatValue={(value) => (value === 9997 ? "Worldwide" : `${value} km`)}
      onValuesChange={onValuesChange}
      onValuesChangeFinish={onValuesChangeFinish}
    />,
  );
  const thumb = screen.getByLabelText("Distance");
  expect(thumb).toHaveAccessibilityValue({ text: "Worldwide" });
  fireEvent(thumb, "accessibilityAction", { nativeEvent: { actionName: "increment" } });
  expect(onValuesChange).not.toHaveBeenCalled();
  fireEvent(thumb, "accessibilityAction", { nativeEvent: { actionName: "decrement" } });
  expect(onValuesChange.mock.calls).toEqual([[[50]]]);
  expect(onValuesChangeFinish.mock.calls).toEqual([[[50]]]);
});
