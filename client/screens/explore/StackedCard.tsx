import { memo, useCallback, useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { noteFocus, passFocusOn, takeLostFocus } from "../../platform/takeLostFocus";
import type { Hint } from "./hints";
import { StoryCard, type StoryCardProps } from "./StoryCard";
import { isXSell } from "./StoryStack";
import { StorySwipeCard, type StorySwipeCardHandle } from "./StorySwipeCard";

interface Props extends StoryCardProps {
  /** The key of the card. A story that comes back has another one. */
  readonly id: string;
  readonly isOnTop: boolean;
  readonly mayDrag: boolean;
  /** The hint that lies over the card. */
  readonly hint: Hint | null;
}

const doNothing = () => {};

/** One of the cards that lie on each other. */
export const StackedCard = memo(function StackedCard({
  id,
  isOnTop,
  mayDrag,
  hint,
  ...props
}: Props) {
  const { explore, story } = props;
  const keep = useCallback(
    (drawn: StorySwipeCardHandle | null) => explore.keepSwipeCard(id, drawn),
    [explore, id],
  );

  const place = useRef<View>(null);
  const wasOnTop = useRef(isOnTop);
  useEffect(() => {
    // The card that has left took the keyboard's focus along: the same button of this one gets it.
    if (isOnTop && !wasOnTop.current) {
      passFocusOn(place.current);
    }
    wasOnTop.current = isOnTop;
  }, [isOnTop]);

  useEffect(() => (hint ? () => takeLostFocus(place.current) : undefined), [hint]);

  // An advert leaves by its own buttons only.
  const isPerson = !isXSell(story);
  return (
    <View
      ref={place}
      onFocus={noteFocus}
      role="group"
      aria-label={story.name ?? undefined}
      aria-hidden={!isOnTop}
      tabIndex={-1}
      pointerEvents="box-none"
      style={styles.card}
    >
      <StorySwipeCard
        ref={keep}
        id={id}
        isOnTop={isOnTop}
        mayDrag={mayDrag && isPerson}
        onTouch={isPerson ? explore.onCardTouch : doNothing}
        onStartDragging={explore.onCardStartDragging}
        onSwiped={explore.onCardSwiped}
        onConfirmEnded={explore.onCardConfirmEnded}
        onResetEnded={explore.onCardResetEnded}
      >
        <StoryCard {...props} />
      </StorySwipeCard>
    </View>
  );
});

const styles = StyleSheet.create({
  // The focus ring would run around the whole screen.
  card: { ...StyleSheet.absoluteFill, outlineWidth: 0 },
});
