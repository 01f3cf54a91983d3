import { StyleSheet } from "react-native";
import type { Person, User } from "../../model/members";
import { OnlineIndicator, UserAvatar } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

export const STRIP_FACE_SIZE = 56;

interface Props {
  readonly user: Person | User;
  /** Left out for a placeholder, while it isn't known yet who belongs here. */
  readonly onPress?: () => void;
}

/** A member in a row of faces, and whether they are online. */
export function StripFace({ user, onPress }: Props) {
  return (
    <>
      <UserAvatar user={user} imageStyle={styles.avatar} onPress={onPress} />
      {onPress && <OnlineIndicator isOnline={user.isOnline} style={styles.online} />}
    </>
  );
}

const styles = StyleSheet.create({
  avatar: { width: STRIP_FACE_SIZE, height: STRIP_FACE_SIZE, borderRadius: STRIP_FACE_SIZE / 2 },
  online: {
    position: "absolute",
    right: 2,
    bottom: 2,
    width: 12,
    height: 12,
    borderWidth: 2,
    borderColor: DefaultStyle.color.white,
  },
});
