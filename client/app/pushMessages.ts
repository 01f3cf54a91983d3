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
 * Whether a message is for nobody here. After the server has ended a session, messages may
 * still arrive that quote what others wrote to the last member. Before the first start of
 * this version, the phone doesn't know whether anybody is signed in: then messages are shown.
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

/** Shows messages from now on, while the app runs, and registers the phone for them. */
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
    // The member has signed in before the phone had this address. If it isn't
    // registered now, they get no messages until they come back to the app.
    await PushNotificationController.register();
  }
}

/**
 * Without a root, nobody could follow the link of a
 * notification that is pressed. The next root does.
 */
export function leavePressesToNextRoot(): void {
  service.destroy();
}
