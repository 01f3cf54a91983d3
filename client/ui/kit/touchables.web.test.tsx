/*
 * Checks in a browser's DOM that the touchables work without a finger: they take the focus, react
 * to keys and describe themselves with ARIA attributes that suit their role.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { Text, View } from "react-native";
import { TouchableHighlight } from "./TouchableHighlight";
import { TouchableOpacity } from "./TouchableOpacity";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const touchables = { TouchableOpacity, TouchableHighlight, TouchableWithoutFeedback };

describe.each(Object.entries(touchables))("in a browser %s", (_, Touchable) => {
  test.each(["checkbox", "link"] as const)("is pressed with the keyboard as a %s", (role) => {
    const onPress = jest.fn();
    render(
      <Touchable accessibilityRole={role} onPress={onPress}>
        <View>
          <Text>Terms</Text>
        </View>
      </Touchable>,
    );
    const view = screen.getByRole(role, { name: "Terms" });
    expect(view.tabIndex).toBe(0);
    view.focus();
    for (const key of ["Enter", " "]) {
      fireEvent.keyDown(view, { key });
      fireEvent.keyUp(view, { key });
    }
    // Each key goes down and up but counts as one press, so two keys make two calls.
    expect(onPress).toHaveBeenCalledTimes(2);
  });

  test("tells as a button whether it is on", () => {
    render(
      <Touchable aria-selected onPress={() => {}}>
        <View />
      </Touchable>,
    );
    // ARIA has no selected state for buttons, so it is turned into `aria-pressed`, which the
    // `pressed` filter looks for.
    expect(screen.getByRole("button", { pressed: true }).hasAttribute("aria-selected")).toBe(false);
  });

  test("is kept from screen readers when only fingers need it", () => {
    render(
      <Touchable aria-hidden onPress={() => {}}>
        <View />
      </Touchable>,
    );
    // Queries by role skip whatever is hidden from screen readers, so finding nothing proves the
    // attribute arrived.
    expect(screen.queryByRole("button")).toBeNull();
  });
});
