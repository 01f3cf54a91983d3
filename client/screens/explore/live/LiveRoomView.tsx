/*
 * Shows what a `RoomLog` holds: likes in a narrow column, and the chat in the remaining width.
 * Touches pass through to whatever lies below.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { LiveChatMessages } from "./LiveChatMessages";
import type { RoomLog } from "./RoomLog";
import { StoryStreamLikes } from "./StoryStreamLikes";
import { useRoom } from "./useRoom";

interface Props {
  readonly log: RoomLog;
  readonly style?: StyleProp<ViewStyle>;
}

/** The likes and messages of a live room, over its video. */
export function LiveRoomView({ log, style }: Props) {
  // Likes and lines are picked separately, so each child gets just its own part of the scene.
  const likes = useRoom(log, (scene) => scene.likes);
  const lines = useRoom(log, (scene) => scene.lines);
  return (
    <View pointerEvents="none" style={[styles.room, style]}>
      <View style={styles.likes}>
        <StoryStreamLikes likes={likes} />
      </View>
      <LiveChatMessages messages={lines} style={styles.chat} />
    </View>
  );
}

/**
 * The height is fixed, so a growing chat can't cover more of the video.
 */
const styles = StyleSheet.create({
  room: { flexDirection: "row", height: 260 },
  likes: { width: 96 },
  chat: { flex: 1 },
});
