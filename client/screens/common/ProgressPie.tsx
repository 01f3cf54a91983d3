import { StyleSheet, View } from "react-native";

interface Props {
  /** From 0 to 1. */
  readonly progress: number;
  readonly size: number;
  readonly color: string;
  readonly unfilledColor: string;
}

/**
 * A disc that fills clockwise from its top. In each half a coloured half-disc turns into view: it
 * starts in the other half, where it is cut off.
 */
export function ProgressPie({ progress, size, color, unfilledColor }: Props) {
  const half = size / 2;
  const fill = (side: "left" | "right", share: number) => (
    <View style={[styles.half, { [side]: 0, width: half }]}>
      <View
        style={[
          styles.half,
          { [side]: 0, width: size, transform: [{ rotate: `${180 * share}deg` }] },
        ]}
      >
        <View
          style={[
            styles.half,
            { [side === "left" ? "right" : "left"]: 0, width: half, backgroundColor: color },
          ]}
        />
      </View>
    </View>
  );
  const halves = 2 * Math.min(1, Math.max(0, progress));
  return (
    <View
      style={[
        styles.disc,
        { width: size, height: size, borderRadius: half, backgroundColor: unfilledColor },
      ]}
    >
      {fill("right", Math.min(1, halves))}
      {fill("left", Math.max(0, halves - 1))}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { overflow: "hidden" },
  half: { position: "absolute", top: 0, bottom: 0, overflow: "hidden" },
});
