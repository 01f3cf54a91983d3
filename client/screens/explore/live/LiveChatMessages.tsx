/*
 * Lists chat lines over a live video, each with the name and message first and the avatar after
 * them. The streamer's lines stand in a gradient bubble, those of others directly on the picture.
 * The list takes no touches, so it can lie over something that does.
 */
import { memo } from "react";
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { besideLabel, isolate, isRtlText } from "../../../core/texts/isolate";
import { onPhoto } from "../../../ui/kit/onPhoto";
import { UserAvatar } from "../../../ui/kit/UserAvatar";
import DefaultStyle from "../../../ui/theme";
import { LIVE_GRADIENT } from "./LiveBadge";
import type { ChatLine } from "./RoomLog";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * The width and height of the picture; half of it, 16, is the radius that makes it a circle.
 */
const AVATAR = 32;
/** A longer message would cover the streamer. */
const MOST_ROWS = 4;

/**
 * Memoized by the line object: when a message is added, lines passed on as the same objects aren't
 * drawn again. A `ChatLine` must therefore be replaced, not changed in place.
 */
const Line = memo(function Line({ line }: { readonly line: ChatLine }) {
  const { person, message, isStreamer } = line;
  // The message decides in which direction the line runs, not the name before it, which may be in
  // other letters.
  const name = isolate(person.firstName ?? "", isRtlText(message));
  return (
    <View style={styles.line}>
      <View style={styles.words}>
        <View style={[styles.whole, isStreamer && styles.bubble]}>
          <Text numberOfLines={MOST_ROWS} style={isStreamer ? styles.own : styles.text}>
            <Text style={styles.name}>{besideLabel(message, name)}</Text> {message}
          </Text>
        </View>
      </View>
      <View aria-hidden>
        <UserAvatar user={person} imageStyle={styles.avatar} avatarRing={null} />
      </View>
    </View>
  );
});

interface Props {
  /** The newest last. */
  readonly messages: readonly ChatLine[];
  readonly style?: StyleProp<ViewStyle>;
}

/** The latest messages in a live room. */
export const LiveChatMessages = memo(function LiveChatMessages({ messages, style }: Props) {
  // Screen readers announce new lines politely, without breaking off what they are saying. The
  // avatars are hidden from them, as the name is already in the text.
  return (
    <View role="log" aria-live="polite" pointerEvents="none" style={[styles.list, style]}>
      {messages.map((line) => (
        <Line key={line.id} line={line} />
      ))}
    </View>
  );
});

/**
 * With `flex-end` the newest line stays at the bottom, and lines that don't fit run out over the
 * top. `words` takes the free width, while `whole` is only as wide as its text, so a short message
 * gets a short bubble.
 */
const styles = StyleSheet.create({
  list: { justifyContent: "flex-end" },
  line: { flexDirection: "row", alignItems: "flex-end", marginVertical: 4 },
  words: { flex: 1, alignItems: "flex-end", marginEnd: spacing.x1 },
  whole: { maxWidth: "100%" },
  bubble: {
    ...LIVE_GRADIENT,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 12,
    boxShadow: `2px 2px 6px ${mixin.color(color.black, 0.35)}`,
  },
  own: { ...font.caption, color: color.white },
  text: { ...font.caption, ...onPhoto },
  name: { fontWeight: "bold" },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
});
