/*
 * Runs `postForm` against two fakes of `XMLHttpRequest` to pin down its time limits on an iPhone.
 * Each test puts its fake on `globalThis` before the call, because `send` looks the class up anew
 * for each request.
 */
import { postForm } from "./http";

const limits: number[] = [];
const url = "https://api.example.org";
const file = { path: "/clip.mov", name: "video.mp4", type: "image/jpeg" };

/** A server that never answers, on a phone that gives up before the app does. */
class SilentRequest {
  timeout = 0;
  upload = {};
  ontimeout: () => void = () => {};
  open() {}
  setRequestHeader() {}
  send() {
    // `postForm` has set `timeout` by now, so this records the limit that it chose.
    limits.push(this.timeout);
    this.ontimeout();
  }
}

test("an upload may take longer than other calls, and fails when the phone gives up", async () => {
  Object.assign(globalThis, { XMLHttpRequest: SilentRequest });
  await expect(postForm({ url, fields: [] })).rejects.toThrow("No answer in time");
  await expect(postForm({ url, fields: [{ name: "file", file }] })).rejects.toThrow("No answer");
  expect(limits).toEqual([60_000, 300_000]);
});

test("an upload that makes progress is never given up", async () => {
  jest.useFakeTimers();
  class SlowRequest {
    upload = { onprogress: () => {} };
    status = 200;
    responseText = "done";
    onload: () => void = () => {};
    open() {}
    abort() {}
    setRequestHeader() {}
    getAllResponseHeaders = () => "";
    send() {
      // Each progress event starts the five minutes anew: the last one, at minute 7, moves the end
      // to minute 12, and the answer comes at minute 8.
      for (const minute of [1, 2, 3, 4, 5, 6, 7]) {
        setTimeout(() => this.upload.onprogress(), minute * 60_000);
      }
      setTimeout(() => this.onload(), 8 * 60_000);
    }
  }
  Object.assign(globalThis, { XMLHttpRequest: SlowRequest });
  // Turns a rejection into text at once, so that it isn't left unhandled while the timers run.
  const answer = postForm({ url, fields: [{ name: "file", file }] }).catch(String);
  await jest.runAllTimersAsync();
  expect(await answer).toMatchObject({ text: "done" });
});
