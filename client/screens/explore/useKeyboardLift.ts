import { useEffect, useEffectEvent, useState } from "react";
import { onKeyboard } from "../../platform/keyboard";
import { type MovingValue, run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import { getHomeTabBarHeight } from "../../ui/kit";

const LIFT_MS = 200;

interface KeyboardLift {
  /** How far the stack has risen towards the top of the screen: 0, or less than that. */
  readonly stack: MovingValue;
  /** How far the message field has to rise beyond that. */
  readonly field: MovingValue;
  readonly isRaised: boolean;
}

/** Makes room for the keyboard, unless it belongs to something that lies over the page. */
export function useKeyboardLift(top: number, isCovered: boolean): KeyboardLift {
  const stack = useMovingValue(0);
  const field = useMovingValue(0);
  const [isRaised, setIsRaised] = useState(false);

  const raise = useEffectEvent((height: number) => {
    if (!isCovered) {
      setIsRaised(true);
      run(stack, { to: -top, ms: LIFT_MS });
      run(field, { to: top + getHomeTabBarHeight() - height, ms: LIFT_MS });
    }
  });
  useEffect(() => {
    const ends = [
      onKeyboard("show", (height) => raise(height)),
      onKeyboard("hide", () => {
        setIsRaised(false);
        run(stack, { to: 0, ms: LIFT_MS });
        run(field, { to: 0, ms: LIFT_MS });
      }),
    ];
    return () => {
      for (const end of ends) {
        end();
      }
    };
  }, [stack, field]);
  return { stack, field, isRaised };
}
