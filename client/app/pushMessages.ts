import { PushNotificationCache } from "../api/cache/PushNotificationCache";
import { ReduxStore } from "../api/store/ReduxStore";
import { PushNotificationController } from "../controllers/PushNotificationController";
import { FirebaseBackgroundTask } from "../core/FirebaseBackgroundTask";
import { FirebaseMessagingHelper } from "../core/FirebaseMessagingHelper";
import { PushNotificationService } from "../core/PushNotificationService";
import { Utils } from "../core/Utils";
import type { PushMessage } from "../platform/push";

const service = PushNotificationService.getInstance();

service.reportTo({
  viewed: PushNotificationController.trackNotificationViewed,
  opened: PushNotificationController.trackNotificationOpen,
});

/** Shows a message that comes while no root of the app is mounted. */
export function showInBackground(message: PushMessage): Promise<void> {
  return FirebaseBackgroundTask(message);
}

/** From now on messages are shown while the app runs, and the phone has an address for them. */
export async function startPushMessages(): Promise<void> {
  await FirebaseMessagingHelper.initApplication((message) => service.onMessageReceived(message));
  if (Utils.isAndroid()) {
    service.initialize();
  }
  const { token } = PushNotificationCache;
  const before = await token.get();
  await PushNotificationController.registerPushNotificationToken();
  if (ReduxStore.getState().CACHE_IS_LOGGED_IN && (await token.get()) !== before) {
    // The member was let in without it, and would get no message until they come back to the app.
    await PushNotificationController.register();
  }
}
