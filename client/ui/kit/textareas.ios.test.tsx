/*
 * Checks on iOS that both kinds of text field set a least height only: 40 comes from
 * `initialHeight`, while 30 is the limited field's own, as no height is passed to it.
 */
import { render, screen } from "@testing-library/react-native";
import { TextareaAutoGrow } from "./TextareaAutoGrow";
import { TextareaWithLimit } from "./TextareaWithLimit";

test.each([
  ["a message", 40, <TextareaAutoGrow key="1" aria-label="Text" value="Hi" initialHeight={40} />],
  ["a text with a limit", 30, <TextareaWithLimit key="2" aria-label="Text" value="Hi" limit={9} />],
])(
  "on an iPhone, the field for %s has no height of its own, so that the system can fit it to the text",
  (_, least, area) => {
    render(area);
    expect(screen.getByLabelText("Text")).toHaveStyle({ minHeight: least, height: undefined });
  },
);
