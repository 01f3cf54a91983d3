/*
 * Passes its label on to `TransparentButton` and takes away the border there.
 */
import { StyleSheet } from "react-native";
import { TransparentButton } from "./TransparentButton";

interface Props {
  readonly text: string;
  readonly onPress?: () => void;
}

/**
 * Default for `onPress`: the warning appears when the handler is called, not at render.
 */
const reportMissing = () => console.warn("[CancelButton] Missing onPress prop");

/** A button that is nothing but a white label. */
export function CancelButton({ text, onPress = reportMissing }: Props) {
  return <TransparentButton text={text} onPress={onPress} style={styles.body} />;
}

const styles = StyleSheet.create({ body: { borderWidth: 0 } });
