/*
 * Draws one square, pressable face for the grid of people who saw the member. `memo` skips faces
 * whose props are unchanged, which helps when newcomers push the others along.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { Translation } from "../../core/texts/Translation";
import type { BoostUser } from "../../model/boosts";
import { RemotePicture, TouchableOpacity } from "../../ui/kit";
import { placeholderOf } from "../../ui/kit/UserAvatar";

interface Props {
  readonly user: BoostUser;
  /** The side of the square. */
  readonly imageWidth: number;
  /**
   * May be given null, since `userId` is passed on unchecked.
   */
  readonly onClickUser: (userId: number | null) => void;
}

/** The face of somebody who saw the member. The server doesn't tell their name. */
export const BoostSeeingYouItem = memo(function BoostSeeingYouItem(props: Props) {
  const { user, imageWidth, onClickUser } = props;
  return (
    <TouchableOpacity
      accessibilityLabel={Translation.get("messages.conversation_moreoption_profile")}
      onPress={() => onClickUser(user.userId)}
      style={[styles.cell, { width: imageWidth, height: imageWidth }]}
    >
      <RemotePicture picture={user.avatar} fallback={placeholderOf()} style={styles.picture} />
    </TouchableOpacity>
  );
});

/**
 * The padding lies within the square, so a side of 100 leaves 98 for the picture.
 */
const styles = StyleSheet.create({
  cell: { padding: 1 },
  picture: { flex: 1 },
});
