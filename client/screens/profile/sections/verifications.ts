/*
 * Turns a member's verification data into rows that can be drawn. The table gives each known key
 * an icon and a colour, and `verificationsOf` gathers the proved keys and joins them with it. Keys
 * that the table lacks are dropped, so a new service stays invisible until it gets an entry here.
 */
import type { Verified } from "../../../model/profiles";
import type { Picture } from "../../../ui/images/Picture";
import DefaultStyle from "../../../ui/theme";

const { color } = DefaultStyle;

interface Service {
  /**
   * A function, so the picture is required only when a row is drawn.
   */
  readonly icon: () => Picture;
  readonly color: string;
}

/** All ways to prove who one is that the app can name. */
const services: { readonly [key: string]: Service } = {
  photo: {
    icon: () => require("../../../../resources/images/socialprofile/ic_profile_photo_32.png"),
    color: color.verificationPhoto,
  },
  creditcard: {
    icon: () => require("../../../../resources/images/socialprofile/ic_credit_card_32.png"),
    color: color.verificationCreditcard,
  },
  instagram: {
    icon: () => require("../../../../resources/images/socialprofile/ic_instagram_32.png"),
    color: color.verificationInstagram,
  },
  twitter: {
    icon: () => require("../../../../resources/images/socialprofile/ic_twitter_32.png"),
    color: color.verificationTwitter,
  },
  linkedin: {
    icon: () => require("../../../../resources/images/socialprofile/ic_linkedin_32.png"),
    color: color.verificationLinkedIn,
  },
  facebook: {
    icon: () => require("../../../../resources/images/socialprofile/ic_facebook_32.png"),
    color: color.verificationFacebook,
  },
  premium: {
    icon: () => require("../../../../resources/images/socialprofile/ic_premium_32.png"),
    color: color.verificationPremium,
  },
  messenger: {
    icon: () => require("../../../../resources/images/socialprofile/ic_windows_live_32.png"),
    color: color.verificationWindowsLive,
  },
  googleplus: {
    icon: () => require("../../../../resources/images/socialprofile/ic_google_32.png"),
    color: color.verificationGoogle,
  },
  phone: {
    icon: () => require("../../../../resources/images/socialprofile/ic_mobile_number_32.png"),
    color: color.verificationPhone,
  },
};

interface Verification extends Service {
  readonly key: string;
}

/** How a member has proved who they are, the photo first, then in the server's order. */
export function verificationsOf(verified: Verified | null | undefined): readonly Verification[] {
  // Without this flag nothing is listed, even if a photo or services are still in the data.
  if (!verified?.isverified) {
    return [];
  }
  // A service named "photo" is skipped, because `verified.photo` alone decides about that row;
  // otherwise the key could appear twice.
  const proved = Object.entries(verified.services ?? {}).flatMap(([key, isProved]) =>
    isProved && key !== "photo" ? [key] : [],
  );
  return [...(verified.photo ? ["photo"] : []), ...proved].flatMap((key) => {
    // The check for own keys keeps a name such as `toString` from finding an inherited function.
    const service = Object.hasOwn(services, key) && services[key];
    return service ? [{ key, ...service }] : [];
  });
}
