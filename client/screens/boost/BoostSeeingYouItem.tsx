import { memo, useMemo } from "react";
import { StyleSheet } from "react-native";
import { Translation } from "../../core/Translation";
import type { BoostUser } from "../../model/boosts";
import { MovingView } from "../../platform/MovingView";
import { AvatarResources } from "../../ui/images/AvatarResources";
import { RemotePicture, TouchableOpacity } from "../../ui/kit";
import { type Arrivals, lookDuring } from "../shared/useArrivals";

interface Props {
  readonly user: BoostUser;
  /** In the grid, from 0. */
  readonly place: number;
  readonly column: number;
  readonly arrivals: Arrivals;
  /** The side of the square. */
  readonly imageWidth: number;
  readonly onClickUser: (userId: number | null) => void;
}

/** The face of somebody who saw the member. Nobody has told the app their name. */
export const BoostSeeingYouItem = memo(function BoostSeeingYouItem(props: Props) {
  const { user, place, column, arrivals, imageWidth, onClickUser } = props;
  const look = useMemo(
    () => lookDuring(arrivals, column, imageWidth),
    [arrivals, column, imageWidth],
  );
  const name = Translation.get("messages.conversation_moreoption_profile");
  return (
    <MovingView follows={arrivals.value} look={look}>
      <TouchableOpacity
        accessibilityLabel={`${name} ${place + 1}`}
        onPress={() => onClickUser(user.userId)}
        style={[styles.cell, { width: imageWidth, height: imageWidth }]}
      >
        <RemotePicture
          picture={user.avatar}
          fallback={AvatarResources.images.neutral()}
          style={styles.picture}
        />
      </TouchableOpacity>
    </MovingView>
  );
});

const styles = StyleSheet.create({
  cell: { padding: 1 },
  picture: { flex: 1 },
});
