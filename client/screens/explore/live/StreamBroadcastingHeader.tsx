/*
 * Shows the top row of the streamer's screen, or the share sheet in its place. The numbers come
 * from the RoomLog through useRoom, which picks one value from the scene for each; everything else
 * comes from the parent. The parent also decides when isSharing changes: presses are only reported
 * to it.
 */
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { ExploreStartLiveStreamResponse } from "../../../model/liveStreams";
import { onPhoto } from "../../../ui/kit/onPhoto";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";
import { LiveShareSheet } from "../../common/LiveShareSheet";
import type { ShareWay } from "../../common/shareStream";
import { LiveBadge } from "./LiveBadge";
import { LiveCounterPill } from "./LiveCounterPill";
import type { RoomLog } from "./RoomLog";
import { useRoom } from "./useRoom";

const { font, spacing } = DefaultStyle;

interface Props {
  readonly log: RoomLog;
  /**
   * While this is null, or sharing isn't enabled for the stream, the share counter is left out.
   */
  readonly stream: ExploreStartLiveStreamResponse | null;
  /** The ways to share are shown in place of the rest. */
  readonly isSharing: boolean;
  readonly onPressShowShare: () => void;
  readonly onShared: (way: ShareWay) => void;
  readonly onPressEnd: () => void;
}

/** How many watch and share the member's own stream, and the button that ends it. */
export function StreamBroadcastingHeader(props: Props) {
  const { log, stream, isSharing, onPressShowShare, onShared, onPressEnd } = props;
  // Both hooks stand before the early return for the share sheet. React needs the same hooks at
  // each render, so below it they would fail as soon as isSharing changes.
  const views = useRoom(log, ({ viewers }) => viewers);
  const shares = useRoom(log, (scene) => scene.shares);
  if (isSharing) {
    return (
      <LiveShareSheet
        shareUrl={stream?.shareUrl ?? ""}
        shareDescription={stream?.shareDescription ?? ""}
        onShared={onShared}
      />
    );
  }
  // With box-none, the row itself takes no touches, so that presses between the buttons reach what
  // lies beneath.
  return (
    <View pointerEvents="box-none" style={styles.row}>
      <View style={styles.start}>
        <LiveBadge views={views} direction="row" />
      </View>
      {stream?.shareEnabled && <LiveCounterPill shares={shares} onPress={onPressShowShare} />}
      <View pointerEvents="box-none" style={styles.end}>
        <TouchableOpacity hitSlop={spacing.x1} onPress={onPressEnd}>
          <Text style={styles.label}>{Translation.get("explore.live_broadcasting_end")}</Text>
        </TouchableOpacity>
      </View>
    </View>
  );
}

/**
 * Start and end take equal shares of the width, which keeps the share counter in the middle
 * however long the label at the end is.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    height: 58,
    paddingHorizontal: spacing.x2,
  },
  start: { flex: 1, alignItems: "flex-start" },
  end: { flex: 1, alignItems: "flex-end" },
  label: { ...font.bodyMedium, ...onPhoto },
});
