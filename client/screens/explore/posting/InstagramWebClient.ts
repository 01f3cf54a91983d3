import { copyText } from "../../../platform/clipboard";
import { hasInstagram, openInstagram } from "../../../platform/instagramApp";
import { trackPosting } from "./trackPosting";

const TOPIC = "explore_instagram";
const OWN_TAG = "#vandu";

/**
 * Takes a photo to Instagram's own app, where the member logs in and posts it: this app never sees
 * their account. None of the methods throws.
 */
export class InstagramWebClient {
  /** Whether Instagram's app is there. */
  static async check(): Promise<boolean> {
    trackPosting(TOPIC, "check");
    try {
      const isThere = await hasInstagram();
      if (isThere) {
        trackPosting(TOPIC, "check_success");
      }
      return isThere;
    } catch (error) {
      trackPosting(TOPIC, "check_failed");
      console.error("Could not look for Instagram", error);
      return false;
    }
  }

  /**
   * Opens Instagram's app with the picture. It takes no caption from other apps, so that this waits
   * in the clipboard. Nobody tells whether the member has posted the photo in the end.
   */
  static async create(
    picture: string | null,
    caption: string,
    tags: readonly string[],
  ): Promise<boolean> {
    const hashtags = [...tags, OWN_TAG].join(" ");
    trackPosting(TOPIC, "post", hashtags);
    try {
      if (picture === null) {
        throw new Error("There is no picture");
      }
      await copyText(caption ? `${caption} ${hashtags}` : hashtags);
      await openInstagram(picture);
      return true;
    } catch (error) {
      trackPosting(TOPIC, "post_failed");
      console.error("Could not open Instagram with a photo", error);
      return false;
    }
  }
}
