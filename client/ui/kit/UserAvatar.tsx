import { Component } from "react";
import {
  type DimensionValue,
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  PixelRatio,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { Translation } from "../../core/Translation";
import type { Picture } from "../images/Picture";
import { AvatarRing, type RingAssets } from "./AvatarRing";
import { type AvatarMember, findAvatarAddress } from "./avatarPictures";
import { TouchableOpacity } from "./TouchableOpacity";

const SIZE = 48;
const RING_SHARE = 1.5;

const placeholders = {
  male: require("../../../resources/images/shared/no-profile-male.png"),
  female: require("../../../resources/images/shared/no-profile-female.png"),
  neutral: require("../../../resources/images/shared/no-profile_40.png"),
};

export interface UserAvatarProps {
  readonly user: AvatarMember | null;
  readonly blurred?: boolean;
  /** Shows the placeholder, but for members of a list. */
  readonly anonymous?: boolean;
  readonly imageStyle?: StyleProp<ImageStyle>;
  /** For the touch area around the picture. */
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly onPress?: () => void;
  readonly imageMaleOverride?: Picture;
  readonly imageFemaleOverride?: Picture;
  /** Null for none; left out, the member's own ring. */
  readonly avatarRing?: RingAssets | null;
}

interface State {
  /** An address whose picture could not be loaded. */
  readonly failedAddress: string | null;
}

/** A length of a style, or the share of one: numbers are points, texts are shares of the parent. */
function times(length: DimensionValue | undefined, factor: number): DimensionValue {
  if (typeof length === "number") {
    return length * factor;
  }
  return `${Number.parseFloat(String(length)) * factor}%`;
}

/** A share is not known to be small. */
function devicePixels(length: unknown): number {
  return typeof length === "number"
    ? PixelRatio.getPixelSizeForLayoutSize(length)
    : Number.POSITIVE_INFINITY;
}

/** The round picture of a member. */
export class UserAvatar extends Component<UserAvatarProps, State> {
  override state: State = { failedAddress: null };

  /** Null without a member. */
  getImageSource(): ImageSourcePropType | null {
    const { user } = this.props;
    if (!user) {
      return null;
    }
    const address = this.findAddress(user);
    return address === null || address === this.state.failedAddress
      ? this.findPlaceholder(user)
      : { uri: address };
  }

  override render() {
    const { containerStyle, onPress } = this.props;
    const source = this.getImageSource();
    const style = this.findStyle();
    return (
      <TouchableOpacity
        onPress={onPress && (() => onPress())}
        accessibilityLabel={onPress && this.findName()}
        style={[{ borderRadius: style.borderRadius }, containerStyle]}
      >
        {source ? (
          <Image source={source} resizeMethod="resize" onError={this.onError} style={style} />
        ) : (
          <View style={style as ViewStyle} />
        )}
        {this.renderRing()}
      </TouchableOpacity>
    );
  }

  private renderRing() {
    const { user, avatarRing } = this.props;
    const frame = user && "xSellFrame" in user ? user.xSellFrame : null;
    const ring = avatarRing === undefined && frame?.enabled ? frame.assets : avatarRing;
    if (!ring) {
      return null;
    }
    const { width } = this.findStyle();
    const side = times(width, RING_SHARE);
    const offset = times(width, (1 - RING_SHARE) / 2);
    return (
      <AvatarRing
        hasAnimation
        avatarRing={ring}
        videoStyle={{ width: side, height: side, left: offset, top: offset }}
      />
    );
  }

  private findStyle(): ImageStyle {
    return StyleSheet.flatten([styles.picture, this.props.imageStyle]);
  }

  private findAddress(user: AvatarMember): string | null {
    const { blurred = false, anonymous = false } = this.props;
    const { width, height } = this.findStyle();
    return findAvatarAddress(user, {
      pixels: Math.max(devicePixels(width), devicePixels(height)),
      isBlurred: blurred,
      isAnonymous: anonymous,
    });
  }

  private findPlaceholder({ gender }: AvatarMember): Picture {
    const { imageMaleOverride, imageFemaleOverride } = this.props;
    if (gender === "MALE") {
      return imageMaleOverride ?? placeholders.male;
    }
    if (gender === "FEMALE") {
      return imageFemaleOverride ?? placeholders.female;
    }
    return placeholders.neutral;
  }

  /** What hides the picture must not tell the name to those who hear the screen. */
  private findName(): string {
    const { user, blurred, anonymous } = this.props;
    const name = blurred || anonymous ? null : user?.firstName;
    return name || Translation.get("messages.conversation_moreoption_profile");
  }

  private readonly onError = () => {
    const { user } = this.props;
    if (user) {
      this.setState({ failedAddress: this.findAddress(user) });
    }
  };
}

const styles = StyleSheet.create({
  picture: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, resizeMode: "cover" },
});
