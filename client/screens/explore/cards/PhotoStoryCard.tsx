import { memo, useEffect, useEffectEvent, useMemo, useRef } from "react";
import { StatusBar, StyleSheet, View } from "react-native";
import { settling } from "../../../core/courses";
import { Translation } from "../../../core/Translation";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import type { Story } from "../../../model/stories";
import type { SuperLikeData } from "../../../model/superLikes";
import { DragView } from "../../../platform/DragView";
import { KEEP_FOCUS } from "../../../platform/keepFocus";
import { onKeyboard } from "../../../platform/keyboard";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { type MovingValue, run } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import type { TextareaAutoGrow } from "../../../ui/kit/TextareaAutoGrow";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import { TouchableWithoutFeedback } from "../../../ui/kit/TouchableWithoutFeedback";
import DefaultStyle from "../../../ui/theme";
import { ExploreCardConstants } from "../ExploreCardConstants";
import { DRAG_STARTS_AT } from "../StorySwipeCard";
import { useActivation } from "../useActivation";
import { findPage } from "./findPage";
import type { Size } from "./fitPhoto";
import { type PhotoStoryCardEvents, PhotoStoryCardPresenter } from "./PhotoStoryCardPresenter";
import { StoryFooter } from "./StoryFooter";
import { StoryHeader } from "./StoryHeader";
import { StoryPhotoDots } from "./StoryPhotoDots";
import { StoryPhotoPager } from "./StoryPhotoPager";
import { CARD_MARGIN } from "./storyStyles";

const { color, spacing } = DefaultStyle;

const SLIDE_MS = 250;
const VEIL_MS = 250;
const TYPING_MS = { begin: 200, end: 150 };

/** The card has left its place for the keyboard. */
const RAISED = -50;
const FAR = 2000;
/** The buttons below, and a little air. */
const AROUND_DOTS = 80;

const SEEN: Look = { at: [0, 1], opacity: [1, 0] };
const DIMMED: Look = { at: [0, 1], opacity: [0, 0.7] };
const BELOW_STATUS_BAR: Look = { at: [RAISED, 0], translateY: [spacing.x3, 0] };
const WITH_KEYBOARD: Look = { at: [-FAR, 0], translateY: [-FAR, 0] };

interface Props extends PhotoStoryCardEvents {
  /** It lies on top, and nothing lies over it. */
  readonly active: boolean;
  readonly hasSuperLike: boolean;
  readonly superLikeData?: SuperLikeData | null;
  readonly containerSize: Size;
  /** How far the keyboard has pushed the card up; less than 0 while it is open. */
  readonly animatedKeyboard: MovingValue;
  /** Card, photo and member are there. Told anew each time that they are. */
  readonly onActivated: (story: Story) => void;
  readonly onPressPerson: (story: Story) => void;
}

/** The story of a member with their photos. It is drawn for one story as long as it is there. */
export const PhotoStoryCard = memo(function PhotoStoryCard(props: Props) {
  const { active, story, containerSize, animatedKeyboard } = props;
  const presenter = usePresenter(() => new PhotoStoryCardPresenter(props));
  const { isReady, photoIndex, isTyping, message, liked, superLiked } = presenter.state;
  useActivation(active && isReady, () => props.onActivated(story));

  const amount = story.photos?.length ?? 0;
  const width = containerSize.width - 2 * CARD_MARGIN;
  const height = containerSize.height - 2 * CARD_MARGIN;
  const page = useMemo(() => ({ width, height }), [width, height]);

  /** Photo by photo, a page's height further up. */
  const place = useMovingValue(0);
  const typing = useMovingValue(0);
  const veil = useMovingValue(0);

  const alignPhotos = useEffectEvent((pageHeight: number) =>
    run(place, { to: -photoIndex * pageHeight, ms: 0 }),
  );
  useEffect(() => alignPhotos(height), [height]);

  const field = useRef<TextareaAutoGrow>(null);
  const type = () => field.current?.textInput.current?.focus();
  const stopTyping = () => field.current?.textInput.current?.blur();
  // Android's back key closes the keyboard, but the field stays chosen.
  useEffect(() => (isTyping ? onKeyboard("hide", stopTyping) : undefined), [isTyping]);

  const slideTo = (index: number, at = -photoIndex * height, speed = 0) => {
    run(place, settling(at, -index * height, speed, SLIDE_MS));
    presenter.showPhoto(index);
  };

  const release = (at: number, speed: number) => {
    const moved = at + photoIndex * height;
    const next = findPage({ index: photoIndex, amount, height, moved, speed });
    if (next < amount) {
      slideTo(next, at, speed);
    } else {
      slideTo(photoIndex, at);
      type();
    }
  };

  const onFocus = () => {
    run(typing, { to: 1, ms: TYPING_MS.begin });
    presenter.beginTyping();
  };
  const onBlur = () => {
    run(typing, { to: 0, ms: TYPING_MS.end });
    presenter.endTyping();
  };

  const send = async () => {
    const sending = presenter.send();
    if (!sending) {
      return;
    }
    field.current?.clear();
    stopTyping();
    if (!(await sending)) {
      // Else the person is soon gone, and what was written to them, too.
      type();
    }
  };

  const hold = () => {
    run(veil, { to: 1, ms: VEIL_MS });
    presenter.hold();
  };
  const letGo = () => {
    if (presenter.letGo()) {
      run(veil, { to: 0, ms: VEIL_MS });
    }
  };

  const pressPerson = () => {
    stopTyping();
    props.onPressPerson(story);
  };

  const fillingScreen = useMemo<Look>(
    () => ({ at: [RAISED, 0], scale: [1 + spacing.x5 / Utils.deviceWidth(), 1] }),
    [],
  );
  return (
    <DragView
      axis="y"
      offset={place}
      start={DRAG_STARTS_AT}
      mayGoBack={!isTyping}
      mayGoForth={!isTyping && photoIndex > 0}
      onRelease={release}
      onCancel={(at) => slideTo(photoIndex, at)}
      style={{ height: containerSize.height }}
    >
      {isTyping && <StatusBar backgroundColor={color.black} barStyle="light-content" />}
      <MovingView follows={animatedKeyboard} look={fillingScreen} style={styles.photos}>
        <MovingView follows={animatedKeyboard} look={WITH_KEYBOARD} style={StyleSheet.absoluteFill}>
          <StoryPhotoPager
            story={story}
            page={page}
            place={place}
            veil={veil}
            photoIndex={photoIndex}
            hasMember={active && isReady}
            onFirstSettled={presenter.getReady}
            onPressPhoto={type}
            onLongPressPhoto={hold}
            onPressOutPhoto={letGo}
          />
        </MovingView>
        <MovingView
          pointerEvents={isTyping ? "auto" : "none"}
          follows={typing}
          look={DIMMED}
          style={styles.dim}
        >
          <TouchableWithoutFeedback aria-hidden focusable={false} onPress={stopTyping}>
            <View {...KEEP_FOCUS} style={StyleSheet.absoluteFill} />
          </TouchableWithoutFeedback>
        </MovingView>
      </MovingView>
      <MovingView pointerEvents="box-none" follows={veil} look={SEEN} style={styles.overlay}>
        <MovingView pointerEvents="box-none" follows={animatedKeyboard} look={BELOW_STATUS_BAR}>
          <StoryHeader story={story} onPressPerson={pressPerson} />
          <TouchableOpacity
            {...(amount > 1 && {
              accessibilityLabel: `${Translation.get("explore.tutorial_morePhotos")} ${photoIndex + 1}/${amount}`,
              onPress: () => slideTo((photoIndex + 1) % amount),
            })}
            style={[styles.dots, { maxHeight: height - AROUND_DOTS }]}
          >
            <StoryPhotoDots amount={amount} height={height} place={place} typing={typing} />
          </TouchableOpacity>
        </MovingView>
        <MovingView
          pointerEvents="box-none"
          follows={animatedKeyboard}
          look={WITH_KEYBOARD}
          style={styles.footer}
        >
          <StoryFooter
            ref={field}
            typing={typing}
            isTyping={isTyping}
            liked={liked}
            superLiked={superLiked}
            hasSuperLike={props.hasSuperLike}
            superLikeData={props.superLikeData ?? null}
            message={message}
            onPressLike={presenter.like}
            onPressSuperLike={presenter.superLike}
            onPressField={type}
            onPressSendMessage={send}
            onTextInputFocus={onFocus}
            onTextInputBlur={onBlur}
            onTextInputChange={presenter.type}
          />
        </MovingView>
      </MovingView>
    </DragView>
  );
});

const styles = StyleSheet.create({
  photos: {
    position: "absolute",
    top: CARD_MARGIN,
    left: CARD_MARGIN,
    right: CARD_MARGIN,
    bottom: CARD_MARGIN,
    overflow: "hidden",
    borderRadius: ExploreCardConstants.CARD_BORDER_RADIUS,
    backgroundColor: color.black,
  },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: color.black },
  overlay: { ...StyleSheet.absoluteFill, top: CARD_MARGIN },
  dots: { ...whiteFocusRingInside, position: "absolute", top: spacing.x1_5, right: spacing.x2 },
  footer: { position: "absolute", left: 0, right: 0, bottom: 0 },
});
