/*
 * Draws a story as a vertical strip of photos with a header, dots, captions and a footer over it.
 * The presenter holds what has to be drawn anew when it changes, such as the photo index and the
 * message, while the touch object holds the moving values that views follow. Fingers and keys
 * mostly go to the touch object, which moves the parts and then informs the presenter; the
 * presenter tells the owner. Costly parts come late: some wait a few steps, others until the card
 * has been on top.
 */
import { memo, type ReactNode, useEffect, useMemo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { useBackKey } from "../../../core/useBackKey";
import { usePresenter } from "../../../core/usePresenter";
import type { Photo } from "../../../model/photos";
import type { Story } from "../../../model/stories";
import type { SuperLikeData } from "../../../model/superLikes";
import { DragView } from "../../../platform/DragView";
import { KEEP_FOCUS } from "../../../platform/keepFocus";
import { onKeyboard } from "../../../platform/keyboard";
import { type Look, sliding } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import type { MovingValue } from "../../../platform/movement";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import { TouchableWithoutFeedback } from "../../../ui/kit/TouchableWithoutFeedback";
import DefaultStyle from "../../../ui/theme";
import { CARD_MARGIN } from "../cardFrame";
import { DRAG_STARTS_AT } from "../StorySwipeCard";
import { useActivation } from "../useActivation";
import { useSteps } from "../useSteps";
import type { Size } from "./fitPhoto";
import { BELOW_STATUS_BAR, WITH_KEYBOARD } from "./keyboardLooks";
import { type PhotoStoryCardEvents, PhotoStoryCardPresenter } from "./PhotoStoryCardPresenter";
import { PhotoStoryCardTouch } from "./PhotoStoryCardTouch";
import { StoryCaptions } from "./StoryCaptions";
import { StoryFooter } from "./StoryFooter";
import { StoryGround } from "./StoryGround";
import { StoryHeader } from "./StoryHeader";
import { StoryPhotoDots } from "./StoryPhotoDots";
import { StoryPhotoPager } from "./StoryPhotoPager";

const { color, spacing } = DefaultStyle;

/** The height that the dots leave free for the buttons below them. */
const AROUND_DOTS = 80;

/**
 * One shared array, so that the memoized captions don't get a new prop at each drawing when the
 * story has no photos.
 */
const NO_PHOTOS: readonly Photo[] = [];

/**
 * Follows `veil`: at 0 the overlay is fully there, and at 1, while a finger rests on the photo, it
 * is gone.
 */
const SEEN: Look = { at: [0, 1], opacity: [1, 0] };
/**
 * Follows `typing`: the black layer is clear while the buttons show, and covers the photos at 70%
 * once the field has taken their place.
 */
const DIMMED: Look = { at: [0, 1], opacity: [0, 0.7] };

interface LaterProps {
  /**
   * How many steps to wait. The header waits 1, the dots 2, the captions and the footer 3, so that
   * the work is spread out.
   */
  readonly steps: number;
  readonly children: ReactNode;
}

/**
 * Draws its children a few steps after the photo. Drawn all at once, the card would hold up the
 * swipe that brings it up.
 */
const Later = ({ steps, children }: LaterProps) => useSteps(steps) === steps && children;

interface Props extends PhotoStoryCardEvents {
  /** The card is on top, and nothing covers it. */
  readonly active: boolean;
  readonly hasSuperLike: boolean;
  /**
   * May come later than the card. Until then the footer gets null and keeps its super like button
   * disabled.
   */
  readonly superLikeData?: SuperLikeData | null;
  readonly containerSize: Size;
  /** How far the keyboard has pushed the card up; less than 0 while it is open. */
  readonly animatedKeyboard: MovingValue;
  /** Called each time that the card becomes active with a photo on it. */
  readonly onActivated: (story: Story) => void;
  /**
   * Called after a press on the dots has already changed the photo, also when it went from the
   * last one back to the first.
   */
  readonly onPressMorePhotos: (story: Story) => void;
}

/** The story of a member with their photos. A card never gets another story. */
export const PhotoStoryCard = memo(function PhotoStoryCard(props: Props) {
  const { active, story, containerSize, animatedKeyboard } = props;
  const amount = story.photos?.length ?? 0;
  const presenter = usePresenter(() => new PhotoStoryCardPresenter(props));
  const { isReady, photoIndex, isTyping, message, liked, superLiked } = presenter.state;
  // The initializer runs only once, so the touch object keeps the first presenter and the first
  // amount. This relies on the card keeping its story and the number of its photos.
  const [touch] = useState(() => new PhotoStoryCardTouch(presenter, amount));
  const { place, typing, veil } = touch;
  // Being on top isn't enough: a photo must have come or failed, unless the story has none. The
  // photo index and the draft are told first, so that the owner knows them by the time it hears of
  // the activation.
  useActivation(active && isReady, () => {
    presenter.tellAgain();
    props.onActivated(story);
  });

  // Holds back the neighbouring photos, the dimming layer and the real message field, so that a
  // card still waiting in the stack does without them.
  const hasBeenActive = useSteps(active ? 1 : 0) > 0;

  const width = containerSize.width - 2 * CARD_MARGIN;
  const height = containerSize.height - 2 * CARD_MARGIN;
  // Depends on the numbers, not on `containerSize`, so the pager keeps getting the same object
  // when only the container's identity has changed.
  const page = useMemo(() => ({ width, height }), [width, height]);
  // Covers the positions from the last photo to the first: three photos of height 600 give -1200
  // to 0. Without the lower bound of 0, a story with no photos would get a range that starts above
  // its end.
  const strip = useMemo(() => sliding("y", -Math.max(0, amount - 1) * height, 0), [amount, height]);
  // The strip's position is in pixels, so a new height would leave it between two photos. With the
  // second photo showing, a change from 600 to 700 moves it from -600 to -700. The touch object
  // knows no height before this first runs.
  useEffect(() => touch.align(height), [touch, height]);

  // Android's back key closes the keyboard, but leaves the focus in the field.
  useEffect(() => (isTyping ? onKeyboard("hide", touch.stopTyping) : undefined), [isTyping, touch]);
  // In a browser, "back" would leave the app, and what was written would be lost.
  useBackKey(touch.stopTyping, isTyping);

  // Dragging towards earlier photos is barred on the first one, but dragging the other way stays
  // allowed on the last, because a pull beyond it opens the message field. While the member is
  // typing, the strip doesn't turn at all. The header, dots and footer lie outside the ground, in
  // an overlay that fades as a whole; its `box-none` views let touches between the buttons reach
  // the photo below.
  return (
    <DragView
      axis="y"
      offset={place}
      start={DRAG_STARTS_AT}
      mayGoBack={!isTyping}
      mayGoForth={!isTyping && photoIndex > 0}
      onStart={touch.take}
      onRelease={touch.release}
      onCancel={touch.cancel}
      style={{ height: containerSize.height }}
    >
      <StoryGround isTyping={isTyping} animatedKeyboard={animatedKeyboard}>
        <MovingView follows={animatedKeyboard} look={WITH_KEYBOARD} style={StyleSheet.absoluteFill}>
          <StoryPhotoPager
            story={story}
            page={page}
            place={place}
            strip={strip}
            photoIndex={photoIndex}
            hasNeighbours={hasBeenActive && isReady}
            onSettle={presenter.getReady}
            onPressPhoto={touch.pressToType}
            onLongPressPhoto={touch.hold}
            onPressOutPhoto={touch.letGo}
          />
          <Later steps={3}>
            <StoryCaptions
              photos={story.photos ?? NO_PHOTOS}
              photoIndex={photoIndex}
              height={height}
              place={place}
              strip={strip}
              veil={veil}
            />
          </Later>
        </MovingView>
        {hasBeenActive && (
          <MovingView
            pointerEvents={isTyping ? "auto" : "none"}
            follows={typing}
            look={DIMMED}
            style={styles.dim}
          >
            <TouchableWithoutFeedback aria-hidden focusable={false} onPress={touch.pressToStop}>
              <View {...KEEP_FOCUS} style={StyleSheet.absoluteFill} />
            </TouchableWithoutFeedback>
          </MovingView>
        )}
      </StoryGround>
      <MovingView pointerEvents="box-none" follows={veil} look={SEEN} style={styles.overlay}>
        <MovingView pointerEvents="box-none" follows={animatedKeyboard} look={BELOW_STATUS_BAR}>
          <Later steps={1}>
            <StoryHeader story={story} onPressPerson={touch.pressPerson} />
          </Later>
          <Later steps={2}>
            <TouchableOpacity
              {...(amount > 1 && {
                accessibilityLabel: `${Translation.get("explore.tutorial_morePhotos")} ${photoIndex + 1}/${amount}`,
                // With a single photo there is nothing to turn to, so the button gets neither a
                // name nor an action.
                onPress: () => {
                  touch.showNext();
                  props.onPressMorePhotos(story);
                },
              })}
              style={styles.dots}
            >
              <StoryPhotoDots
                amount={amount}
                photoIndex={photoIndex}
                height={height}
                room={height - AROUND_DOTS}
                place={place}
                typing={typing}
              />
            </TouchableOpacity>
          </Later>
        </MovingView>
        <MovingView
          pointerEvents="box-none"
          follows={animatedKeyboard}
          look={WITH_KEYBOARD}
          style={styles.footer}
        >
          <Later steps={3}>
            <StoryFooter
              hasField={hasBeenActive}
              ref={touch.field}
              typing={typing}
              isTyping={isTyping}
              liked={liked}
              superLiked={superLiked}
              hasSuperLike={props.hasSuperLike}
              superLikeData={props.superLikeData ?? null}
              message={message}
              onPressLike={presenter.like}
              onPressSuperLike={presenter.superLike}
              onPressField={touch.pressToType}
              onPressSendMessage={touch.send}
              onTextInputFocus={touch.onFocus}
              onTextInputBlur={touch.onBlur}
              onTextInputChange={presenter.type}
            />
          </Later>
        </MovingView>
      </MovingView>
    </DragView>
  );
});

/**
 * `overlay` sets its top after the spread, since the later value wins over the 0 of
 * `absoluteFill`. `dim` is plain black here; how much of it shows comes from `DIMMED`.
 */
const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: color.black },
  overlay: { ...StyleSheet.absoluteFill, top: CARD_MARGIN },
  dots: { ...whiteFocusRingInside, position: "absolute", top: spacing.x1_5, right: spacing.x2 },
  footer: { position: "absolute", left: 0, right: 0, bottom: 0 },
});
