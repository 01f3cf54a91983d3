/*
 * Draws one face of the spotlight row inside a view that moves with the arrivals shared by the
 * whole list. Without onPress it is a placeholder: it can't be pressed and is hidden from screen
 * readers.
 */
import { memo, useMemo } from "react";
import { MovingView } from "../../../platform/MovingView";
import DefaultStyle from "../../../ui/theme";
import { STRIP_FACE_SIZE, StripFace } from "../StripFace";
import { type Arrivals, lookDuring } from "../useArrivals";
import type { SpotlightPlace } from "./SpotlightPresenter";

export const GAP = DefaultStyle.spacing.x1_5;

interface Props {
  readonly place: SpotlightPlace;
  readonly index: number;
  readonly arrivals: Arrivals;
  /** Left out for a placeholder, while it isn't known yet who belongs here. */
  readonly onPress?: (userId: number | null) => void;
}

/** Somebody in the spotlight. */
export const SpotlightListItem = memo(function SpotlightListItem(props: Props) {
  const { place, index, arrivals, onPress } = props;
  const { user } = place;
  // A face plus the gap is the distance from one place to the next, so GAP has to stay the one
  // that SpotlightList puts between its items.
  const look = useMemo(() => lookDuring(arrivals, index, STRIP_FACE_SIZE + GAP), [arrivals, index]);
  return (
    <MovingView aria-hidden={!onPress} follows={arrivals.value} look={look}>
      <StripFace user={user} onPress={onPress && (() => onPress(user.userid))} />
    </MovingView>
  );
});
