import type { ReactNode } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { listed } from "../../core/texts/isolate";
import type { Person } from "../../model/members";
import { ActivityCenterV2Resources } from "../../ui/images/ActivityCenterV2Resources";
import { TouchableHighlight, UserAvatar } from "../../ui/kit";
import { focusRingInside } from "../../ui/kit/focusRing";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

export const PERSON_ROW_HEIGHT = 88;
export const RING_SIZE = 72;
const AVATAR_SIZE = 64;

interface Props {
  readonly person: Person;
  /** Stands around the picture, in place of the plain ring. */
  readonly ring?: ReactNode;
  /** Stands below the name, in place of the city. */
  readonly subline?: ReactNode;
  readonly onPress: () => void;
}

/** A member with name, age and city. */
export function PersonRow({ person, ring, subline, onPress }: Props) {
  const { firstName, age, location } = person;
  return (
    <TouchableHighlight onPress={onPress} style={styles.target}>
      <View style={styles.row}>
        <View style={styles.ring}>
          {ring ?? <Image source={ActivityCenterV2Resources.images.avatarWrapperRead()} />}
          <UserAvatar
            user={person}
            imageStyle={styles.avatar}
            containerStyle={styles.avatarPlace}
          />
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {listed(firstName, age)}
          </Text>
          {subline ??
            (!!location?.name && (
              <Text numberOfLines={1} style={styles.city}>
                {location.name}
              </Text>
            ))}
        </View>
      </View>
    </TouchableHighlight>
  );
}

const styles = StyleSheet.create({
  target: { ...focusRingInside, backgroundColor: color.white },
  row: {
    flexDirection: "row",
    alignItems: "center",
    height: PERSON_ROW_HEIGHT,
    paddingHorizontal: spacing.x2,
  },
  ring: { width: RING_SIZE, height: RING_SIZE },
  avatarPlace: {
    position: "absolute",
    top: (RING_SIZE - AVATAR_SIZE) / 2,
    left: (RING_SIZE - AVATAR_SIZE) / 2,
  },
  avatar: { width: AVATAR_SIZE, height: AVATAR_SIZE, borderRadius: AVATAR_SIZE / 2 },
  // Keeps both lines at the same side: one in Arabic would stand at the other end from a name in
  // Latin letters.
  texts: { flex: 1, alignItems: "flex-start", marginLeft: spacing.x1_5 },
  name: { ...font.subheadingMedium, color: color.body },
  city: { ...font.body, marginTop: spacing.x0_5, color: color.grey },
});
