import { type ReactNode, useState } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { secondsSince } from "../../../core/texts/dateTexts";
import type { ConversationMessage } from "../../../model/conversations";
import { FadingIn } from "./FadingIn";

/** What is older was there before the member: it must not appear only after a while. */
const FRESH_S = 2;

interface Props {
  readonly threadItem: ConversationMessage;
  readonly side: "Owner" | "Other" | "Neutral";
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** What the other member has just sent fades in. */
export function ArrivingView({ threadItem, side, style, children }: Props) {
  const [isFresh] = useState(() => side === "Other" && secondsSince(threadItem.date) < FRESH_S);
  const Frame = isFresh ? FadingIn : View;
  return <Frame style={style}>{children}</Frame>;
}
