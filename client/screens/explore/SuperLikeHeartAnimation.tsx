import { useEffect, useEffectEvent } from "react";
import { Easing, Image, StyleSheet } from "react-native";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { halt, run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import type { Picture } from "../../ui/images/Picture";
import DefaultStyle from "../../ui/theme";

const POP_IN_MS = 500;
const SHRINK_OUT_MS = 200;
/** Swells past the full size and springs back. */
const SPRINGING = Easing.bezier(0.28, 1.9, 0.61, 1);
const GROWING: Look = { at: [0, 1, 2], opacity: [0, 1, 1], scale: [0, 1, 2] };
const SIZE = 160;

interface Props {
  readonly source: Picture;
  /**
   * The heart has its full size. True lets it shrink away again, false leaves it until its owner
   * removes it.
   */
  readonly onAnimatedIn: () => boolean;
  readonly onAnimatedOut: () => void;
}

/** The large heart over the stack when the member super-likes somebody. */
export function SuperLikeHeartAnimation({ source, onAnimatedIn, onAnimatedOut }: Props) {
  const size = useMovingValue(0);
  const onThere = useEffectEvent(onAnimatedIn);
  const onGone = useEffectEvent(onAnimatedOut);
  useEffect(() => {
    const shrink = () => run(size, { to: 0, ms: SHRINK_OUT_MS }, () => onGone());
    run(size, { to: 1, ms: POP_IN_MS, easing: SPRINGING }, () => {
      if (onThere()) {
        shrink();
      }
    });
    return () => halt(size);
  }, [size]);
  return (
    <MovingView follows={size} look={GROWING} pointerEvents="none">
      <Image source={source} tintColor={DefaultStyle.color.white} style={styles.heart} />
    </MovingView>
  );
}

const styles = StyleSheet.create({ heart: { width: SIZE, height: SIZE } });
