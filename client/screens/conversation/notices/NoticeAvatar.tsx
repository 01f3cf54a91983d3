import type { Person } from "../../../model/members";
import { UserAvatar } from "../../../ui/kit";
import { NotificationScreenStyles } from "./NotificationScreenStyles";

export interface NoticeProps {
  /** The other member. */
  readonly toUser: Person;
  /** Opens their profile. */
  readonly onPressAvatar: () => void;
}

/** The face of the member whom a notice is about. */
export const NoticeAvatar = ({ toUser, onPressAvatar }: NoticeProps) => (
  <UserAvatar user={toUser} onPress={onPressAvatar} imageStyle={NotificationScreenStyles.avatar} />
);
