import { render, screen } from "@testing-library/react-native";
import { TextareaAutoGrow } from "./TextareaAutoGrow";
import { TextareaWithLimit } from "./TextareaWithLimit";

test.each([
  ["a message", 40, <TextareaAutoGrow key="1" aria-label="Text" value="Hi" initialHeight={40} />],
  ["a text with a limit", 30, <TextareaWithLimit key="2" aria-label="Text" value="Hi" limit={9} />],
])("leaves the height of %s to the system, which fits it only without one", (_, least, area) => {
  render(area);
  expect(screen.getByLabelText("Text")).toHaveStyle({ minHeight: least, height: undefined });
});
