import { useEffect } from "react";
import { Easing } from "react-native";
import { type MovingValue, run } from "../../../platform/movement";
import { useReducedMotion } from "../../../platform/reducedMotion";
import { useMovingValue } from "../../../platform/useMovingValue";

interface Swing {
  /** The value goes from 0 to this one at constant speed, and back. */
  readonly to: number;
  readonly thereMs: number;
  readonly backMs: number;
}

/** A value that swings for as long as the view is there. */
export function useSwing({ to, thereMs, backMs }: Swing): MovingValue {
  const value = useMovingValue(0);
  const isStill = useReducedMotion();
  useEffect(() => {
    let isOver = isStill;
    const goThere = () => run(value, { to, ms: thereMs, easing: Easing.linear }, goBack);
    const goBack = () => {
      if (!isOver) {
        run(value, { to: 0, ms: backMs }, goThere);
      }
    };
    goThere();
    return () => {
      isOver = true;
    };
  }, [value, isStill, to, thereMs, backMs]);
  return value;
}
