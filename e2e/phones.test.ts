/*
 * Runs the built phone script of Android and of iOS in hosts and plays members who sign in, write,
 * follow links and meet dialogs. One service is started for the whole run, after the scripts have
 * been built, and the tests of both systems share it. Each test starts its own hosts through
 * startPhone, which notes them in a common list so that they are switched off afterwards. Most
 * checks collect faults with the place where they arose and compare the whole collection with an
 * empty one, so a failure shows them together.
 */
import { readFileSync } from "node:fs";
import { Path } from "../client/core/Path";
import { callControl } from "../service/control/callControl";
import { type RunningService, startService } from "../service/startService";
import { buildForPhones, phoneScript } from "../tools/setup";
import { eventually } from "./eventually";
import { PhoneHost } from "./PhoneHost";
import { startLayout } from "./phoneLayout";
import { linksTo } from "./phoneLinks";
import { signInOnPhone } from "./signInOnPhone";

/** Each root, with something that a member sees in it. */
const ROOTS = [
  ["Vandu", "tab", "Explore"],
  ["main", "tab", "Explore"],
  ["Paywall", "header", "Vandu Premium"],
  ["Share", "button", "Copy"],
] as const;

/** What no link opens: accounts that begin with it, each with a part of it. */
const BEGINNINGS = {
  "first-contact": ["button", "REPLY"],
  "alert-update-toast": ["button", "Close"],
  "live-consent": ["button", "Skip"],
  "live-qel": ["button", /^Likes/],
} as const;

let service: RunningService;
const hosts: PhoneHost[] = [];

beforeAll(async () => {
  buildForPhones();
  await startLayout();
  // Port 0 lets the system pick a free port, so runs side by side don't collide.
  service = await startService({ port: 0, controlPort: 0, quiet: true });
});
afterEach(() => {
  // Emptying the list in the same step matters: the next test must neither switch these hosts off
  // again nor count their errors as its own.
  for (const host of hosts.splice(0)) {
    host.switchOff();
  }
});
// If the set-up fails early, there is no service yet, and this hook must not add an error of its
// own.
afterAll(() => service?.stop());

describe.each(["android", "ios"] as const)("on %s", (system) => {
  const startPhone = (storage?: PhoneHost["storage"]) => {
    const host = new PhoneHost(system, service, storage);
    hosts.push(host);
    host.run(readFileSync(phoneScript(system), "utf8"));
    return host;
  };
  const openApp = () => {
    const host = startPhone();
    host.mount("Vandu");
    return host;
  };
  /** Also waits for something that the member has to see then. */
  const signIn = async (
    { screen }: PhoneHost,
    name: string,
    scenario: string,
    [role, text]: readonly [role: string, text: string | RegExp] = ["tab", "Explore"],
  ) => {
    // Both systems use the same service, so the address contains the system: "ann" on Android and
    // "ann" on iOS are two accounts.
    const email = `${name}@${system}.example`;
    const { userid } = await callControl(service, "account", { email, scenario });
    await signInOnPhone(screen, email);
    await screen.find(role, text);
    return userid;
  };

  test("a push message is accepted while no root is mounted", async () => {
    const host = startPhone();
    const message = { data: {}, sentTime: 1 };
    // The 7 identifies the task, and has to turn up in endedTasks once the app has finished with
    // the message.
    host.call("AppRegistry", "startHeadlessTask", 7, "VanduPushMessage", message);
    await eventually(async () => expect(host.endedTasks).toEqual([7]));
    expect(host.errors).toEqual([]);
  });

  test("two members write to each other, and are still signed in when any root starts next", async () => {
    const ann = openApp();
    const ben = openApp();
    await signIn(ann, "ann", "premium");
    const benId = await signIn(ben, "ben", "premium");

    // A conversation is addressed by the id of the other member, which is why signIn returns it.
    ann.followLink(`vandu://conversation?threadid=${benId}`);
    await ann.screen.write("Type message", "Hello Ben!");
    await ann.screen.press("button", "Send");
    await ben.screen.press("tab", /^Inbox/);
    await ben.screen.press("button", /Hello Ben!/);
    await ben.screen.find("textbox", "Type message");
    await ben.screen.find("text", "Hello Ben!");
    if (system === "android") {
      ben.tell("hardwareBackPress");
    } else {
      await ben.screen.press("button", "Back");
    }
    await ben.screen.find("button", /Hello Ben!/);

    // The host stays in the list, so its errors still count at the end, and switchOff is called on
    // it once more after the test.
    ben.switchOff();
    for (const [root, role, name] of ROOTS) {
      // Only the storage is handed over. The new host runs the script from the start, so the
      // session has to come from what was stored.
      const host = startPhone(ben.storage);
      host.mount(root);
      await host.screen.find(role, name);
      await host.rest();
    }
    expect(hosts.flatMap(({ errors }) => errors)).toEqual([]);
  });

  test("a link that the phone reports opens its page, and an ended session leads to the log-in", async () => {
    const host = openApp();
    await signIn(host, "guest", "premium");
    await host.screen.find("button", /LET'S GO/);
    host.tell("url", { url: "vandu://inbox" });
    await host.screen.find("button", "Search contacts");
    const email = `guest@${system}.example`;
    // The session ends at the service, behind the app's back. The next link has to bring the app
    // to the log-in instead of the page.
    await callControl(service, "session", { email, end: "all" });
    host.tell("url", { url: "vandu://settings/privacy/blockedusers" });
    await host.screen.find("textbox", "E-mail");
  });

  test("no link opens a page with a fault that only phones would show", async () => {
    const host = openApp();
    const faults = new Set<string>();
    const pages = new Set<string>();
    const tour = async (links: readonly string[]) => {
      for (const link of links) {
        host.followLink(link);
        await host.rest();
        pages.add(host.screen.page);
        // Taking the errors out of the host ties each to the link after which it was found; left
        // in, they would be reported again for the links that follow.
        for (const fault of [...host.screen.faults, ...host.errors.splice(0)]) {
          faults.add(`${link}: ${fault}`);
        }
      }
      expect([...faults]).toEqual([]);
      // Some links lead to the same page, or back at once.
      // But if most did, the tour would prove nothing.
      expect(pages.size).toBeGreaterThan(links.length / 2);
      // The two tours are counted apart, whereas faults are kept: with 40 links, a tour needs at
      // least 21 different pages of its own.
      pages.clear();
    };
    await host.screen.find("textbox", "E-mail");
    await tour(linksTo("Landing"));
    // The tour may have ended on any page, and signIn needs the log-in.
    host.followLink(Path.PATH_LOGIN);
    await signIn(host, "tourist", "vip");
    await tour(linksTo("LoggedIn"));
  });

  test("all that a member may begin with can be reached and read", async () => {
    const faults: string[] = [];
    const look = async (host: PhoneHost, place: string) => {
      await host.rest();
      faults.push(...host.screen.faults.map((fault) => `${place}: ${fault}`));
    };
    for (const [scenario, part] of Object.entries(BEGINNINGS)) {
      const host = openApp();
      // The scenario also serves as the name of the account, so each beginning has a fresh member.
      // Waiting for its part makes sure that the faults are read while it is shown.
      await signIn(host, scenario, scenario, part);
      await look(host, scenario);
    }
    const host = openApp();
    await signIn(host, "viewer", "member");
    await host.rest();
    host.tell("SHOW_CONSENT_DIALOG");
    await host.screen.find("button", "Continue");
    await look(host, "the question of the live partner");
    expect(faults).toEqual([]);
  });
});
