import { copyText } from "../../../platform/clipboard";
import { hasInstagram, openInstagram } from "../../../platform/instagramApp";
import { trackPosting } from "./trackPosting";

const TOPIC = "explore_instagram";
const OWN_TAG = "#vandu";

/**
 * Takes a photo to Instagram's own app, where the member logs in and posts it: this one never sees
 * their account. None of its operations fails.
 */
export class InstagramWebClient {
  /** Whether the app is there. */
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
   * Opens the app with the picture. It takes no words from others, so they wait in the clipboard.
   * Whether the member posts in the end is not told.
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
