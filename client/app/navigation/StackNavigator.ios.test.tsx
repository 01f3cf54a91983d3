/*
 * Renders a stack of one page and looks at what reaches the native screen, since the gesture
 * itself can't be tried here.
 */
import { NavigationContainer } from "@react-navigation/native";
import { render } from "@testing-library/react-native";
import { Text } from "react-native";
import { screen, stack } from "./routeEntries";
import { StackNavigator } from "./StackNavigator";

test("on iPhones, only a swipe from the edge leads back: elsewhere it moves photos and sliders", () => {
  const page = screen(() => () => <Text>Explore</Text>);
  const { root } = render(
    <NavigationContainer>
      <StackNavigator routes={stack({ Explore: page }).routes} />
    </NavigationContainer>,
  );
  const [top] = root.findAll(({ type }) => String(type) === "RNSScreen");
  // The native component gets the text "false" and not a boolean, so `toBe(false)` would fail.
  expect(top?.props.fullScreenSwipeEnabled).toBe("false");
});
