/*
 * Puts the state of a `LiveStreamStoryCardPresenter` on screen and turns presses, focus and
 * keyboard events into calls on it. While the card is active, an effect runs `watchStream`, whose
 * cleanup leaves the stream again. What arrives from the room goes into `card.log`, which the
 * counters and `LiveRoomView` read. The presenter's `content` decides what fills the card and
 * whether the counters, share sheet and room lines are shown. Typing begins and ends with the
 * focus of the footer's field, so code here ends it by blurring the field, not by setting
 * `isTyping`.
 */
import { memo, useCallback, useEffect, useRef, useState } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { useStoreEntry } from "../../../api/store/useStored";
import { Translation } from "../../../core/texts/Translation";
import { useBackKey } from "../../../core/useBackKey";
import { usePresenter } from "../../../core/usePresenter";
import type { Story } from "../../../model/stories";
import type { SuperLikeData } from "../../../model/superLikes";
import { onKeyboard } from "../../../platform/keyboard";
import { LiveVideo } from "../../../platform/LiveVideo";
import { MovingView } from "../../../platform/MovingView";
import type { MovingValue } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";
import { NeutralButton } from "../../../ui/kit";
import { RemotePicture } from "../../../ui/kit/RemotePicture";
import type { TextareaAutoGrow } from "../../../ui/kit/TextareaAutoGrow";
import { TouchableWithoutFeedback } from "../../../ui/kit/TouchableWithoutFeedback";
import DefaultStyle from "../../../ui/theme";
import { LiveShareSheet } from "../../common/LiveShareSheet";
import { CARD_MARGIN } from "../cardFrame";
import { BELOW_STATUS_BAR, turnToField, WITH_KEYBOARD } from "../cards/keyboardLooks";
import { StoryFooter } from "../cards/StoryFooter";
import { StoryGround } from "../cards/StoryGround";
import { StoryHeader } from "../cards/StoryHeader";
import { ExploreCardConstants } from "../ExploreCardConstants";
import { useActivation } from "../useActivation";
import { useSteps } from "../useSteps";
import { LiveCounterPill } from "./LiveCounterPill";
import { LiveRoomView } from "./LiveRoomView";
import {
  type LiveStreamStoryCardEvents,
  LiveStreamStoryCardPresenter,
} from "./LiveStreamStoryCardPresenter";
import { useRoom } from "./useRoom";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Distance of the room's lines from the bottom of the card while nobody types, and the least
 * distance while somebody does.
 */
const ABOVE_FOOTER = 72;

function Message({ title, text }: { readonly title: string; readonly text: string }) {
  return (
    <View aria-live="polite" style={styles.message}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

interface ContentProps {
  readonly story: Story;
  /**
   * Taken from the presenter's class, so that its `State` type needs no export.
   */
  readonly state: LiveStreamStoryCardPresenter["state"];
  readonly onRetry: () => void;
}

function Content({ story, state, onRetry }: ContentProps) {
  const { get } = Translation;
  // The cases cover each value of `content`, so there is no default; a new value needs its own
  // case here.
  switch (state.content) {
    case "broadcasting":
      return <LiveVideo remoteUid={story.userId ?? 0} style={StyleSheet.absoluteFill} />;
    case "failed":
      // `onRetry` sets `content` to "loading" at once, so the button is gone after the first
      // press.
      return (
        <View role="alert" style={styles.message}>
          <NeutralButton text={get("explore.stories_live_error_stream")} onPress={onRetry} />
        </View>
      );
    case "loading":
      return (
        <View style={styles.message}>
          <Text style={styles.text}>{get("explore.live_video_loading")}</Text>
          <ActivityIndicator size="large" color={color.white} />
        </View>
      );
    case "ended":
      // `hasWatched` becomes true when the room first opens and is never reset. A stream that was
      // over before that gets the plain "ended" text instead of thanks.
      return state.hasWatched ? (
        <Message
          title={get("explore.live_thanks_for_watching_title")}
          text={get("explore.live_thanks_for_watching_desc", { firstName: story.name })}
        />
      ) : (
        <Message
          title={get("explore.live_video_ended_title")}
          text={get("explore.live_video_ended_desc")}
        />
      );
  }
}

/**
 * Includes the presenter's events, so that the props as a whole can be handed to its constructor.
 */
interface Props extends LiveStreamStoryCardEvents {
  /** The card is on top, and nothing covers it. */
  readonly active: boolean;
  readonly hasSuperLike: boolean;
  readonly superLikeData: SuperLikeData | null;
  /** How far the keyboard has pushed the card up; less than 0 while it is open. */
  readonly animatedKeyboard: MovingValue;
  readonly onActivated: (story: Story) => void;
  /**
   * Not called while the viewer types: a press on the header then only takes the focus from the
   * field.
   */
  readonly onPressPerson: (story: Story) => void;
}

/** The story of a member who is live: their video with what is said in its room. */
export const LiveStreamStoryCard = memo(function LiveStreamStoryCard(props: Props) {
  const { active, story, animatedKeyboard } = props;
  const { liveStream } = story;
  const card = usePresenter(() => new LiveStreamStoryCardPresenter(props));
  const { content, isSharing, isTyping, message, liked, superLiked } = card.state;
  // Both counts come from the log and not from `story`, whose numbers are only the log's starting
  // values.
  const viewers = useRoom(card.log, (scene) => scene.viewers);
  const shares = useRoom(card.log, (scene) => scene.shares);
  useActivation(active, () => props.onActivated(story));
  // The function that `watchStream` returns serves as the effect's cleanup, so the visit ends when
  // the card is covered, loses its place on top or is unmounted.
  useEffect(() => (active ? card.watchStream() : undefined), [active, card]);
  const isConnected = useStoreEntry("CACHE_IS_CONNECTED");
  // `content` is left out of the dependencies on purpose: a failure while the connection is up
  // must not start a retry by itself, or a server that keeps failing would be called in a loop.
  // Such a failure waits for the button or for the next change of the connection.
  useEffect(() => {
    // After a gap in the connection, the stream goes on by itself.
    if (isConnected && card.state.content === "failed") {
      // A card that isn't active doesn't get here, since leaving the stream turns "failed" back
      // into "loading".
      card.retry();
    }
  }, [isConnected, card]);

  // Once drawn, the message field stays: if it vanished while it had the focus, `isTyping` would
  // never end.
  const hasField = useSteps(active ? 1 : 0) > 0;
  const typing = useMovingValue(0);
  const [fieldHeight, setFieldHeight] = useState(0);
  // The lines move up only for a field taller than the usual gap: while typing, a height of 40
  // gives 72 and a height of 120 gives 120. Without typing it is 72, whatever height was last
  // reported.
  const belowRoom = isTyping ? Math.max(ABOVE_FOOTER, fieldHeight) : ABOVE_FOOTER;
  const field = useRef<TextareaAutoGrow>(null);
  const type = () => field.current?.textInput.current?.focus();
  // Keeps its identity between renders, so that the keyboard effect below doesn't subscribe anew
  // each time.
  const stopTyping = useCallback(() => field.current?.textInput.current?.blur(), []);
  // Runs on focus and blur of the field. It moves the shared `typing` value for the footer and
  // lets the presenter record the change and tell the card's owner.
  const turnTo = (isNext: boolean) => {
    turnToField(typing, isNext);
    card.setTyping(isNext);
  };
  const send = () => {
    // `send` answers with a promise as soon as it accepts the message, so the field is cleared
    // without waiting for the result. With null the words stay in the field. If sending fails
    // later, the presenter puts them back into `message`.
    if (card.send()) {
      field.current?.clear();
    }
  };
  // Android's back key closes the keyboard, but leaves the focus in the field.
  useEffect(() => (isTyping ? onKeyboard("hide", stopTyping) : undefined), [isTyping, stopTyping]);
  // Ends whichever of the two is going on; blurring an unfocused field or closing a closed sheet
  // changes nothing. `isTyping` follows through the field's blur event.
  const pressContent = () => {
    stopTyping();
    card.closeShare();
  };
  // The same condition draws the press area over the content, so the back key and a press beside
  // the field do the same.
  useBackKey(pressContent, isTyping || isSharing);

  const isOn = content === "broadcasting";
  // Two layers: the ground with picture and video, and above it the header and footer. The
  // overlay's views have "box-none", so a touch between header and footer falls through to the
  // ground and can reach the press area there.
  return (
    <View style={styles.card}>
      <StoryGround isTyping={isTyping} animatedKeyboard={animatedKeyboard}>
        <RemotePicture
          picture={story.avatarUrl}
          blurRadius={1}
          style={[StyleSheet.absoluteFill, styles.ground]}
        />
        <View style={[StyleSheet.absoluteFill, styles.veil]} />
        <Content story={story} state={card.state} onRetry={card.retry} />
        {(isTyping || isSharing) && (
          <TouchableWithoutFeedback aria-hidden focusable={false} onPress={pressContent}>
            <View style={StyleSheet.absoluteFill} />
          </TouchableWithoutFeedback>
        )}
      </StoryGround>
      <View pointerEvents="box-none" style={styles.overlay}>
        <MovingView pointerEvents="box-none" follows={animatedKeyboard} look={BELOW_STATUS_BAR}>
          {isOn && isSharing ? (
            <View style={styles.share}>
              <LiveShareSheet
                shareUrl={liveStream?.shareUrl ?? ""}
                shareDescription={liveStream?.shareDescription ?? ""}
                onShared={card.onShared}
              />
            </View>
          ) : (
            <StoryHeader
              story={story}
              viewers={isOn ? viewers : undefined}
              onPressPerson={isTyping ? stopTyping : () => props.onPressPerson(story)}
            >
              {isOn && liveStream?.shareEnabled && (
                <View style={styles.shares}>
                  <LiveCounterPill shares={shares} onPress={card.openShare} />
                </View>
              )}
            </StoryHeader>
          )}
        </MovingView>
        <MovingView
          pointerEvents="box-none"
          follows={animatedKeyboard}
          look={WITH_KEYBOARD}
          style={styles.bottom}
        >
          {isOn && <LiveRoomView log={card.log} style={[styles.room, { bottom: belowRoom }]} />}
          <StoryFooter
            ref={field}
            hasField={hasField}
            typing={typing}
            isTyping={isTyping}
            liked={liked}
            superLiked={superLiked}
            hasSuperLike={props.hasSuperLike}
            superLikeData={props.superLikeData}
            message={message}
            onPressLike={card.like}
            onPressSuperLike={card.superLike}
            onPressField={type}
            onPressSendMessage={send}
            onTextInputFocus={() => turnTo(true)}
            onTextInputBlur={() => turnTo(false)}
            onTextInputChange={card.type}
            onFieldHeight={setFieldHeight}
          />
        </MovingView>
      </View>
    </View>
  );
});

/**
 * In `overlay`, `top` has to follow the spread of `absoluteFill`, whose own `top` of 0 would
 * otherwise win.
 */
const styles = StyleSheet.create({
  card: { flex: 1 },
  ground: { width: "100%", height: "100%" },
  veil: { backgroundColor: mixin.color(color.black, 0.75) },
  message: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x2,
    paddingHorizontal: spacing.x3,
  },
  title: { ...font.titleMedium, color: color.white, textAlign: "center" },
  text: { ...font.subheading, color: color.white, textAlign: "center" },
  overlay: { ...StyleSheet.absoluteFill, top: CARD_MARGIN },
  share: {
    marginHorizontal: CARD_MARGIN,
    overflow: "hidden",
    borderTopLeftRadius: ExploreCardConstants.CARD_BORDER_RADIUS,
    borderTopRightRadius: ExploreCardConstants.CARD_BORDER_RADIUS,
  },
  shares: { alignSelf: "flex-start", marginTop: spacing.x1, marginStart: spacing.x2 },
  bottom: { position: "absolute", left: 0, right: 0, bottom: 0 },
  room: {
    position: "absolute",
    left: spacing.x2,
    right: spacing.x2,
  },
});
