import { requireNativeComponent, type StyleProp, UIManager, type ViewStyle } from "react-native";

export interface LiveVideoProps {
  /** The member whose camera it shows. */
  readonly remoteUid: number;
  readonly style: StyleProp<ViewStyle>;
}

const NAME = "AgoraView";

/** The host application provides this view. An app without it would crash if it asked for it. */
const HostView = UIManager.hasViewManagerConfig(NAME)
  ? requireNativeComponent<LiveVideoProps>(NAME)
  : null;

/** Shows what a streamer's camera sees now, or nothing if the host has no such view. */
export function LiveVideo(props: LiveVideoProps) {
  return HostView && <HostView {...props} />;
}
