import { useState } from "react";
import { StyleSheet, Text, type TextProps } from "react-native";

interface KeyEvent {
  readonly key: string;
  readonly currentTarget: { click(): void };
}

/**
 * Lets the Enter key press the link in a browser, which does so by itself only for its own links
 * and buttons. Phones ignore this.
 */
const KEYBOARD = {
  tabIndex: 0 as const,
  onKeyDown: ({ key, currentTarget }: KeyEvent) => {
    if (key === "Enter") {
      currentTarget.click();
    }
  },
};

/** Words in the middle of a text that can be pressed. */
export function LinkWrapper({ style, ...props }: TextProps) {
  const [isPressed, setIsPressed] = useState(false);
  const release = () => setIsPressed(false);
  // In a browser a text tells of a press only when it is over; these events tell everywhere.
  const touch = {
    onStartShouldSetResponder: () => true,
    onResponderGrant: () => setIsPressed(true),
    onResponderRelease: release,
    onResponderTerminate: release,
  };
  return (
    <Text
      accessibilityRole="link"
      suppressHighlighting
      style={[style, isPressed && styles.pressed]}
      {...KEYBOARD}
      {...touch}
      {...props}
    />
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.5 } });
