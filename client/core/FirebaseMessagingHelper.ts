import { removeAllNotifications } from "../platform/notifications";
import { onPushMessage, type PushListener } from "../platform/push";
import { Permissions } from "./Permissions";

async function askToNotify(): Promise<void> {
  try {
    if ((await Permissions.checkNotifications()) !== Permissions.STATUS_AUTHORIZED) {
      await Permissions.requestNotifications();
    }
  } catch (error) {
    console.error("Could not ask for the permission to notify", error);
  }
}

/** Hands the push messages that arrive while the app runs to whoever listens. */
export class FirebaseMessagingHelper {
  private static endListening: (() => void) | null = null;

  /**
   * Runs whenever the app's root mounts, which it may do again in the same run of the script: only
   * the newest listener stays, or each message would be shown once for every mount.
   */
  static async initApplication(listener: PushListener): Promise<void> {
    FirebaseMessagingHelper.destroy();
    await askToNotify();
    // The root may have mounted again while the member was asked.
    FirebaseMessagingHelper.destroy();
    const cleared = removeAllNotifications();
    FirebaseMessagingHelper.endListening = FirebaseMessagingHelper.onMessage(listener);
    await cleared.catch((error) => console.error("Could not clear old notifications", error));
  }

  static onMessage(listener: PushListener): () => void {
    return onPushMessage(async (message) => {
      try {
        await listener(message);
      } catch (error) {
        console.error("Could not deliver notification", error);
      }
    });
  }

  static destroy(): void {
    FirebaseMessagingHelper.endListening?.();
    FirebaseMessagingHelper.endListening = null;
  }
}
