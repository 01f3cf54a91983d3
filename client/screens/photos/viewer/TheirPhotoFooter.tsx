/*
 * Draws what lies over the lower part of another member's photo: a dark layer, the description,
 * and the field and buttons for comments and likes. Texts, likes and running requests belong to
 * the page's `comments` and `likes`; the footer reads them and hands presses on. Focus and blur of
 * the field go up through `onType`, and come back down as `isTyping` and as the moving `typing`,
 * which the dark layer and the description follow.
 */
import { StyleSheet, Text, View } from "react-native";
import { Utils } from "../../../core/Utils";
import { useStateOf } from "../../../core/usePresenter";
import type { Person } from "../../../model/members";
import type { Photo } from "../../../model/photos";
import { dismissKeyboard } from "../../../platform/keyboard";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import type { MovingValue } from "../../../platform/movement";
import { useCoveredHeight } from "../../../platform/useCoveredHeight";
import { LikeCommentFooter } from "../../../ui/kit";
import { onPhoto } from "../../../ui/kit/onPhoto";
import DefaultStyle from "../../../ui/theme";
import type { TheirPhotosPresenter } from "./TheirPhotosPresenter";

const { font, spacing } = DefaultStyle;

/**
 * Both looks follow the same value in opposite directions. At 0 the description shows fully and
 * the dark layer not at all; at 1 the description is gone and the layer stops at 0.75, so the
 * photo still shines through.
 */
const FADING: Look = { at: [0, 1], opacity: [1, 0] };
const DARKENING: Look = { at: [0, 1], opacity: [0, 0.75] };

interface Props {
  readonly page: TheirPhotosPresenter;
  readonly user: Person;
  readonly photo: Photo;
  /** Goes from 0 to 1 while a comment is written. */
  readonly typing: MovingValue;
  readonly isTyping: boolean;
  readonly onType: (isTyping: boolean) => void;
}

/** The description of a photo, and the field and buttons to comment on it and like it. */
export function TheirPhotoFooter({ page, user, photo, typing, isTyping, onType }: Props) {
  const { comments, likes } = page;
  // `sending`, like `superLiking` below, is a list of photo ids, so a request for one photo
  // doesn't make the footer of another look busy.
  const { sending } = useStateOf(comments);
  const { superLiking } = useStateOf(likes);
  // `onLayout` and `height` belong on the same view: the height goes back to the measured layer as
  // bottom padding, which pushes the field up because the layer aligns its children to its end.
  const { height, onLayout } = useCoveredHeight();
  const { photoDescription, liked, superLiked } = photo;
  const send = () => comments.send(photo);
  return (
    <>
      <MovingView follows={typing} look={DARKENING} style={styles.dark} />
      {isTyping && (
        // Takes presses beside the text: they end the writing, and don't like the photo.
        <View
          onStartShouldSetResponder={() => true}
          onResponderRelease={dismissKeyboard}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View onLayout={onLayout} style={[styles.layer, { paddingBottom: height }]}>
        {photoDescription !== null && (
          <MovingView follows={typing} look={FADING}>
            <Text style={[styles.description, onPhoto]}>{photoDescription}</Text>
          </MovingView>
        )}
        <LikeCommentFooter
          message={comments.textFor(photo)}
          messageSending={sending.includes(photo.photoId)}
          liked={liked === true || superLiked === true}
          superLiked={superLiked === true}
          isSuperLiking={superLiking.includes(photo.photoId)}
          hasSuperLike
          onPressLike={() => likes.like(photo)}
          onPressSuperLike={() => likes.superLike(photo, user)}
          onPressSendMessage={() => {
            // The keyboard closes, as with its own send key.
            dismissKeyboard();
            send();
          }}
          onSubmitMessage={send}
          onChangeInputMessage={({ nativeEvent }) => comments.write(photo, nativeEvent.text)}
          onFocusInputMessage={() => onType(true)}
          onBlurInputMessage={() => onType(false)}
          style={{ marginBottom: isTyping ? 0 : Utils.getFooterPadding() }}
        />
      </View>
    </>
  );
}

/**
 * The layer fills its whole parent, so `box-none` lets presses on its empty part through to what
 * lies below, while the field and buttons still take theirs.
 */
const styles = StyleSheet.create({
  dark: { ...StyleSheet.absoluteFill, backgroundColor: "#1f2023", pointerEvents: "none" },
  layer: { ...StyleSheet.absoluteFill, justifyContent: "flex-end", pointerEvents: "box-none" },
  description: {
    ...font.bodyMedium,
    marginHorizontal: spacing.x2,
    fontSize: 15,
    lineHeight: 20,
    pointerEvents: "none",
  },
});
