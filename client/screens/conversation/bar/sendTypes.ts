import { MessagesResources } from "../../../ui/images/MessagesResources";
import type { Picture } from "../../../ui/images/Picture";
import type { SendType } from "../LiveConversation";

const { images } = MessagesResources;

interface ConversationSendType {
  readonly key: SendType;
  readonly icon: () => Picture;
  /** The text that a screen reader says for the icon. */
  readonly name: string;
  /** Needs a conversation in which photos and videos may be sent. */
  readonly isMedia: boolean;
}

/** In the order of their icons. */
export const SEND_TYPES: readonly ConversationSendType[] = [
  { key: "message", icon: images.keyboard, name: "messages.barSend_placeholder", isMedia: false },
  {
    key: "stickers",
    icon: images.emoji,
    name: "stickerstore.tabbar_YOUR_STICKERS",
    isMedia: false,
  },
  { key: "camera", icon: images.camera, name: "socialprofile.photo_upload_camera", isMedia: true },
  {
    key: "photos",
    icon: images.photos,
    name: "socialprofile.their_profile_photos_title",
    isMedia: true,
  },
  { key: "gifts", icon: images.gifts, name: "messages.gift_submitbutton_text", isMedia: false },
];

/** The types whose panel opens in the place of the keyboard. */
export const PANELS: ReadonlySet<SendType> = new Set<SendType>(["stickers", "photos", "gifts"]);
