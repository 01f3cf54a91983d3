import { useEffect, useState } from "react";
import type { StyleProp, TextStyle } from "react-native";
import { Translation } from "../core/texts/Translation";
import DefaultStyle from "../ui/theme";
import type { Partner } from "./partners";

const SECOND_MS = 1000;
const CLOSING_AT = Date.UTC(2022, 5, 30, 8);

/** What is left until the service closes; nothing afterwards. */
export function timeLeft(now: number) {
  const seconds = Math.floor(Math.max(0, CLOSING_AT - now) / SECOND_MS);
  return {
    days: Math.floor(seconds / 86_400),
    hours: Math.floor(seconds / 3600) % 24,
    minutes: Math.floor(seconds / 60) % 60,
    seconds: seconds % 60,
  };
}

/** After the end the time stands still, so that nothing is drawn any more. */
const latest = () => Math.min(Date.now(), CLOSING_AT);

interface Props {
  readonly partner: Partner;
  /** False while nobody looks at it. */
  readonly isRunning?: boolean;
  readonly style: StyleProp<TextStyle>;
}

/** How long the member still has to move to a sibling app, second by second. */
export function TimeUntilClosing({ partner, isRunning = true, style }: Props) {
  const [now, setNow] = useState(latest);
  useEffect(() => {
    if (!isRunning) {
      return;
    }
    const tick = () => setNow(latest());
    tick();
    const timer = setInterval(tick, SECOND_MS);
    return () => clearInterval(timer);
  }, [isRunning]);
  return (
    <Translation
      get={`migration.sunset_countdown_modal_content_${partner.key}`}
      assigns={timeLeft(now)}
      style={{ default: style, b: DefaultStyle.font.bodyMedium }}
    />
  );
}
