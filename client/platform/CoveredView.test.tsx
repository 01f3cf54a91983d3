import { render, screen } from "@testing-library/react-native";
import { Text, View } from "react-native";
import { CoveredView } from "./CoveredView";
import { ModalLayer } from "./ModalLayer";

const layer = (name: string) => (
  <ModalLayer name={name} contentsId={0} onEscape={() => {}}>
    <Text>{name}</Text>
  </ModalLayer>
);

test.each([
  ["nothing", "Page, Tabs"],
  ["Menu", "Menu, Tabs"],
  ["Dialog", "Dialog"],
  ["Menu and Dialog", "Dialog"],
])("with this open: %s, screen readers get to: %s", (open, heard) => {
  const app = (shown: string) => (
    <>
      <CoveredView>
        <View>
          <CoveredView>
            <Text>Page</Text>
          </CoveredView>
          {shown.includes("Menu") && layer("Menu")}
        </View>
        <Text>Tabs</Text>
      </CoveredView>
      {shown.includes("Dialog") && layer("Dialog")}
    </>
  );
  render(app(open));
  const hear = () => screen.getAllByText(/./, { includeHiddenElements: false });
  expect(hear().map(({ props }) => props.children)).toEqual(heard.split(", "));
  screen.rerender(app("nothing"));
  expect(hear()).toHaveLength(2);
});
