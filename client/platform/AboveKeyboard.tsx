import { type ReactNode, useEffect, useState } from "react";
import { Animated, StyleSheet } from "react-native";
import { onKeyboard } from "./keyboard";
import { isIos } from "./system";

/**
 * Ends where the keyboard begins, and moves with it. Android makes the whole window smaller by itself.
 */
export function AboveKeyboard({ children }: { readonly children: ReactNode }) {
  const [paddingBottom] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!isIos()) {
      return;
    }
    const moveTo = (toValue: number, duration = 0) =>
      Animated.timing(paddingBottom, { toValue, duration, useNativeDriver: false }).start();
    const ends = [
      onKeyboard("show", moveTo),
      onKeyboard("hide", (_height, duration) => moveTo(0, duration)),
    ];
    return () => {
      for (const end of ends) {
        end();
      }
    };
  }, [paddingBottom]);
  return <Animated.View style={[styles.fill, { paddingBottom }]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
