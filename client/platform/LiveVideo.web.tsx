import type { LiveVideoProps } from "./LiveVideo";
import { SilentVideo } from "./SilentVideo";

/** A recording, since the members of the embedded service have no cameras. */
const STAND_IN = "/pictures/evening.mp4";

const nothing = () => {};

/** Stands in for what a streamer's camera sees now. */
export const LiveVideo = ({ style }: LiveVideoProps) => (
  <SilentVideo address={STAND_IN} onReady={nothing} style={style} />
);
