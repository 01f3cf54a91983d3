/*
 * Runs the same checks on all three touchables, which share one contract for role, name, state and
 * touch area. They differ in how they show a press, and that is not checked here.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Text, View } from "react-native";
import { TouchableHighlight } from "./TouchableHighlight";
import { TouchableOpacity } from "./TouchableOpacity";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const layout = (width: number, height: number) => ({ nativeEvent: { layout: { width, height } } });

describe.each([
  ["TouchableOpacity", TouchableOpacity],
  ["TouchableHighlight", TouchableHighlight],
  ["TouchableWithoutFeedback", TouchableWithoutFeedback],
])("%s", (_, Touchable) => {
  const content = (
    <View>
      <Text>Like</Text>
    </View>
  );

  test("is a named button that a finger finds, however small it looks", () => {
    const onPress = jest.fn();
    render(<Touchable onPress={onPress}>{content}</Touchable>);
    // Looked up anew each time, because the layout event changes the props.
    const button = () => screen.getByRole("button", { name: "Like" });
    fireEvent(button(), "layout", layout(100, 24));
    // The 24 points of height get 10 above and 10 below, which makes 44. A width of 100 is enough
    // already, so the sides get nothing.
    expect(button().props.hitSlop).toEqual({ left: 0, right: 0, top: 10, bottom: 10 });
    fireEvent.press(button());
    expect(onPress).toHaveBeenCalledTimes(1);
  });

  test("tells its state to screen readers", () => {
    render(
      <Touchable accessibilityRole="radio" aria-checked onPress={jest.fn()}>
        {content}
      </Touchable>,
    );
    expect(screen.getByRole("radio", { name: "Like" })).toBeChecked();
  });

  test("is a plain view without a handler", () => {
    render(<Touchable>{content}</Touchable>);
    expect(screen.queryByRole("button")).toBeNull();
    expect(screen.getByText("Like")).toBeOnTheScreen();
  });
});
