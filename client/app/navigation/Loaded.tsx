import { type ComponentType, type ReactNode, useCallback, useEffect, useState } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/Translation";
import { Utils } from "../../core/Utils";
import { Button } from "../../ui/kit/Button";
import DefaultStyle from "../../ui/theme";
import type { Chunk } from "./Chunk";

const { color, font, spacing } = DefaultStyle;

/** Most files are there before anybody could see a spinner. */
const SPINNER_AFTER_MS = 300;

function Waiting() {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), SPINNER_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return <View style={styles.center}>{isLong && <ActivityIndicator color={color.brand} />}</View>;
}

interface Props<ChunkProps> {
  readonly chunk: Chunk<ChunkProps>;
  readonly props: ChunkProps;
  /** Drawn until the file is there. */
  readonly waiting?: ReactNode;
}

/** Draws a component as soon as its file is there, and offers another try when it can't be had. */
export function Loaded<ChunkProps extends object>(own: Props<ChunkProps>) {
  const { chunk, props, waiting = <Waiting /> } = own;
  const [loaded, setLoaded] = useState(() => chunk.get());
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    if (!Utils.isPromise(loaded)) {
      return;
    }
    let isCurrent = true;
    loaded.then(
      (component) => isCurrent && setLoaded(() => component),
      (error: unknown) => {
        console.error("A screen could not be loaded", error);
        if (isCurrent) {
          setHasFailed(true);
        }
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [loaded]);

  const tryAgain = useCallback(() => {
    setHasFailed(false);
    setLoaded(() => chunk.get());
  }, [chunk]);

  if (hasFailed) {
    return (
      <View style={styles.center}>
        <Text style={styles.message}>{Translation.get("explore.stories_error_description")}</Text>
        <Button
          text={Translation.get("landing.splash_button_retry")}
          onPress={tryAgain}
          style={styles.button}
        />
      </View>
    );
  }
  if (Utils.isPromise(loaded)) {
    return waiting;
  }
  const Component: ComponentType<ChunkProps> = loaded;
  return <Component {...props} />;
}

const styles = StyleSheet.create({
  center: { flex: 1, alignItems: "center", justifyContent: "center", padding: spacing.x3 },
  message: { ...font.bodyMedium, color: color.lighterBlack, textAlign: "center" },
  button: { marginTop: spacing.x2, backgroundColor: color.brand },
});
