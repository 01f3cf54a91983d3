import { StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";

const TILT = Utils.isRtl() ? -20 : 20;

interface Props {
  readonly side: "Owner" | "Other";
  readonly color: string;
  /** How far below the top of what it belongs to. */
  readonly top?: number;
}

/** Points from the first message of a run to who has sent it. */
export const Tail = ({ side, color, top = 4 }: Props) => (
  <View style={[styles.tail, styles[side], { top, borderTopColor: color }]} />
);

const styles = StyleSheet.create({
  tail: {
    position: "absolute",
    borderLeftWidth: 15,
    borderRightWidth: 15,
    borderLeftColor: "transparent",
    borderRightColor: "transparent",
  },
  Owner: { right: 0, borderTopWidth: 20, transform: [{ rotate: `${-TILT}deg` }] },
  Other: { left: 2, borderTopWidth: 15, transform: [{ rotate: `${TILT}deg` }] },
});
