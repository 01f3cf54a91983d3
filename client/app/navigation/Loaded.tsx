/*
 * Draws a screen whose code may still be loading. Loaded asks its chunk during the first render,
 * so a value that is already there appears without a wait; a promise shows Waiting until it
 * settles. A failed load leads to Failure, and another try starts from its button or when the
 * connection returns. Once loaded, the screen is drawn within Guarded, which shows the same
 * Failure if drawing throws.
 */
import { Component, type ReactNode, useCallback, useEffect, useRef, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { onConnectionChange } from "../../platform/connection";
import { reloadApp } from "../../platform/reloadApp";
import { Button } from "../../ui/kit/Button";
import { PageSpinner } from "../../ui/kit/PageSpinner";
import { TouchableOpacity } from "../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../ui/theme";
import { type Chunk, isOnItsWay } from "./Chunk";

const { color, font, spacing } = DefaultStyle;

/** Most files arrive within this time, and a spinner would only flicker. */
const SPINNER_AFTER_MS = 300;

/**
 * Leaves the page empty at first; a file that arrives in time unmounts this and clears the timer,
 * so no spinner is seen.
 */
function Waiting() {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), SPINNER_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  return <View style={styles.center}>{isLong && <PageSpinner size="small" />}</View>;
}

interface WayBack {
  /** Closes the page; null where nothing lies below it. */
  readonly onBack: (() => void) | null;
}

/** Has no picture: without a connection, none could be loaded. */
function Failure({ onBack, onRetry }: WayBack & { readonly onRetry: () => void }) {
  return (
    <View style={styles.center}>
      <Text accessibilityRole="alert" style={styles.message}>
        {Translation.get("explore.stories_error_description")}
      </Text>
      <Button
        text={Translation.get("landing.splash_button_retry")}
        onPress={onRetry}
        style={styles.button}
      />
      {onBack && (
        <TouchableOpacity onPress={onBack} style={styles.back}>
          <Text style={styles.message}>{Translation.get("settings.back")}</Text>
        </TouchableOpacity>
      )}
    </View>
  );
}

interface GuardedProps extends WayBack {
  readonly children: ReactNode;
}

/**
 * Catches the errors of a screen that can't be drawn.
 * One of them would otherwise take the whole app away.
 */
class Guarded extends Component<GuardedProps, { readonly hasFailed: boolean }> {
  override state = { hasFailed: false };

  /**
   * React calls this to get the state for drawing Failure in place of the children;
   * componentDidCatch then only logs.
   */
  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown): void {
    console.error("A screen could not be drawn", error);
  }

  /**
   * Draws the same children again without loading anything. If they throw once more, Failure comes
   * back. As an arrow function it keeps its `this` when handed on as onRetry.
   */
  private readonly tryAgain = () => this.setState({ hasFailed: false });

  override render() {
    const { onBack, children } = this.props;
    return this.state.hasFailed ? <Failure onBack={onBack} onRetry={this.tryAgain} /> : children;
  }
}

interface Props<Value> extends WayBack {
  readonly chunk: Chunk<Value>;
  readonly children: (loaded: Value) => ReactNode;
}

/** Draws something as soon as its file is there, and offers another try when it can't. */
export function Loaded<Value>({ chunk, onBack, children }: Props<Value>) {
  const [loaded, setLoaded] = useState(() => chunk.get());
  const [hasFailed, setHasFailed] = useState(false);
  // Set by the button alone, not by a returning connection. It is a ref since nothing on screen
  // depends on it.
  const isSecondTry = useRef(false);

  useEffect(() => {
    if (!isOnItsWay(loaded)) {
      return;
    }
    // Turns false when the component goes or another promise takes over, so a late result changes
    // nothing.
    let isCurrent = true;
    loaded.then(
      (value) => isCurrent && setLoaded(() => value),
      (error: unknown) => {
        console.error("A screen could not be loaded", error);
        // A first failure shows Failure at once, without calling reloadApp. After a press on the
        // button, a further failure tries to reload the whole app, and Failure appears only if
        // reloadApp returns something falsy.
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
    setHasFailed(false);
    // Chunk drops a failed promise before Failure is shown, so get() loads anew, and the new
    // promise makes the effect above run again. The value is wrapped in a function because React
    // would call a loaded component as an updater.
    setLoaded(() => chunk.get());
  }, [chunk]);

  useEffect(() => {
    // Starting from true, a first report of being connected starts nothing; it takes a false
    // followed by a true.
    let wasConnected = true;
    const onChange = (isConnected: boolean) => {
      if (isConnected && !wasConnected) {
        tryAgain();
      }
      wasConnected = isConnected;
    };
    // Listens only while Failure is shown, and stops as soon as another try begins.
    return hasFailed ? onConnectionChange(onChange) : undefined;
  }, [hasFailed, tryAgain]);

  if (hasFailed) {
    const onRetry = () => {
      isSecondTry.current = true;
      tryAgain();
    };
    return <Failure onBack={onBack} onRetry={onRetry} />;
  }
  return isOnItsWay(loaded) ? <Waiting /> : <Guarded onBack={onBack}>{children(loaded)}</Guarded>;
}

const styles = StyleSheet.create({
  center: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x2,
    padding: spacing.x3,
  },
  message: { ...font.bodyMedium, color: color.lighterBlack, textAlign: "center" },
  button: { alignSelf: "center", minWidth: 160, backgroundColor: color.brand },
  back: { paddingHorizontal: spacing.x2, paddingVertical: spacing.x1 },
});
