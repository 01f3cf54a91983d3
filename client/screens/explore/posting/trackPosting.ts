import { ExploreController } from "../../../controllers";

/** Tells the statistics. Nobody waits for them. */
export function trackPosting(topic: string, action: string, context = ""): void {
  ExploreController.trackEvent(topic, action, "", context, 0).catch((error) =>
    console.error("Could not tell the statistics of a post", error),
  );
}
