import { useEffect, useReducer } from "react";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { secondsSince } from "../../../core/texts/dateTexts";
import { ViewHelper } from "../../../core/texts/ViewHelper";

/** For how long a message counts as written "just now". */
const NOW_S = 60;

interface Props {
  readonly date: string | null;
  readonly style: StyleProp<TextStyle>;
}

/** When a message was written. */
export function MessageDate({ date, style }: Props) {
  const [, age] = useReducer((ages: number) => ages + 1, 0);
  useEffect(() => {
    const left = NOW_S - secondsSince(date);
    // "Just now" has to go after a minute, and nothing else draws the row anew.
    const timer = left > 0 ? setTimeout(age, Math.min(left, NOW_S) * 1000) : undefined;
    return () => clearTimeout(timer);
  }, [date]);
  return <Text style={style}>{ViewHelper.formatDateTimeConversation(date)}</Text>;
}
