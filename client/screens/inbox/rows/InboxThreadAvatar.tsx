/*
 * Draws a 64-wide ring image and lays a 56-wide picture over its middle, 4 from the top and left.
 * The thread's `unread` flag picks the ring, while `isHelpdesk` picks the picture, the set of
 * rings and whether a heart badge for a match may appear.
 */
import { Image, View } from "react-native";
import type { InboxThread } from "../../../model/inboxes";
import { ActivityCenterV2Resources } from "../../../ui/images/ActivityCenterV2Resources";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { UserAvatar } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { AvatarBadge } from "./AvatarBadge";
import { avatarStyles } from "./avatarStyles";

const { images } = MessagesResources;

/** The other member's face, in a ring that tells whether there is something to read. */
export function InboxThreadAvatar({ thread }: { readonly thread: InboxThread }) {
  const { otheruser, unread } = thread;
  // Without an `otheruser` this is undefined, so the thread takes the ordinary path: the activity
  // center's rings, a UserAvatar without a user, and no badge.
  const isHelpdesk = otheruser?.isHelpdesk;
  const rings = isHelpdesk ? images : ActivityCenterV2Resources.images;
  const ring = unread ? rings.avatarWrapperUnread() : rings.avatarWrapperRead();
  return (
    <View style={avatarStyles.place}>
      <Image source={ring} style={avatarStyles.place} />
      {isHelpdesk ? (
        <Image source={images.helpdeskAvatar()} style={avatarStyles.pictureInRing} />
      ) : (
        <UserAvatar
          user={otheruser}
          imageStyle={avatarStyles.picture}
          containerStyle={avatarStyles.pictureInRing}
        />
      )}
      {!isHelpdesk && otheruser?.ismatch && (
        <AvatarBadge ground={DefaultStyle.color.expiringMatch} icon={images.heart()} />
      )}
    </View>
  );
}
