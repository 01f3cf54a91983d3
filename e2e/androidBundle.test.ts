/*
 * Runs the exported Android script in a `PhoneHost` and checks that it registers its roots and
 * brings the task for a push message to its end.
 */
import { readdir, readFile } from "node:fs/promises";
import { join } from "node:path";
import { PhoneHost } from "./PhoneHost";

const SCRIPTS = join(__dirname, "..", ".cache", "android", "_expo", "static", "js", "android");

async function readScript(): Promise<string> {
  // Takes the first script in the folder, whatever its name. Without one, `name` is undefined and
  // the error below says so.
  const [name] = (await readdir(SCRIPTS)).filter((file) => file.endsWith(".js"));
  if (!name) {
    throw new Error("There is no Android bundle");
  }
  return readFile(join(SCRIPTS, name), "utf8");
}

test("a phone that starts the scripts can mount each root and deliver a push message", async () => {
  const host = new PhoneHost();
  host.run(await readScript());
  expect(host.errors).toEqual([]);
  const roots = host.call("AppRegistry", "getAppKeys");
  expect(roots).toEqual(expect.arrayContaining(["Vandu", "Paywall", "Share"]));

  const message = { data: {}, sentTime: 1 };
  host.call("AppRegistry", "startHeadlessTask", 7, "VanduPushMessage", message);
  // The task ends asynchronously, so its number, 7, is looked for every 10 ms.
  while (!host.endedTasks.includes(7)) {
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
  expect(host.errors).toEqual([]);
});
