/*
 * Draws a shared photo or video with its caption, in a different way for each side. `SharedMedia`
 * reads the attachment and falls back to plain text without one; otherwise it hands the same set
 * of props to `OwnMedia` or `OtherMedia`. These choose between `Preview`, which can be pressed,
 * and `Sign`, which can't. For own media the choice depends on `expiring`, for the other member's
 * on `reachedPlayLimit`. The caption comes from the attachment, not from the message, and is drawn
 * whichever of the two was chosen.
 */
import type { ReactNode } from "react";
import { Image, type ImageStyle, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import type { Clip } from "../../../model/clips";
import type { ConversationMessage } from "../../../model/conversations";
import { optionsOf } from "../../../model/noticeOptions";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { RemotePicture, TouchableWithoutFeedback, VideoButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { ArrivingView } from "./ArrivingView";
import { AvatarSlot } from "./AvatarSlot";
import { OwnText } from "./BalloonNotice";
import { Bubble, PENDING_COLOR } from "./Bubble";
import { darkText, lightText } from "./itemStyles";
import { MessageDate } from "./MessageDate";
import { Tail } from "./Tail";
import { type NoticeProps, sideOf } from "./ThreadItemProps";
import { useFault } from "./useFault";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = MessagesResources;

/**
 * Frame and picture share this size, so that the date, placed from the frame's edges, lies on the
 * picture.
 */
const SIZE = 186;

interface MediaProps {
  readonly threadItem: ConversationMessage;
  readonly attachment: Clip;
  readonly isVideo: boolean;
}

/**
 * `onPress` is handed on even where nothing can be pressed: only `Preview` uses it.
 */
interface PreviewProps extends MediaProps {
  readonly onPress: () => void;
  /** Lies over a photo. */
  readonly children?: ReactNode;
}

/**
 * Uses `||`, not `??`, because a message without text gives an empty string here, and that has to
 * fall back to the general label too. The same label serves for videos.
 */
const nameOf = ({ message }: ConversationMessage) =>
  ViewHelper.formatConversationMessage(message ?? "") ||
  Translation.get("explore.screen_photopicker_tab_photo");

/** The small picture that opens the photo or video. */
function Preview({ threadItem, attachment, isVideo, onPress, children }: PreviewProps) {
  // Built once for both branches below, so photos and videos get the same size, corners and
  // privacy. A missing `expiring` counts as not private.
  const picture = (
    <RemotePicture
      picture={attachment.thumbUrl}
      isPrivate={attachment.expiring === true}
      style={styles.picture}
    />
  );
  const name = nameOf(threadItem);
  // A video leaves out `children`, so the date that `OtherMedia` passes in appears over photos
  // only.
  return isVideo ? (
    <View style={styles.preview}>
      <VideoButton accessibilityLabel={name} action="play" onPress={onPress}>
        {picture}
      </VideoButton>
    </View>
  ) : (
    <TouchableWithoutFeedback onPress={onPress}>
      <View style={styles.preview}>
        {/* Only the picture has the name: on the whole, it would hide the time from screen
            readers. */}
        <View role="img" aria-label={name}>
          {picture}
        </View>
        {children}
      </View>
    </TouchableWithoutFeedback>
  );
}

/** Stands for a photo or video that can't be looked at any more. */
const Sign = ({ isVideo, tintColor }: { isVideo: boolean; tintColor: string }) => (
  <Image
    source={isVideo ? images.notificationClip() : images.camera()}
    resizeMode="contain"
    style={[styles.sign, { tintColor } as ImageStyle]}
  />
);

/**
 * Whether the photo has been seen yet makes no difference here: an expiring one is a sign for its
 * sender from the start. No date is laid over own media, unlike in `OtherMedia`.
 */
function OwnMedia(props: PreviewProps) {
  const { threadItem, attachment, isVideo } = props;
  const { isPending } = threadItem;
  // Shared by the sign's box and the caption, so that both change colour together while the
  // message is pending. A preview has no ground to colour.
  const backgroundColor = isPending ? PENDING_COLOR : color.messagesBalloonOwner;
  return (
    <>
      {attachment.expiring ? (
        // The sender can't look at a photo that is seen only once either.
        <View
          accessible
          role="img"
          aria-label={nameOf(threadItem)}
          style={[styles.used, { backgroundColor }]}
        >
          <Sign isVideo={isVideo} tintColor={color.white} />
        </View>
      ) : (
        <Preview {...props} />
      )}
      {!!attachment.message && (
        <Bubble threadItem={threadItem} side="Owner" style={[styles.caption, { backgroundColor }]}>
          <Text selectable style={lightText.default}>
            {ViewHelper.formatConversationMessage(attachment.message)}
          </Text>
        </Bubble>
      )}
    </>
  );
}

/**
 * An expiring photo keeps its preview until `reachedPlayLimit` is set. Then the sign and a line of
 * text take its place, and the press and the date over the picture go with the preview. The tail
 * belongs to the first message of a run only.
 */
function OtherMedia(props: PreviewProps) {
  const { threadItem, attachment, isVideo } = props;
  return (
    <>
      {threadItem.isFirstInGroup && (
        <Tail side="Other" color={color.messagesBalloonOther} top={10} />
      )}
      {attachment.reachedPlayLimit ? (
        <View style={[styles.viewed, styles.otherGround]}>
          <Sign isVideo={isVideo} tintColor={color.black} />
          <Text style={darkText.default}>
            {Translation.get("conversation.viewed_expiring_media")}
          </Text>
        </View>
      ) : (
        <Preview {...props}>
          <MessageDate date={threadItem.date} style={styles.date} />
        </Preview>
      )}
      {!!attachment.message && (
        <Bubble threadItem={threadItem} side="Other" style={[styles.caption, styles.otherGround]}>
          <Text selectable style={darkText.default}>
            {ViewHelper.formatConversationMessage(attachment.message)}
          </Text>
        </Bubble>
      )}
    </>
  );
}

/** A photo or video that one of the two has sent. Some can be seen only once. */
export function SharedMedia({ threadItem, person, onPressAvatar, onPressMedia }: NoticeProps) {
  const { attachment, type } = optionsOf(threadItem);
  // Called before the early return below, since React needs the same hooks in the same order at
  // every render. Null stands for no fault.
  useFault(attachment ? null : `Message ${threadItem.messageId} has lost its attachment`);
  if (!attachment) {
    // The text stays.
    return <OwnText {...{ threadItem, person, onPressAvatar }} />;
  }
  const side = sideOf(threadItem);
  // Any type but "video" is drawn as a photo, a missing one included.
  const media = {
    threadItem,
    attachment,
    isVideo: type === "video",
    // Gives back the whole message; opening the photo or video is left to the caller.
    onPress: () => onPressMedia(threadItem),
  };
  // Own media are stacked straight in this view. The other member's need a column of their own,
  // because there the view is a row with the face in front.
  return (
    <ArrivingView threadItem={threadItem} side={side} style={styles[side]}>
      {side === "Owner" ? (
        <OwnMedia {...media} />
      ) : (
        <>
          <AvatarSlot person={person} isShown={threadItem.isFirstInGroup} onPress={onPressAvatar} />
          <View style={styles.column}>
            <OtherMedia {...media} />
          </View>
        </>
      )}
    </ArrivingView>
  );
}

/**
 * The date is white and may lie on a bright photo. Its dark shadow has no offset, so it surrounds
 * the letters evenly and keeps them readable.
 */
const styles = StyleSheet.create({
  Owner: { alignItems: "flex-end", marginLeft: 76, marginRight: 8 },
  Other: { flexDirection: "row", marginLeft: 8, marginRight: 36 },
  column: { flexShrink: 1, alignItems: "flex-start", paddingLeft: 12 },
  preview: { width: SIZE, height: SIZE },
  picture: { width: SIZE, height: SIZE, borderRadius: 15 },
  date: {
    ...font.caption,
    position: "absolute",
    left: 8,
    bottom: 8,
    color: color.white,
    textShadowColor: mixin.color(color.black, 0.8),
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 4,
  },
  sign: { width: 20, height: 16 },
  used: {
    width: 52,
    height: 40,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 18,
  },
  viewed: {
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x1,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 18,
  },
  /** Lets a long word break, so that it doesn't widen the page. */
  caption: { maxWidth: "100%", marginTop: 4 },
  otherGround: { backgroundColor: color.messagesBalloonOther },
});
