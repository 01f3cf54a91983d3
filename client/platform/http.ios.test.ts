import { postForm } from "./http";

const limits: number[] = [];

/** A server that never answers, on a phone that gives up before the app does. */
class SilentRequest {
  timeout = 0;
  ontimeout: () => void = () => {};
  open() {}
  setRequestHeader() {}
  send() {
    limits.push(this.timeout);
    this.ontimeout();
  }
}

test("waits longer for an upload, and hears when the phone gives up", async () => {
  Object.assign(globalThis, { XMLHttpRequest: SilentRequest });
  const url = "https://api.example.org";
  const file = { path: "/clip.mov", name: "video.mp4", type: "image/jpeg" };
  await expect(postForm({ url, fields: [] })).rejects.toThrow("No answer in time");
  await expect(postForm({ url, fields: [{ name: "file", file }] })).rejects.toThrow("No answer");
  expect(limits).toEqual([60_000, 300_000]);
});
