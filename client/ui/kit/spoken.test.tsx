/*
 * Checks what assistive technology is told: the calls that announce an alert, and the name and
 * role of a switch.
 */
import { render, screen } from "@testing-library/react-native";
import { AccessibilityInfo } from "react-native";
import { AlertText } from "./AlertText";
import { SwitchWithLabel } from "./SwitchWithLabel";

test("a phone's screen reader reads an alert when it appears, and when its text changes", () => {
  const say = jest.spyOn(AccessibilityInfo, "announceForAccessibility");
  render(<AlertText>Wrong code</AlertText>);
  screen.rerender(<AlertText>Wrong code</AlertText>);
  screen.rerender(<AlertText>Try again later</AlertText>);
  // Three renders make two announcements, because the second render has the same text. A repeated
  // one would interrupt the member for nothing.
  expect(say.mock.calls).toEqual([["Wrong code"], ["Try again later"]]);
});

test("a switch has the name of its label", () => {
  render(<SwitchWithLabel label="Only once" value={false} onValueChange={() => {}} />);
  const control = screen.getByLabelText("Only once");
  expect(control.props).toMatchObject({ accessibilityRole: "switch" });
});
