import { render } from "@testing-library/react-native";
import { Linking, View } from "react-native";
import { WebFrame } from "./WebFrame";

const mockDecide = jest.fn();
jest.mock("react-native-webview/lib/NativeRNCWebViewModule", () => ({
  __esModule: true,
  default: { shouldStartLoadWithLockIdentifier: (mayLoad: boolean) => mockDecide(mayLoad) },
}));

afterEach(() => jest.restoreAllMocks());

test.each([
  ["https://help.example/faq", true],
  ["about:srcdoc", true],
  ["blob:https://help.example/1f0c", true],
  ["data:text/html,<p>Pay", true],
  ["tel:+31201234567", false],
])("opens %s within the page: %s", async (url, isWithin) => {
  jest.spyOn(Linking, "canOpenURL").mockResolvedValue(true);
  const open = jest.spyOn(Linking, "openURL").mockResolvedValue(true);
  const { root } = render(
    <WebFrame
      uri="https://help.example"
      userAgent=""
      loading={<View />}
      renderFailure={() => <View />}
    />,
  );
  const page = root.find((view) => String(view.type) === "RNCWebView");
  page.props.onShouldStartLoadWithRequest({ nativeEvent: { url, lockIdentifier: 1 } });
  await new Promise((resolve) => setImmediate(resolve));
  expect(mockDecide).toHaveBeenLastCalledWith(isWithin);
  expect(open.mock.calls).toEqual(isWithin ? [] : [[url]]);
});
