import { render } from "@testing-library/react-native";
import { Text } from "react-native";
import { GestureRoot } from "./GestureRoot";

test("keeps the app off the system's buttons at its end, and only there", () => {
  const { root } = render(
    <GestureRoot>
      <Text>Explore</Text>
    </GestureRoot>,
  );
  const [area] = root.findAll(({ type }) => String(type) === "RNCSafeAreaView");
  expect(area?.props.edges).toEqual({ top: "off", right: "off", bottom: "additive", left: "off" });
  expect(area?.findAllByType(Text)).toHaveLength(1);
});
