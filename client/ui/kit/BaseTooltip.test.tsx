/*
 * Covers both kinds of hint: the arithmetic that places a balloon, the refusal of contradictory
 * places, and who can press or hear a hint before and after it is laid out.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Text, View } from "react-native";
import { AnchoredMessageTooltip } from "./AnchoredMessageTooltip";
import { placeBalloon } from "./BaseTooltip";
import { MessageTooltip } from "./MessageTooltip";

// The arrow keeps 8 + 32 / 2 = 24 from the sides. Centred, the balloon starts at (360 - 200) / 2 =
// 80. For x = 300, beyond 80 + 200 - 24 = 256, it moves to 300 - 200 + 24 = 124, and the arrow to
// 300 - 124 - 24 = 152.
test.each([
  ["in the middle", 180, { left: 80, arrowLeft: 76 }],
  ["at the right", 300, { left: 124, arrowLeft: 152 }],
  ["at the left edge", 0, { left: -24, arrowLeft: 0 }],
])("a balloon and its arrow find their place for something %s of the window", (_, x, place) => {
  expect(placeBalloon(x, 200, 360)).toEqual(place);
});

test.each([
  [{ top: 0, bottom: 0, left: 0 }, "Top and bottom can not both be filled in"],
  [{ left: 0 }, "Top or bottom should be filled in"],
  [{ top: 0, left: 0, right: 0 }, "Left and right can not both be filled in"],
  [{ top: 0 }, "Left or right should be filled in"],
])("refuses the place %p", (place, message) => {
  // React also logs errors thrown while rendering, which would clutter the output of a passing
  // test.
  const logged = jest.spyOn(console, "error").mockImplementation(() => {});
  expect(() => render(<MessageTooltip text="Tap here" {...place} />)).toThrow(message);
  logged.mockRestore();
});

test("can be pressed only once it is in its place", () => {
  const onPress = jest.fn();
  render(<MessageTooltip text="Tap here" top={0} left={40} onPress={onPress} />);
  expect(screen.queryByRole("button")).toBeNull();
  const layout = { nativeEvent: { layout: { x: 0, y: 0, width: 120, height: 60 } } };
  // Nothing is laid out under Jest, so the measurement that enables presses is sent by hand.
  fireEvent(screen.root, "layout", layout);
  fireEvent.press(screen.getByRole("button", { name: "Tap here" }));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test("VoiceOver offers nothing that a hint over the page keeps from presses", () => {
  render(
    <View>
      <Text>Like</Text>
      <AnchoredMessageTooltip text="Tap here" anchor={{ x: 40, y: 40 }} onPress={() => {}} />
    </View>,
  );
  const heard = screen.getAllByText(/./, { includeHiddenElements: false });
  expect(heard.map(({ props }) => props.children)).toEqual(["Tap here"]);
});
