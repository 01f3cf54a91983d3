import { type ReactNode, useState } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { secondsSince } from "../../../core/texts/dateTexts";
import type { ConversationMessage } from "../../../model/conversations";
import { FadingIn } from "./FadingIn";

/** Messages older than this were there when the page opened: they appear at once. */
const FRESH_S = 2;

interface Props {
  readonly threadItem: ConversationMessage;
  readonly side: "Owner" | "Other" | "Neutral";
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** Fades in what the other member has just sent. */
export function ArrivingView({ threadItem, side, style, children }: Props) {
  const [isFresh] = useState(() => side === "Other" && secondsSince(threadItem.date) < FRESH_S);
  const Frame = isFresh ? FadingIn : View;
  return <Frame style={style}>{children}</Frame>;
}
