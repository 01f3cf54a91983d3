import { AuthCache } from "../api/cache/AuthCache";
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

/**
 * What still comes after the service has ended the session quotes what others write to a member who is
 * gone. Before the first start of this version the phone doesn't tell who is signed in.
 */
async function isForNobody(): Promise<boolean> {
  const { loginToken, hasBeenLoggedInBefore } = AuthCache;
  try {
    return (await hasBeenLoggedInBefore.get()) === true && (await loginToken.read()) === null;
  } catch {
    return false;
  }
}

/** Shows a message that comes while no root of the app is mounted. */
export async function showInBackground(message: PushMessage): Promise<void> {
  if (!(await isForNobody())) {
    await FirebaseBackgroundTask(message);
  }
}

/** From now on messages are shown while the app runs, and the phone has an address for them. */
export async function startPushMessages(): Promise<void> {
  await FirebaseMessagingHelper.initApplication(async (message) => {
    if (!(await isForNobody())) {
      await service.onMessageReceived(message);
    }
  });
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

/** Without a root of the app nobody could follow the link of a pressed notification: the next one does. */
export function leavePressesToNextRoot(): void {
  service.destroy();
}
