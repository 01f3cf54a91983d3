import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import WebView from "react-native-webview";
import { originOf } from "./originOf";
import type { RunInPage, WebFrameProps } from "./webFrameProps";

/**
 * What opens within the page; all else, such as a telephone number, goes to the system. Pages put frames
 * of their own, such as a player or a form of payment, at addresses that hold their content.
 */
const ADDRESSES_OF_PAGES = ["http://*", "https://*", "about:srcdoc", "blob:*", "data:*"];

/** Shows a web page in the app. Importing this loads the web view, so do it when one is needed. */
export function WebFrame(props: WebFrameProps) {
  const { uri, userAgent, isForgetful, loading, renderFailure } = props;
  const { onTitle, onAddress, onMessage, mayFollow } = props;
  const view = useRef<WebView>(null);
  const reload = () => view.current?.reload();
  const origin = originOf(uri);
  // Asked in the page itself: it may have moved on since it posted.
  const run: RunInPage = (script) =>
    view.current?.injectJavaScript(
      `if (location.origin === ${JSON.stringify(origin)}) { ${script} } true;`,
    );
  return (
    <WebView
      ref={view}
      source={{ uri }}
      userAgent={userAgent}
      incognito={isForgetful}
      originWhitelist={ADDRESSES_OF_PAGES}
      startInLoadingState
      allowsInlineMediaPlayback
      onShouldStartLoadWithRequest={
        // Android asks only about the page itself, and doesn't say so.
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
      renderLoading={() => <View style={StyleSheet.absoluteFill}>{loading}</View>}
      renderError={() => <View style={StyleSheet.absoluteFill}>{renderFailure(reload)}</View>}
    />
  );
}
