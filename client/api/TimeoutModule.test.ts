/*
 * Stores a time-out in the cache and checks the verdict that `hasTimeout` reaches from it.
 */
import { Timeout } from "../model/members";
import { TimeoutCache } from "./cache/TimeoutCache";
import { TimeoutModule } from "./TimeoutModule";

const inSeconds = (seconds: number) => Math.floor(Date.now() / 1000) + seconds;

// A block that ends this very second has already run out, while a permanent one holds even with an
// `endTime` of 0.
test.each([
  [{ type: "warning", endTime: inSeconds(60) }, false],
  [{ type: "block", endTime: inSeconds(60) }, true],
  [{ type: "block", endTime: inSeconds(0) }, false],
  [{ type: "block" }, false],
  [{ type: "permanent", endTime: 0 }, true],
  [{ type: "" }, false],
])("%j keeps the member from chatting: %p", async (timeout, isBlocked) => {
  await TimeoutCache.timeout.set(Timeout.fromJson(timeout));
  expect(await TimeoutModule.hasTimeout()).toBe(isBlocked);
});
