import { requireNativeComponent, type StyleProp, UIManager, type ViewStyle } from "react-native";

export interface LiveVideoProps {
  /** The member whose camera it shows. */
  readonly remoteUid: number;
  readonly style: StyleProp<ViewStyle>;
}

const NAME = "AgoraView";

/** A view of the host application's. Asked for by an app without it, it would end the app. */
const HostView = UIManager.hasViewManagerConfig(NAME)
  ? requireNativeComponent<LiveVideoProps>(NAME)
  : null;

/** What a streamer's camera sees now. */
export function LiveVideo(props: LiveVideoProps) {
  return HostView && <HostView {...props} />;
}
