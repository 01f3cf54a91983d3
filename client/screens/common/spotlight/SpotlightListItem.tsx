import { memo, useMemo } from "react";
import { StyleSheet } from "react-native";
import { MovingView } from "../../../platform/MovingView";
import { OnlineIndicator, UserAvatar } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { type Arrivals, lookDuring } from "../useArrivals";
import type { SpotlightPlace } from "./SpotlightPresenter";

const { color, spacing } = DefaultStyle;

export const AVATAR_SIZE = 56;
export const GAP = spacing.x1_5;

interface Props {
  readonly place: SpotlightPlace;
  readonly index: number;
  readonly arrivals: Arrivals;
  /** Missing while nobody is known: then it is an outline of a member. */
  readonly onPress?: (userId: number | null) => void;
}

/** Somebody in the spotlight. */
export const SpotlightListItem = memo(function SpotlightListItem(props: Props) {
  const { place, index, arrivals, onPress } = props;
  const { user } = place;
  const look = useMemo(() => lookDuring(arrivals, index, AVATAR_SIZE + GAP), [arrivals, index]);
  return (
    <MovingView aria-hidden={!onPress} follows={arrivals.value} look={look}>
      <UserAvatar
        user={user}
        imageStyle={styles.avatar}
        onPress={onPress && (() => onPress(user.userid))}
      />
      {onPress && <OnlineIndicator isOnline={user.isOnline} style={styles.online} />}
    </MovingView>
  );
});

const styles = StyleSheet.create({
  avatar: { width: AVATAR_SIZE, height: AVATAR_SIZE, borderRadius: AVATAR_SIZE / 2 },
  online: {
    position: "absolute",
    right: 2,
    bottom: 2,
    width: 12,
    height: 12,
    borderWidth: 2,
    borderColor: color.white,
  },
});
