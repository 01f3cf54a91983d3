import type { ReactNode } from "react";
import type { Person } from "../../../model/members";
import { UserAvatar } from "../../../ui/kit";
import { NotificationScreenStyles } from "./NotificationScreenStyles";

export interface NoticeProps {
  /** The other member. */
  readonly toUser: Person;
  /** Opens their profile. */
  readonly onPressAvatar: () => void;
}

interface Props extends NoticeProps {
  /** Over the lower edge. */
  readonly children?: ReactNode;
}

/** Whom a notice is about. */
export const NoticeAvatar = ({ toUser, onPressAvatar, children }: Props) => (
  <>
    <UserAvatar
      user={toUser}
      onPress={onPressAvatar}
      imageStyle={NotificationScreenStyles.avatar}
    />
    {children}
  </>
);
