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
  /** How far below the top of what it belongs to. */
  readonly top?: number;
}

/** Points from the first message of a run to who has sent it. */
export function Tail({ side, color, top = 4 }: Props) {
  const { height, tilt, style } = places[side];
  // Its box reaches over the face beside it, which can be pressed.
  const place: ViewStyle = { position: "absolute", top, pointerEvents: "none", ...style };
  return <View style={[place, tiltedTriangle({ width: WIDTH, height, tilt, color })]} />;
}
