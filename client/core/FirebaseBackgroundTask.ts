import type { PushMessage } from "../platform/push";
import { PushNotificationService } from "./PushNotificationService";

/** Runs for a push message while no screen of the app is mounted. */
export async function FirebaseBackgroundTask(message: PushMessage): Promise<void> {
  try {
    await PushNotificationService.getInstance().onMessageReceived(message);
  } catch (error) {
    console.error("Could not deliver notification", error);
  }
}
