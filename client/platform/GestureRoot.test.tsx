import { fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { GestureRoot } from "./GestureRoot";

test("draws the app only when the height of the system's bars is known, and above the lower one", () => {
  const { root } = render(
    <GestureRoot>
      <Text>Explore</Text>
    </GestureRoot>,
  );
  expect(screen.queryByText("Explore")).toBeNull();
  const find = (name: string) => root.findAll(({ type }) => String(type) === name)[0];
  const insets = { top: 24, right: 0, bottom: 48, left: 0 };
  fireEvent(find("RNCSafeAreaProvider") ?? root, "insetsChange", { nativeEvent: { insets } });
  const area = find("RNCSafeAreaView");
  expect(area?.props.edges).toEqual({ top: "off", right: "off", bottom: "additive", left: "off" });
  expect(area?.findAllByType(Text)).toHaveLength(1);
});
