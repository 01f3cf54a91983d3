/*
 * Runs the push start-up and the background handler against a test service, with spies on the
 * messaging code. The first test looks at registrations, the second counts messages handed on for
 * display.
 */
import { AuthApiModule } from "../api/AuthApiModule";
import { PushNotificationCache } from "../api/cache/PushNotificationCache";
import { Session } from "../api/Session";
import { serviceForTests } from "../api/TestService";
import { LoginController } from "../controllers/LoginController";
import { FirebaseMessagingHelper } from "../core/FirebaseMessagingHelper";
import { PushNotificationService } from "../core/PushNotificationService";
import * as push from "../platform/push";
import { showInBackground, startPushMessages } from "./pushMessages";

const REGISTER = "pushnotifications.register";

const service = serviceForTests();

test("a phone that gets its push address only after the log-in is registered then", async () => {
  jest.spyOn(FirebaseMessagingHelper, "initApplication").mockResolvedValue();
  jest.spyOn(PushNotificationService.getInstance(), "initialize").mockImplementation();
  jest.spyOn(push, "pushToken").mockResolvedValue("address");
  // Without a stored address the log-in has nothing to register, and startPushMessages then sees
  // the token change to "address".
  await PushNotificationCache.token.delete();
  await LoginController.preloadAfterLogin();
  expect(await service.calls()).not.toContain(REGISTER);
  await startPushMessages();
  // The second start reads the same address before and after, so it registers nothing. The
  // one-element array below would not match two calls.
  await startPushMessages();
  expect(await service.paramsOf(REGISTER)).toMatchObject([{ deviceid: "address" }]);
});

test("a message is shown only while somebody is signed in", async () => {
  const show = jest.spyOn(PushNotificationService.getInstance(), "onMessageReceived");
  show.mockResolvedValue();
  const message = { data: { type: "message", message: "I miss you" }, sentTime: 42 };
  await showInBackground(message);
  expect(show).toHaveBeenCalledTimes(1);
  await AuthApiModule.clearLoginTokens();
  await Session.released;
  await showInBackground(message);
  // The spy's calls add up over the test, so a count still at 1 means that the second message was
  // dropped.
  expect(show).toHaveBeenCalledTimes(1);
});
