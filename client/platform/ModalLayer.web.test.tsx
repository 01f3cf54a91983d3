/*
 * Checks the browser's modal layer for two things: which clicks it lets through after it opens or
 * changes, and where the focus goes while it is open and after it closes.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { Text, TouchableOpacity } from "react-native";
import { giveFocus } from "./giveFocus";
import { ModalLayer } from "./ModalLayer";

test("the second half of a double click presses nothing in a layer that has just opened or changed", () => {
  const onPress = jest.fn();
  const contents = (id: number) => (
    <ModalLayer name="Boost" contentsId={id} onEscape={() => {}}>
      <TouchableOpacity accessibilityRole="button" onPress={onPress} />
    </ModalLayer>
  );
  const click = (detail: number) => fireEvent.click(screen.getByRole("button"), { detail });
  const { rerender } = render(contents(1));
  // The second press of a double click selects no text either.
  expect(fireEvent.mouseDown(screen.getByRole("button"), { detail: 2 })).toBe(false);
  // A count of 2 with no lower one before it is still the tail of an earlier double click. The 1
  // below unlocks the layer, so the next 2 counts as a press.
  click(2);
  expect(onPress).not.toHaveBeenCalled();
  click(1);
  click(2);
  expect(onPress).toHaveBeenCalledTimes(2);
  // A new `contentsId` locks the layer again, so the third click in a row is swallowed.
  rerender(contents(2));
  click(3);
  expect(onPress).toHaveBeenCalledTimes(2);
  // Clicks by a key or a screen reader have the count 0.
  click(0);
  expect(onPress).toHaveBeenCalledTimes(3);
});

test("when the page below has changed meanwhile, the focus goes to where the new one wants it", () => {
  const page = (button: string, isAsking: boolean) => (
    <>
      <button type="button" key={button}>
        {button}
      </button>
      {isAsking && (
        <ModalLayer name="Block?" contentsId={1} onEscape={() => {}}>
          <Text>Block?</Text>
        </ModalLayer>
      )}
    </>
  );
  const { rerender } = render(page("Block", false));
  screen.getByRole("button").focus();
  rerender(page("Block", true));
  rerender(page("Search", true));
  // The key has replaced the button noted at opening. Focus given this way makes the layer note
  // the new button, then take the focus back.
  giveFocus(screen.getByRole("button"));
  expect(document.activeElement).toBe(screen.getByRole("dialog"));
  rerender(page("Search", false));
  expect(document.activeElement).toBe(screen.getByRole("button"));
});
