import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import WebView from "react-native-webview";
import { originOf } from "./originOf";
import type { RunInPage, WebFrameProps } from "./webFrameProps";

/**
 * Addresses that open within the page. All others, such as a telephone
 * number, go to the system. The last three are those of frames that a
 * page fills itself, for example with a player or a payment form.
 */
const ADDRESSES_OF_PAGES = ["http://*", "https://*", "about:srcdoc", "blob:*", "data:*"];

/** Shows a web page in the app. Import this file only when it is needed: it loads the web view. */
export function WebFrame(props: WebFrameProps) {
  const { uri, userAgent, isForgetful, loading, renderFailure } = props;
  const { onTitle, onAddress, onMessage, mayFollow } = props;
  const view = useRef<WebView>(null);
  const reload = () => view.current?.reload();
  const [replacements, setReplacements] = useState(0);
  const origin = originOf(uri);
  // The script itself checks the origin: the page may have moved on since it sent its message.
  const run: RunInPage = (script) =>
    view.current?.injectJavaScript(
      `if (location.origin === ${JSON.stringify(origin)}) { ${script} } true;`,
    );
  return (
    <WebView
      key={replacements}
      ref={view}
      source={{ uri }}
      userAgent={userAgent}
      incognito={isForgetful}
      originWhitelist={ADDRESSES_OF_PAGES}
      startInLoadingState
      allowsInlineMediaPlayback
      onShouldStartLoadWithRequest={
        // Android asks only about the top frame, and leaves `isTopFrame` out.
        mayFollow &&
        (({ url, isTopFrame }) => isTopFrame === false || url === uri || mayFollow(url))
      }
      onMessage={
        onMessage &&
        (({ nativeEvent: { url, data } }) => {
          if (origin && originOf(url) === origin) {
            onMessage(data, run);
          }
        })
      }
      onNavigationStateChange={({ title, url, loading: isLoading }) => {
        if (title) {
          onTitle?.(title);
        }
        if (!isLoading) {
          onAddress?.(url);
        }
      }}
      // The address stays out of the log: it may hold a key of the member's.
      onError={({ nativeEvent }) =>
        console.warn("Could not show a web page", nativeEvent.description)
      }
      // A phone that needs memory ends the page while another app is in front, such as a bank's. Its
      // view would stay white: on iOS it can load again, on Android a new one has to take its place.
      onContentProcessDidTerminate={reload}
      onRenderProcessGone={() => setReplacements((count) => count + 1)}
      renderLoading={() => <View style={StyleSheet.absoluteFill}>{loading}</View>}
      renderError={() => <View style={StyleSheet.absoluteFill}>{renderFailure(reload)}</View>}
    />
  );
}
