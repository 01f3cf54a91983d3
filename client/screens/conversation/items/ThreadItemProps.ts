import type { ConversationMessage } from "../../../model/conversations";
import type { Gift, StickerPack } from "../../../model/giftsAndStickers";
import type { Person, User } from "../../../model/members";
import { isOwn } from "../messageList";

/** What every item of a thread is given. Records don't change in place, so items can be `memo`. */
export interface ThreadItemProps {
  readonly threadItem: ConversationMessage;
  /** The other member. */
  readonly person: Person;
  /** Left out where there is no profile, as for the help desk. */
  readonly onPressAvatar?: () => void;
}

export interface WrittenItemProps extends ThreadItemProps {
  /** The writer's name, for screen readers: their users don't see on which side a row stands. */
  readonly writer: string | undefined;
}

/** What notices need besides. */
export interface NoticeProps extends WrittenItemProps {
  /** The signed-in member. */
  readonly user: User | null;
  /** Empty until they are there. */
  readonly stickerPacks: readonly StickerPack[];
  /** Empty until they are there. */
  readonly gifts: readonly Gift[];
  readonly onPressSticker: (packId: number) => void;
  readonly onPressMedia: (message: ConversationMessage) => void;
}

export const sideOf = (message: ConversationMessage) => (isOwn(message) ? "Owner" : "Other");
