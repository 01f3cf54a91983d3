/*
 * Shows a web page in a frame whose code is imported on mounting, with a spinner until then. Two
 * failures are kept apart: if the import fails, the error view replaces everything and its button
 * runs `load` again; if the page fails, the frame draws the error view with its own `reload`.
 */
import { type ComponentType, useCallback, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useStoreEntry } from "../../api/store/useStored";
import { Utils } from "../../core/Utils";
import type { WebFrameProps } from "../../platform/webFrameProps";
import DefaultStyle from "../theme";
import { ListErrorView } from "./ListErrorView";
import { PageSpinner } from "./PageSpinner";

const { color, sizes } = DefaultStyle;

type FrameProps = "uri" | "isForgetful" | "onTitle" | "onAddress" | "onMessage" | "mayFollow";

interface Props extends Pick<WebFrameProps, FrameProps> {
  /** How the app names itself to the page. */
  readonly userAgent?: string;
}

const spinner = (
  <View style={{ flex: 1, justifyContent: "center", backgroundColor: color.white }}>
    <PageSpinner style={{ height: sizes.x10 }} />
  </View>
);

/** A web page that fills its parent. The code of the web view is loaded when it is first needed. */
export function Webpage({ userAgent = Utils.getUserAgent(), ...page }: Props) {
  const [Frame, setFrame] = useState<ComponentType<WebFrameProps> | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const isConnected = useStoreEntry("CACHE_IS_CONNECTED");

  // It must stay the same function between drawings, since both effects depend on it and would
  // otherwise run each time.
  const load = useCallback(async () => {
    try {
      const { WebFrame } = await import("../../platform/WebFrame");
      // The component is itself a function, and React would call it as an updater if it were
      // passed directly.
      setFrame(() => WebFrame);
      setHasFailed(false);
    } catch (error) {
      console.error("The web view could not be loaded", error);
      setHasFailed(true);
    }
  }, []);

  useEffect(() => void load(), [load]);

  // Tries again when the connection returns. A failure while connected also leads to one more try;
  // if that fails too, `hasFailed` doesn't change and the effect rests.
  useEffect(() => {
    if (hasFailed && isConnected) {
      load();
    }
  }, [hasFailed, isConnected, load]);

  if (hasFailed) {
    return <ListErrorView onPress={load} />;
  }
  return (
    <View style={styles.page}>
      {Frame ? (
        <Frame
          {...page}
          userAgent={userAgent}
          loading={spinner}
          renderFailure={(reload) => <ListErrorView onPress={reload} />}
        />
      ) : (
        spinner
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
});
