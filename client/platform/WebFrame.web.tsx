import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { onConnectionChange } from "./connection";
import type { WebFrameProps } from "./webFrameProps";

const ALLOWED = "allow-forms allow-popups allow-popups-to-escape-sandbox allow-scripts";

/** With `allow-same-origin`, a page from the app's own address could reach into the app. */
function permissionsOf(page: URL): string {
  return page.origin === window.location.origin ? ALLOWED : `${ALLOWED} allow-same-origin`;
}

/** Null for any address but a web page's: "javascript:", for example, would run in the app. */
function readPage(uri: string): URL | null {
  const base = window.location.href;
  const page = URL.canParse(uri, base) ? new URL(uri, base) : null;
  return page && /^https?:$/.test(page.protocol) ? page : null;
}

/** Shows a web page in the app, as far as the page lets itself be framed. */
export function WebFrame({ uri, loading, onTitle, onMessage }: WebFrameProps) {
  const [loaded, setLoaded] = useState<string>();
  const [mayLoad, setMayLoad] = useState(navigator.onLine);
  const frame = useRef<HTMLIFrameElement>(null);
  const page = readPage(uri);
  const pageOrigin = page?.origin;

  // Without a connection, the frame would show the browser's error page, and keep it.
  useEffect(() => onConnectionChange((isConnected) => isConnected && setMayLoad(true)), []);

  useEffect(() => {
    if (!pageOrigin || !onMessage) {
      return;
    }
    const hear = ({ source, origin, data }: MessageEvent) => {
      const { contentWindow } = frame.current ?? {};
      if (contentWindow && source === contentWindow && origin === pageOrigin) {
        onMessage(String(data), (script) => contentWindow.postMessage(script, pageOrigin));
      }
    };
    window.addEventListener("message", hear);
    return () => window.removeEventListener("message", hear);
  }, [pageOrigin, onMessage]);

  if (!page) {
    return null;
  }
  return (
    <View style={styles.fill}>
      {mayLoad && (
        <iframe
          ref={frame}
          key={uri}
          src={page.href}
          // Screen readers read this out. The title of the
          // app's page says more than the address of the frame.
          title={document.title}
          sandbox={permissionsOf(page)}
          onLoad={() => {
            setLoaded(uri);
            onTitle?.(page.hostname);
          }}
          style={{ border: 0, flex: 1 }}
        />
      )}
      {loaded !== uri && <View style={StyleSheet.absoluteFill}>{loading}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
