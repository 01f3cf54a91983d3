import {
  type DimensionValue,
  type ImageStyle,
  PixelRatio,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { Translation } from "../../core/texts/Translation";
import type { Picture } from "../images/Picture";
import { AvatarRing, type RingAssets } from "./AvatarRing";
import { type AvatarMember, findAvatarAddress } from "./avatarPictures";
import { RemotePicture } from "./RemotePicture";
import { TouchableOpacity } from "./TouchableOpacity";

const SIZE = 48;
const RING_SHARE = 1.5;
/** How much of the ring can be seen around the picture, as a share of the picture's width. */
const RING_REACH = 0.1;

const placeholders = {
  male: require("../../../resources/images/shared/no-profile-male.png"),
  female: require("../../../resources/images/shared/no-profile-female.png"),
  neutral: require("../../../resources/images/shared/no-profile_40.png"),
};

export interface UserAvatarProps {
  readonly user: AvatarMember | null;
  readonly blurred?: boolean;
  /** Shows the placeholder, except for a `ListPerson`. */
  readonly anonymous?: boolean;
  readonly imageStyle?: StyleProp<ImageStyle>;
  /** For the touch area around the picture. */
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly onPress?: () => void;
  /** False where the keyboard reaches the same by another button beside the picture. */
  readonly focusable?: boolean;
  readonly imageMaleOverride?: Picture;
  readonly imageFemaleOverride?: Picture;
  /** Null for no ring. Left out, the member's own ring shows. */
  readonly avatarRing?: RingAssets | null;
}

/** A length of a style times a factor. Numbers are points, texts are percentages. */
function times(length: DimensionValue | undefined, factor: number): DimensionValue {
  if (typeof length === "number") {
    return length * factor;
  }
  return `${Number.parseFloat(String(length)) * factor}%`;
}

/** Moves the outline that marks the keyboard's focus outside the ring, which would cover it. */
function pastRing(width: DimensionValue | undefined): ViewStyle | null {
  return typeof width === "number" ? { outlineOffset: width * RING_REACH } : null;
}

/** A length in percent may be large, so it counts as such. */
function devicePixels(length: unknown): number {
  return typeof length === "number"
    ? PixelRatio.getPixelSizeForLayoutSize(length)
    : Number.POSITIVE_INFINITY;
}

/** The picture for a member who has none. */
export function placeholderOf(gender?: string | null, male?: Picture, female?: Picture): Picture {
  if (gender === "MALE") {
    return male ?? placeholders.male;
  }
  if (gender === "FEMALE") {
    return female ?? placeholders.female;
  }
  return placeholders.neutral;
}

function findRing({ user, avatarRing }: UserAvatarProps): RingAssets | null {
  const frame = user && "xSellFrame" in user ? user.xSellFrame : null;
  return (avatarRing === undefined && frame?.enabled ? frame.assets : avatarRing) ?? null;
}

/** Where the picture is hidden, screen readers must not say the name either. */
function findName({ user, blurred, anonymous }: UserAvatarProps): string {
  const name = blurred || anonymous ? null : user?.firstName;
  return name || Translation.get("messages.conversation_moreoption_profile");
}

/** The round picture of a member. */
export function UserAvatar(props: UserAvatarProps) {
  const { user, blurred = false, anonymous = false, containerStyle, onPress } = props;
  const style = StyleSheet.flatten([styles.picture, props.imageStyle]);
  const { width, height, borderRadius } = style;
  const pixels = Math.max(devicePixels(width), devicePixels(height));
  const ring = findRing(props);
  const offset = times(width, (1 - RING_SHARE) / 2);
  const side = times(width, RING_SHARE);
  return (
    <TouchableOpacity
      onPress={onPress && (() => onPress())}
      focusable={props.focusable}
      accessibilityLabel={onPress && findName(props)}
      style={[{ borderRadius }, ring && pastRing(width), containerStyle]}
    >
      {user ? (
        <RemotePicture
          picture={findAvatarAddress(user, { pixels, isBlurred: blurred, isAnonymous: anonymous })}
          fallback={placeholderOf(user.gender, props.imageMaleOverride, props.imageFemaleOverride)}
          style={style}
        />
      ) : (
        <View style={style as ViewStyle} />
      )}
      {ring && (
        <AvatarRing
          avatarRing={ring}
          style={{ width: side, height: side, left: offset, top: offset }}
        />
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  picture: { width: SIZE, height: SIZE, borderRadius: SIZE / 2 },
});
