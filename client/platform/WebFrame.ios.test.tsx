/*
 * Calls the handlers of the phone's own web view by hand, as the phone would, and watches what
 * `WebFrame` does in return. Decisions about loading arrive at `mockDecide`, addresses for the
 * system at `Linking`, and scripts and reloads at `Commands`. The scripts are really run, in a
 * context with an invented `location`, since part of the origin check is inside them.
 */
import { runInNewContext } from "node:vm";
import { render } from "@testing-library/react-native";
import { Linking, View } from "react-native";
import { Commands } from "react-native-webview/lib/RNCWebViewNativeComponent";
import { WebFrame } from "./WebFrame";
import type { RunInPage, WebFrameProps } from "./webFrameProps";

const mockDecide = jest.fn();
// The arrow function reads `mockDecide` at each call: the module may be set up before the constant
// has its value.
jest.mock("react-native-webview/lib/NativeRNCWebViewModule", () => ({
  __esModule: true,
  default: { shouldStartLoadWithLockIdentifier: (mayLoad: boolean) => mockDecide(mayLoad) },
}));

afterEach(() => jest.restoreAllMocks());

/** Shows a page, and returns the phone's own view with it. */
function show(uri: string, props: Partial<WebFrameProps> = {}) {
  const { root } = render(
    <WebFrame
      uri={uri}
      userAgent=""
      loading={<View />}
      renderFailure={() => <View />}
      {...props}
    />,
  );
  return root.find((view) => String(view.type) === "RNCWebView");
}

test.each([
  ["https://help.example/faq", true],
  ["about:srcdoc", true],
  ["blob:https://help.example/1f0c", true],
  ["data:text/html,<p>Pay", true],
  ["tel:+31201234567", false],
])("opens %s within the page: %s", async (url, isWithin) => {
  jest.spyOn(Linking, "canOpenURL").mockResolvedValue(true);
  const open = jest.spyOn(Linking, "openURL").mockResolvedValue(true);
  const page = show("https://help.example");
  page.props.onShouldStartLoadWithRequest({ nativeEvent: { url, lockIdentifier: 1 } });
  // `openURL` follows only once the promise of `canOpenURL` has resolved, so the test lets such
  // callbacks run first.
  await new Promise((resolve) => setImmediate(resolve));
  expect(mockDecide).toHaveBeenLastCalledWith(isWithin);
  expect(open.mock.calls).toEqual(isWithin ? [] : [[url]]);
});

// `mayFollow` refuses everything here, so a true result means that it wasn't asked: for a frame,
// or for the very address in `uri`.
test.each([
  ["https://elsewhere.example", true, false],
  // Android leaves `isTopFrame` out.
  ["https://elsewhere.example", undefined, false],
  ["https://elsewhere.example/advert", false, true],
  ["https://help.example", true, true],
])(
  "`mayFollow` decides about the links of the page, but not about its frames: %s",
  (url, isTopFrame, isWithin) => {
    const page = show("https://help.example", { mayFollow: () => false });
    const nativeEvent = { url, isTopFrame, lockIdentifier: 1 };
    page.props.onShouldStartLoadWithRequest({ nativeEvent });
    expect(mockDecide).toHaveBeenLastCalledWith(isWithin);
  },
);

// Null means that the message is dropped before `onMessage`. In the second row it is heard, but
// the script finds another origin and does nothing. The two after it only resemble the shop: one
// has a longer host name, the other has the shop's name as a user name before the @.
test.each([
  ["https://shop.example:443/thanks", "https://shop.example", 1],
  // The member has followed a link since the page asked.
  ["https://SHOP.example/thanks", "https://other.example", 0],
  ["https://shop.example.other.example/", null, 0],
  ["https://shop.example@other.example/", null, 0],
  ["http://shop.example/", null, 0],
  ["about:srcdoc", null, 0],
])("a message from %s, with the page now at %s, gets %i answers", (url, visited, answers) => {
  const inject = jest.spyOn(Commands, "injectJavaScript").mockReturnValue();
  const hear = jest.fn((_text: string, run: RunInPage) => run("answer()"));
  const page = show("https://shop.example/pay?key=1", { onMessage: hear });
  page.props.onMessage({ nativeEvent: { url, data: "buy" } });
  expect(hear).toHaveBeenCalledTimes(visited === null ? 0 : 1);
  const answer = jest.fn();
  for (const [, script] of inject.mock.calls) {
    runInNewContext(script, { location: { origin: visited }, answer });
  }
  expect(answer).toHaveBeenCalledTimes(answers);
});

test("a page that the phone has ended to save memory is loaded again", () => {
  const reload = jest.spyOn(Commands, "reload").mockReturnValue();
  show("https://shop.example").props.onContentProcessDidTerminate({ nativeEvent: {} });
  expect(reload).toHaveBeenCalledTimes(1);
});
