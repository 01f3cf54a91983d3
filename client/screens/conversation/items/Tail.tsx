import { View, type ViewStyle } from "react-native";
import { Utils } from "../../../core/Utils";
import { tiltedTriangle } from "../../../platform/tiltedTriangle";

const WIDTH = 30;
const TILT = Utils.isRtl() ? -20 : 20;

const places = {
  Owner: { height: 20, tilt: -TILT, style: { right: 0 } },
  Other: { height: 15, tilt: TILT, style: { left: 2 } },
};

interface Props {
  readonly side: "Owner" | "Other";
  readonly color: string;
  /** The distance from the top of the balloon. */
  readonly top?: number;
}

/** The tip of a balloon, which points from the first message of a run to its sender. */
export function Tail({ side, color, top = 4 }: Props) {
  const { height, tilt, style } = places[side];
  // The tail's box covers a part of the face beside it, which has to take presses.
  const place: ViewStyle = { position: "absolute", top, pointerEvents: "none", ...style };
  return <View style={[place, tiltedTriangle({ width: WIDTH, height, tilt, color })]} />;
}
