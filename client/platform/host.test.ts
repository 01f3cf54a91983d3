/*
 * Checks that a wrapped host method gives a promise, whatever the host's own method does.
 */
import { NativeModules } from "react-native";

test("a host may return nothing, fail at once, and leave methods out", async () => {
  const LiveMeModule = {
    logout() {},
    navigateTo() {
      throw new Error("Not now");
    },
  };
  // `./host` reads `NativeModules` while it loads, so the fake has to be in place before
  // `require`.
  Object.assign(NativeModules, { LiveMeModule });
  const host: typeof import("./host") = require("./host");
  expect(await host.LiveMeModule.logout()).toBeUndefined();
  await expect(host.LiveMeModule.navigateTo("")).rejects.toThrow("Not now");
  expect(await host.LiveMeModule.getUnreadCount()).toBe(0);
});
