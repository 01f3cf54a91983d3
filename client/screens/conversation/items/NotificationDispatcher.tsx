import { Component, type ComponentType } from "react";
import { StyleSheet, View } from "react-native";
import { NoticeType } from "../../../model/NoticeType";
import { OwnText, PreparedText } from "./BalloonNotice";
import { Generic } from "./Generic";
import { GiftThreadItem } from "./GiftThreadItem";
import { PhotoComment } from "./PhotoComment";
import { PhotoLike, PhotoSuperLike } from "./PhotoLike";
import { QaChatTrigger } from "./QaChatTrigger";
import { SharedMedia } from "./SharedMedia";
import { StickerThreadItem } from "./StickerThreadItem";
import { type NoticeProps, sideOf } from "./ThreadItemProps";

/** Notices with a component of their own. The others are drawn by `Generic`. */
const items: { readonly [notificationId: number]: ComponentType<NoticeProps> } = {
  [NoticeType.UNLOCK_GRANTED]: OwnText,
  [NoticeType.PHOTO_COMMENT]: PhotoComment,
  [NoticeType.GIFT]: GiftThreadItem,
  [NoticeType.PHOTO_LIKE]: PhotoLike,
  [NoticeType.HI_REPLY]: PreparedText,
  [NoticeType.THANKS_REPLY]: PreparedText,
  [NoticeType.MESSAGE_BOMB]: PreparedText,
  [NoticeType.SHARED_QUESTION]: QaChatTrigger,
  [NoticeType.STICKER]: StickerThreadItem,
  [NoticeType.SHARED_MEDIA]: SharedMedia,
  [NoticeType.PHOTO_SUPER_LIKE]: PhotoSuperLike,
};

/**
 * A component of its own: `NotificationDispatcher` can catch only what fails in the components
 * inside it.
 */
function Item(props: NoticeProps) {
  const { threadItem, person } = props;
  const notificationId = threadItem.notificationType ?? 0;
  const OwnItem = items[notificationId];
  return OwnItem ? <OwnItem {...props} /> : <Generic {...{ threadItem, person, notificationId }} />;
}

/**
 * Draws a notice on the side of the member who has caused it. One that can't be drawn leaves the
 * others in place.
 */
export class NotificationDispatcher extends Component<NoticeProps, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });

  override state = { hasFailed: false };

  override componentDidCatch(error: Error) {
    const { notificationType, messageId, options } = this.props.threadItem;
    // Only the names of the options are logged: they hold private words, and the addresses of
    // photos to be seen once.
    const given = Object.keys(options ?? {}).join(", ");
    console.error(
      `Could not draw message ${messageId} of type ${notificationType} (${given})`,
      error,
    );
  }

  override render() {
    const { threadItem, writer } = this.props;
    return this.state.hasFailed ? null : (
      <View
        role="group"
        aria-label={writer}
        style={[styles.frame, styles[sideOf(threadItem)], threadItem.isLastInGroup && styles.last]}
      >
        <View style={styles.item}>
          <Item {...this.props} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  frame: { flexDirection: "row", marginTop: 1, marginBottom: 4 },
  last: { marginBottom: 16 },
  Owner: { justifyContent: "flex-end" },
  Other: { justifyContent: "flex-start" },
  /** Lets a long word break, so that it doesn't widen the page. */
  item: { flexShrink: 1 },
});
