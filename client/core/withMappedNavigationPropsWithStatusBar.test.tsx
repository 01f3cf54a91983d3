/*
 * Checks how the parameters of a route join the properties of a screen, first with screenProps
 * alone and then with a wrapped screen that is really drawn.
 */
import { render, screen } from "@testing-library/react-native";
import { Component } from "react";
import { Text } from "react-native";
import {
  screenProps,
  withMappedNavigationPropsWithStatusBar,
} from "./withMappedNavigationPropsWithStatusBar";

const navigation = { navigate: () => {} };
const onDone = () => {};
const given = { navigation, onDone, title: "Profile" };

describe("a route", () => {
  // Each row holds a name, the parameters of the route and the properties expected from them.
  test.each([
    ["adds parameters", { userId: 12, extra: "a" }, { ...given, userId: 12, extra: "a" }],
    ["replaces plain values", { title: "Photos" }, { ...given, title: "Photos" }],
    ["never replaces the navigation", { navigation: "x" }, given],
    ["never replaces an operation by a text", { onDone: "x", onBack: "x" }, given],
    ["keeps React's own names out", { ref: "x", key: "x" }, given],
  ])("%s", (_, params, props) => {
    // onBack exists as a default only, not in the given properties. That is enough to turn the
    // text "x" away, and the result has no onBack at all, as defaults are consulted but not merged
    // in.
    expect(screenProps(given, params, { onBack: () => {} })).toEqual(props);
  });

  test("can replace an operation by another one", () => {
    const other = () => {};
    expect(screenProps(given, { onDone: other }).onDone).toBe(other);
  });
});

test("draws the screen with its parameters, and declares what the screen declares", () => {
  // The static sits on the parent class, so it is found only if the copying climbs from Profile to
  // Base.
  class Base extends Component<{ userId: number; label: string }> {
    static navigationOptions = { header: null };
  }
  class Profile extends Base {
    render() {
      return <Text>{`${this.props.label} ${this.props.userId}`}</Text>;
    }
  }
  const Screen = withMappedNavigationPropsWithStatusBar(Profile, { label: "Member" });
  render(<Screen navigation={navigation} route={{ name: "Profile", params: { userId: 12 } }} />);
  expect(screen.getByText("Member 12")).toBeTruthy();
  expect({ ...Object.getOwnPropertyDescriptors(Screen) }).toMatchObject({
    navigationOptions: { value: Profile.navigationOptions },
  });
});
