/*
 * Draws the picture at the left of a promotion's row, chosen by the promotion's template. Some
 * templates have a fixed icon, while others combine a picture of the member or from the server
 * with a badge or a ring. The values in templateData come from the server and are checked before
 * they are used as addresses.
 */
import type { ReactNode } from "react";
import { Image, PixelRatio, View } from "react-native";
import { ownUserSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import type { Promo } from "../../../model/promos";
import { ActivityCenterV2Resources } from "../../../ui/images/ActivityCenterV2Resources";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { RemotePicture, UserAvatar } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { AvatarBadge } from "./AvatarBadge";
import { avatarStyles, PICTURE_SIZE } from "./avatarStyles";
import { campaignPicture } from "./campaignPicture";

const { color } = DefaultStyle;
const { images } = MessagesResources;

/**
 * A component of its own, because a hook may not be called inside a branch of draw. This way the
 * stored user is read only for the template that shows it.
 */
function OwnAvatar() {
  const { value: me } = useStored(ownUserSlice);
  return <UserAvatar user={me} imageStyle={avatarStyles.whole} />;
}

/**
 * Anything but a string becomes null, so a number or a missing field isn't taken for an address.
 */
const addressOf = (value: unknown) => (typeof value === "string" ? value : null);

function draw({ template, templateData }: Promo): ReactNode {
  switch (template) {
    case "browse_invisibly":
      return (
        <>
          <OwnAvatar />
          <AvatarBadge ground={color.cyan} icon={images.invisibleIcon()} />
        </>
      );
    case "stickers":
      return <Image source={images.stickerIcon()} style={avatarStyles.place} />;
    case "likes_you":
      return (
        <>
          <RemotePicture
            picture={addressOf(templateData?.blurredAvatar)}
            style={avatarStyles.whole}
          />
          <AvatarBadge ground={color.success} icon={images.likeIcon()} />
        </>
      );
    case "promo_campaign":
      // The ring comes first so that the picture lies on top of it. The size is turned into
      // physical pixels: at a density of 3, 50 units would ask for a picture of 150 pixels.
      return (
        <>
          <Image
            source={ActivityCenterV2Resources.images.avatarWrapperPromo()}
            style={avatarStyles.place}
          />
          <RemotePicture
            picture={campaignPicture(
              templateData?.imageUrls,
              PixelRatio.getPixelSizeForLayoutSize(PICTURE_SIZE),
            )}
            style={avatarStyles.pictureInRing}
          />
        </>
      );
    case "message_bomb":
      return (
        <Image
          source={images.bombIcon()}
          tintColor={color.messageBombColor}
          style={avatarStyles.place}
        />
      );
    // A template without a picture leaves the place empty, but the View around it is still drawn.
    default:
      return null;
  }
}

/** The picture of a promotion. */
export function InboxPromoAvatar({ promo }: { readonly promo: Promo }) {
  return <View style={avatarStyles.place}>{draw(promo)}</View>;
}
