/*
 * Plays one heart over whatever lies behind it: it grows for 500 ms, fades for 200 ms and then
 * renders nothing. Two moving values drive two nested views, one for scale and one for opacity.
 * `isGone` never turns back to false, so another heart needs a newly mounted component.
 */
import { useEffect, useState } from "react";
import { Easing, Image, StyleSheet, View } from "react-native";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { run } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import DefaultStyle from "../../../ui/theme";

const SIZE = 160;
const GROW_MS = 500;
const FADE_MS = 200;
/** The heart grows beyond its size, and then settles. */
const SPRINGY = Easing.bezier(0.28, 1.9, 0.61, 1);

/**
 * The moving value equals the scale. It ends at 1, the full 160, but the springy curve passes 1 on
 * the way, so the range goes on to 2.
 */
const GROWING: Look = { at: [0, 2], scale: [0, 2] };
const FADING: Look = { at: [0, 1], opacity: [1, 0] };

/** A heart that shows for a moment when a photo was super-liked. */
export function SuperLikeHeart() {
  const size = useMovingValue(0);
  const fade = useMovingValue(0);
  const [isGone, setIsGone] = useState(false);
  useEffect(() => {
    // Fading starts in the callback of growing, so the two never overlap.
    run(size, { to: 1, ms: GROW_MS, easing: SPRINGY }, () =>
      run(fade, { to: 1, ms: FADE_MS, easing: Easing.linear }, () => setIsGone(true)),
    );
  }, [size, fade]);
  return (
    !isGone && (
      <View style={styles.layer}>
        <MovingView follows={fade} look={FADING}>
          <MovingView follows={size} look={GROWING}>
            <Image
              source={ExploreResources.images.heartAnimation()}
              tintColor={DefaultStyle.color.white}
              style={styles.heart}
            />
          </MovingView>
        </MovingView>
      </View>
    )
  );
}

/**
 * The layer fills its parent, and without `pointerEvents: "none"` it would catch the touches meant
 * for what is below.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "none",
  },
  heart: { width: SIZE, height: SIZE },
});
