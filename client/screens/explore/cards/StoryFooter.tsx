import { memo, type Ref } from "react";
import { Image, type ImageRequireSource, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { SuperLikeData } from "../../../model/superLikes";
import { KEEP_FOCUS } from "../../../platform/keepFocus";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import type { MovingValue } from "../../../platform/movement";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import { onPhoto } from "../../../ui/kit/onPhoto";
import { TextareaAutoGrow } from "../../../ui/kit/TextareaAutoGrow";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import { TouchableWithoutFeedback } from "../../../ui/kit/TouchableWithoutFeedback";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = ExploreResources;

const BUTTON = 38;
const SLOT = 40;
const SEND = 36;
const FIELD_HEIGHT = 72;
const LINE_HEIGHT = 20;
/** A longer text scrolls: the top of a higher field would lie above the screen. */
const MOST_HEIGHT = 160;

/** Not quite invisible: phones' screen readers pass over a field that can't be seen at all. */
const HARDLY_SEEN = 0.02;
const FIELD: Look = { at: [0, 1], opacity: [HARDLY_SEEN, 1] };
const REST: Look = { at: [0, 1], opacity: [1, 0] };

interface Props {
  readonly ref: Ref<TextareaAutoGrow>;
  /** Only the card on top can be written on. */
  readonly hasField: boolean;
  /** 0 shows the buttons, 1 the message field in their place. */
  readonly typing: MovingValue;
  readonly isTyping: boolean;
  readonly liked: boolean;
  readonly superLiked: boolean;
  readonly hasSuperLike: boolean;
  /** Without it a super like can't be given yet. */
  readonly superLikeData: SuperLikeData | null;
  readonly message: string;
  readonly onPressLike: () => void;
  readonly onPressSuperLike: () => void;
  readonly onPressField: () => void;
  readonly onPressSendMessage: () => void;
  readonly onTextInputFocus: () => void;
  readonly onTextInputBlur: () => void;
  readonly onTextInputChange: (text: string) => void;
  /** Called when the field grows with what is written. */
  readonly onFieldHeight?: (height: number) => void;
}

interface VoteProps {
  readonly name: string;
  readonly picture: ImageRequireSource;
  readonly isDone: boolean;
  readonly isDisabled?: boolean;
  readonly onPress: () => void;
}

function VoteButton({ name, picture, isDone, isDisabled = false, onPress }: VoteProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={name}
      aria-selected={isDone}
      disabled={isDisabled}
      onPress={onPress}
      style={styles.vote}
    >
      <Image source={picture} style={styles.votePicture} />
    </TouchableOpacity>
  );
}

/** What the member can do about a story: two buttons, and a field that takes their place. */
export const StoryFooter = memo(function StoryFooter(props: Props) {
  const { ref, typing, isTyping, liked, superLiked, message, superLikeData } = props;
  const placeholder = Translation.get("explore.game_messagePlaceholder");
  const hasText = message.trim() !== "";
  return (
    <View pointerEvents="box-none" style={[styles.footer, isTyping && styles.typing]}>
      <MovingView
        pointerEvents={isTyping ? "none" : "box-none"}
        follows={typing}
        look={REST}
        style={styles.rest}
      >
        <VoteButton
          name={Translation.get("explore.tutorial_like")}
          picture={liked ? images.likeIconWithBorderActive() : images.likeIconWithBorder()}
          isDone={liked}
          onPress={props.onPressLike}
        />
        {props.hasSuperLike && (
          <VoteButton
            name={Translation.get("socialprofile.floatingbutton_superlike")}
            picture={
              superLiked ? images.superLikeIconWithBorderActive() : images.superLikeIconWithBorder()
            }
            isDone={superLiked}
            isDisabled={!superLikeData}
            onPress={props.onPressSuperLike}
          />
        )}
        {/* This only looks like the field, and is for fingers. Keyboards and screen readers use the
            real one below. */}
        <TouchableWithoutFeedback aria-hidden focusable={false} onPress={props.onPressField}>
          <View style={styles.drawnField}>
            <Text numberOfLines={1} style={styles.drawnText}>
              {hasText ? message : placeholder}
            </Text>
          </View>
        </TouchableWithoutFeedback>
      </MovingView>
      {props.hasField && (
        <MovingView
          pointerEvents={isTyping ? "box-none" : "none"}
          follows={typing}
          look={FIELD}
          onLayout={({ nativeEvent }) => props.onFieldHeight?.(nativeEvent.layout.height)}
          style={styles.field}
        >
          <TextareaAutoGrow
            ref={ref}
            initialHeight={FIELD_HEIGHT}
            lineHeight={LINE_HEIGHT}
            aria-label={placeholder}
            placeholder={placeholder}
            placeholderTextColor={color.lightGrey}
            value={message}
            returnKeyType="send"
            blurOnSubmit
            submitBehavior="blurAndSubmit"
            onFocus={props.onTextInputFocus}
            onBlur={props.onTextInputBlur}
            onChangeText={props.onTextInputChange}
            onSubmitEditing={props.onPressSendMessage}
            style={[styles.input, !isTyping && styles.resting]}
          />
          {isTyping && (
            <TouchableOpacity
              {...KEEP_FOCUS}
              // With a keyboard, the Enter key sends.
              focusable={false}
              accessibilityLabel={Translation.get("messages.send")}
              disabled={!hasText}
              onPress={props.onPressSendMessage}
              style={[styles.send, hasText && styles.sendReady]}
            >
              <Image source={images.send()} style={styles.sendPicture} />
            </TouchableOpacity>
          )}
        </MovingView>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  footer: { minHeight: 104, justifyContent: "flex-end" },
  typing: { minHeight: 180 },
  rest: {
    position: "absolute",
    left: spacing.x2,
    right: spacing.x2,
    bottom: spacing.x2,
    flexDirection: "row",
    alignItems: "flex-end",
  },
  vote: { ...whiteFocusRingInside, width: SLOT, marginRight: spacing.x1, borderRadius: SLOT / 2 },
  votePicture: { width: BUTTON, height: BUTTON },
  drawnField: {
    flex: 1,
    height: BUTTON,
    justifyContent: "center",
    paddingHorizontal: spacing.x2,
    borderWidth: 4 / 3,
    borderRadius: BUTTON / 2,
    borderColor: color.white,
    backgroundColor: mixin.color(color.black, 0.2),
  },
  drawnText: { ...font.body, ...onPhoto, opacity: 0.8 },
  field: { position: "absolute", left: 0, right: 0, bottom: 0 },
  input: {
    ...font.subheading,
    maxHeight: MOST_HEIGHT,
    color: color.black,
    paddingTop: spacing.x1_5,
    paddingBottom: spacing.x1_5,
    paddingLeft: spacing.x2,
    paddingRight: spacing.x6,
    textAlignVertical: "top",
    borderTopWidth: 1,
    borderColor: color.lighterGrey,
    backgroundColor: color.white,
  },
  // The resting field is nearly invisible, but several lines of a draft would still show on the
  // photo.
  resting: { color: "transparent" },
  send: {
    position: "absolute",
    right: spacing.x1,
    bottom: spacing.x2,
    width: SEND,
    height: SEND,
    borderRadius: SEND / 2,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.lightGrey,
  },
  sendReady: { backgroundColor: color.azure },
  sendPicture: {
    width: 16,
    height: 16,
    tintColor: color.white,
    // In a browser, a press on the picture of a disabled button would take the focus from the
    // field.
    pointerEvents: "none",
  },
});
