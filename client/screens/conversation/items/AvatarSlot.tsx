import { StyleSheet, View } from "react-native";
import type { Person } from "../../../model/members";
import { UserAvatar, type UserAvatarProps } from "../../../ui/kit/UserAvatar";

const SIZE = 36;

interface Props extends Pick<UserAvatarProps, "avatarRing" | "onPress"> {
  readonly person: Person;
  /** When it isn't shown, its place stays free, so that the messages of a run line up. */
  readonly isShown: boolean | undefined;
}

/** The face beside what the other member has sent. */
export function AvatarSlot({ person, isShown, ...avatar }: Props) {
  return (
    <View style={styles.slot}>
      {isShown && (
        <UserAvatar {...avatar} user={person} focusable={false} imageStyle={styles.avatar} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { width: SIZE, height: SIZE },
  avatar: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
});
