/*
 * Draws a label in the middle of the brand's gradient with an arrow at its end, or a spinner in
 * the arrow's place while more is loading. The caller owns the loading state.
 */
import { ActivityIndicator, Image, StyleSheet, Text } from "react-native";
import { IconsResources } from "../images/IconsResources";
import DefaultStyle from "../theme";
import { brandGradient } from "./BrandGradient";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly text: string;
  readonly onPress?: () => void;
  readonly isLoading?: boolean;
}

/**
 * Stands in for a missing handler, so that a press leaves a warning in the log instead of passing
 * unnoticed.
 */
const reportMissing = () => console.warn("[ArrowButton] Missing onPress prop");

/** A button with an arrow, which opens more of a section of a profile. */
export function ArrowButton({ text, onPress = reportMissing, isLoading }: Props) {
  return (
    <TouchableOpacity onPress={onPress} aria-busy={isLoading} style={styles.body}>
      <Text style={styles.label}>{text}</Text>
      {isLoading ? (
        <ActivityIndicator size="small" color={color.azure} style={styles.end} />
      ) : (
        <Image source={IconsResources.images.chevronRight()} style={[styles.chevron, styles.end]} />
      )}
    </TouchableOpacity>
  );
}

/**
 * The arrow lies outside the row's flow and takes 12 + 24 = 36 points from the edge. The label
 * keeps that margin on both sides, so it stays centred and never runs under the arrow.
 */
const styles = StyleSheet.create({
  body: {
    minHeight: 38,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    paddingVertical: spacing.x0_5,
    borderRadius: 19,
    ...brandGradient(),
  },
  label: {
    ...font.bodyMedium,
    flexShrink: 1,
    marginHorizontal: 36,
    color: color.white,
    textAlign: "center",
  },
  end: { position: "absolute", right: 12 },
  chevron: { width: 24, height: 24, tintColor: color.white },
});
