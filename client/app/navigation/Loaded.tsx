import {
  Component,
  type ComponentType,
  type ReactNode,
  useCallback,
  useEffect,
  useRef,
  useState,
} from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/Translation";
import { Utils } from "../../core/Utils";
import { reloadApp } from "../../platform/reloadApp";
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

function Failure({ onRetry }: { readonly onRetry: () => void }) {
  return (
    <View style={styles.center}>
      <Text style={styles.message}>{Translation.get("explore.stories_error_description")}</Text>
      <Button
        text={Translation.get("landing.splash_button_retry")}
        onPress={onRetry}
        style={styles.button}
      />
    </View>
  );
}

/** Without it, one screen that can't be drawn would take the whole app away. */
class Guarded extends Component<{ readonly children: ReactNode }, { readonly hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown): void {
    console.error("A screen could not be drawn", error);
  }

  private readonly tryAgain = () => this.setState({ hasFailed: false });

  override render() {
    return this.state.hasFailed ? <Failure onRetry={this.tryAgain} /> : this.props.children;
  }
}

interface Props<ChunkProps> {
  readonly chunk: Chunk<ChunkProps>;
  readonly props: ChunkProps;
  /** Drawn until the file is there. */
  readonly waiting?: ReactNode;
}

/** Draws a component as soon as its file is there, and offers another try when it can't. */
export function Loaded<ChunkProps extends object>(own: Props<ChunkProps>) {
  const { chunk, props, waiting = <Waiting /> } = own;
  const [loaded, setLoaded] = useState(() => chunk.get());
  const [hasFailed, setHasFailed] = useState(false);
  const isSecondTry = useRef(false);

  useEffect(() => {
    if (!Utils.isPromise(loaded)) {
      return;
    }
    let isCurrent = true;
    loaded.then(
      (component) => isCurrent && setLoaded(() => component),
      (error: unknown) => {
        console.error("A screen could not be loaded", error);
        if (isCurrent && !(isSecondTry.current && reloadApp())) {
          setHasFailed(true);
        }
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [loaded]);

  const tryAgain = useCallback(() => {
    isSecondTry.current = true;
    setHasFailed(false);
    setLoaded(() => chunk.get());
  }, [chunk]);

  if (hasFailed) {
    return <Failure onRetry={tryAgain} />;
  }
  if (Utils.isPromise(loaded)) {
    return waiting;
  }
  const Screen: ComponentType<ChunkProps> = loaded;
  return (
    <Guarded>
      <Screen {...props} />
    </Guarded>
  );
}

const styles = StyleSheet.create({
  center: { flex: 1, alignItems: "center", justifyContent: "center", padding: spacing.x3 },
  message: { ...font.bodyMedium, color: color.lighterBlack, textAlign: "center" },
  button: { marginTop: spacing.x2, backgroundColor: color.brand },
});
