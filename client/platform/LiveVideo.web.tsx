import type { LiveVideoProps } from "./LiveVideo";
import { SilentVideo } from "./SilentVideo";

/** Of the embedded service, which has no cameras. */
const STAND_IN = "/pictures/evening.mp4";

const nothing = () => {};

/** What a streamer's camera sees now. */
export const LiveVideo = ({ style }: LiveVideoProps) => (
  <SilentVideo address={STAND_IN} onReady={nothing} style={style} />
);
