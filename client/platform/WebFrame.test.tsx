/*
 * Reports the end of the page's process by hand, and checks that React then makes another native
 * view.
 */
import { act, render, screen } from "@testing-library/react-native";
import { View } from "react-native";
import { WebFrame } from "./WebFrame";

jest.mock("react-native-webview/lib/NativeRNCWebViewModule", () => ({}));

test("a new view takes the place of one whose page the phone has ended to save memory", () => {
  const view = <View />;
  render(
    <WebFrame uri="https://shop.example" userAgent="" loading={view} renderFailure={() => view} />,
  );
  // Searches afresh on each call: the changed `key` gives another instance, which `toBe` tells
  // from the old one.
  const page = () => screen.root.find(({ type }) => String(type) === "RNCWebView");
  const ended = page();
  act(() => ended.props.onRenderProcessGone({ nativeEvent: {} }));
  expect(page()).not.toBe(ended);
});
