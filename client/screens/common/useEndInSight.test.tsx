/*
 * Checks how far `useEndInSight` scrolls a form once its field has the focus and the keyboard
 * takes room away. Layout events are fired by hand, as nothing is measured in a test.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { ScrollView, Text, TextInput, View } from "react-native";
import { useEndInSight } from "./useEndInSight";

const scrollTo = jest.spyOn(ScrollView.prototype, "scrollTo");
beforeEach(() => scrollTo.mockClear());

function Form() {
  const { scrollView, field, fieldArea } = useEndInSight();
  return (
    <ScrollView testID="form" {...scrollView}>
      <View testID="area" {...fieldArea}>
        <TextInput aria-label="Message" {...field} />
      </View>
      <Text>Costs 100 credits</Text>
    </ScrollView>
  );
}

// The content ends at 500 and the field starts at 260. The hook takes the smaller of `500 - room`
// and the field's top, plus whatever part of the field exceeds the room: min(200, 260), min(420,
// 260) and min(420, 260 + 70).
test.each([
  ["the price below the field", { room: 300, field: 60 }, 200],
  ["the field, where a small phone has no room for both", { room: 80, field: 60 }, 260],
  ["the last lines of a text that is longer than the room for it", { room: 80, field: 150 }, 330],
])("while a member types, the keyboard leaves in sight: %s", (_, { room, field }, y) => {
  render(<Form />);
  const layout = (name: string, values: object) =>
    fireEvent(screen.getByTestId(name), "layout", { nativeEvent: { layout: values } });
  fireEvent(screen.getByTestId("form"), "contentSizeChange", 320, 500);
  layout("area", { y: 260, height: field });
  layout("form", { height: 480 });
  expect(scrollTo).not.toHaveBeenCalled();
  // Until this event the hook only records sizes, which is why nothing has scrolled so far.
  fireEvent(screen.getByLabelText("Message"), "focus");
  layout("form", { height: room });
  expect(scrollTo).toHaveBeenLastCalledWith({ y });
});
