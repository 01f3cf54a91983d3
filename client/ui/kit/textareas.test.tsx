/*
 * Checks how the two multi-line fields treat typed text, the owner's value and their height.
 * Nothing is laid out in a test, so the height of the text is reported by hand through the event
 * that a device would send.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { PixelRatio, type TextInput } from "react-native";
import { TextareaAutoGrow } from "./TextareaAutoGrow";
import { TextareaWithLimit } from "./TextareaWithLimit";

const field = () => screen.getByLabelText("Message");
const reportHeight = (height: number) =>
  fireEvent(field(), "contentSizeChange", { nativeEvent: { contentSize: { height } } });

// Lengths count UTF-16 units, and an emoji like this one has two. After 139 letters it would end
// at 141, and a cut at 140 would leave half of it, so 139 remain. The last text has just 140
// units, yet its lone half is dropped too.
test.each([
  ["an ordinary text", "Hello", "Hello", "5 / 140"],
  ["a text that is too long", "x".repeat(150), "x".repeat(140), "140 / 140"],
  ["an emoji across the limit", `${"x".repeat(139)}😀`, "x".repeat(139), "139 / 140"],
  ["an emoji that a keyboard has cut", `${"x".repeat(139)}\ud83d`, "x".repeat(139), "139 / 140"],
])("keeps what fits of %s", (_, typed, kept, counter) => {
  const onChange = jest.fn();
  render(<TextareaWithLimit aria-label="Message" limit={140} onChange={onChange} />);
  fireEvent.changeText(field(), typed);
  // The owner hears of a change once, and gets the shortened text rather than the typed one.
  expect(onChange.mock.calls).toEqual([[kept]]);
  expect(field().props.value).toBe(kept);
  expect(screen.getByText(counter)).toBeTruthy();
});

test("a new value of the owner replaces what was typed, and an equal one does not", () => {
  const area = (value: string) => (
    <TextareaWithLimit aria-label="Message" limit={9} value={value} />
  );
  render(area("Hi"));
  fireEvent.changeText(field(), "Hi you");
  // The owner passes the same value as before, so the typed text stays.
  screen.rerender(area("Hi"));
  expect(field().props.value).toBe("Hi you");
  screen.rerender(area(""));
  expect(field().props.value).toBe("");
  expect(screen.getByText("0 / 9")).toBeTruthy();
});

// Heights are rounded up to lines of 20: 45 needs three lines and gives 60, 30 needs two, and 61
// needs a fourth for a single point.
test.each([
  ["Hi", 45, 60],
  ["Hi", 30, 40],
  ["Hi", 61, 80],
])(
  "the field for %p grows by whole lines: with a text of %d it is %d high",
  (value, textHeight, height) => {
    // Fixes the font scale, so that a line counts as exactly 20.
    jest.spyOn(PixelRatio, "getFontScale").mockReturnValue(1);
    const size = { initialHeight: 40, lineHeight: 20 };
    render(<TextareaAutoGrow aria-label="Message" value={value} {...size} />);
    reportHeight(textHeight);
    expect(field()).toHaveStyle({ height });
  },
);

test("a field is as low as at first once it is empty again", () => {
  const area = (value: string) => (
    <TextareaAutoGrow aria-label="Message" value={value} initialHeight={40} />
  );
  render(area("Hi"));
  reportHeight(100);
  expect(field()).toHaveStyle({ height: 100 });
  screen.rerender(area(""));
  expect(field()).toHaveStyle({ minHeight: 40 });
  expect(field()).not.toHaveStyle({ height: 100 });
});

test("clearing a field also drops the word that the keyboard is still composing", () => {
  const area = createRef<TextareaAutoGrow>();
  render(<TextareaAutoGrow ref={area} aria-label="Message" initialHeight={40} />);
  const steps: unknown[] = [];
  const input = area.current?.textInput as { current: unknown };
  // Takes the place of the native input and records the order of the calls.
  input.current = {
    setNativeProps: (props: object) => steps.push(props),
    clear: () => steps.push("clear"),
  } as unknown as TextInput;
  area.current?.clear();
  expect(steps).toEqual([{ keyboardType: "email-address" }, { keyboardType: "default" }, "clear"]);
  input.current = null;
  // Without a native input, clearing must do nothing; an exception here would fail the test.
  area.current?.clear();
});
