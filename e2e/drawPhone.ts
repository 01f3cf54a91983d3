// `npm run phones`: draws pages as phones lay them out, and names what is wrong there.
import { readFileSync } from "node:fs";
import { join, relative } from "node:path";
import type { Browser, Page } from "playwright-core";
import { callControl } from "../service/control/callControl";
import { type RunningService, startService } from "../service/startService";
import { buildForPhones, phoneScript, ROOT } from "../tools/setup";
import { PhoneHost } from "./PhoneHost";
import { startLayout } from "./phoneLayout";
import { linksTo } from "./phoneLinks";
import type { PhoneSystem } from "./phoneModules";
import { signInOnPhone } from "./signInOnPhone";
import { launchBrowser, newPhone } from "./TestApp";

const USAGE = `Draws pages as phones lay them out, and names what members can't reach or read there:

  npm run phones vip                  what the demo account "vip" begins with
  npm run phones vip settings gifts   all pages with one of these words in their link
  npm run phones vip vandu://inbox    a single page: client/core/Path.ts lists the links
  npm run phones visitor signup       the same without an account
  npm run phones ios vip settings     on an iPhone alone; "android" leaves the iPhone out
`;

/**
 * Serves both as the words allowed for the first argument and as the order in which phones are
 * drawn when none is named.
 */
const SYSTEMS: readonly PhoneSystem[] = ["android", "ios"];
const VISITOR = "visitor";
const SCHEME = "vandu://";
const PICTURES = join(ROOT, ".cache", "phone-pictures");

const withoutParameters = (link: string) => link.replace(/\?.*/, "");

function findLinks(account: string, words: readonly string[]): string[] {
  const links = linksTo(account === VISITOR ? "Landing" : "LoggedIn");
  return words.flatMap((word) => {
    const path = withoutParameters(word);
    const found = word.startsWith(SCHEME)
      ? links.filter((link) => withoutParameters(link) === path).map(() => word)
      : links.filter((link) => link.includes(word));
    if (found.length === 0) {
      throw new Error(`The account "${account}" can't open a page with the link "${word}".`);
    }
    return found;
  });
}

async function startPhone(
  system: PhoneSystem,
  service: RunningService,
  account: string,
): Promise<PhoneHost> {
  // The scripts have to run before the app can be mounted, and the e-mail field shows that the
  // first page is there. The account must exist before the sign-in.
  const host = new PhoneHost(system, service);
  host.run(readFileSync(phoneScript(system), "utf8"));
  host.mount("Vandu");
  await host.screen.find("textbox", "E-mail");
  if (account !== VISITOR) {
    // The system is part of the address, since both phones use the same service and each creates
    // its own account there.
    const email = `${account}@${system}.example`;
    await callControl(service, "account", { email, scenario: account });
    await signInOnPhone(host.screen, email);
  }
  return host;
}

/** Opens a page that shows the phone's screen as it was when the page was last loaded. */
async function mirror({ screen }: PhoneHost, address: string, browser: Browser): Promise<Page> {
  const page = await (await newPhone(browser)).newPage();
  // The function reads `screen.picture` at each request, so reloading the page is enough to show
  // the phone's present state.
  await page.route(address, (route) =>
    route.fulfill({ contentType: "text/html", body: screen.picture }),
  );
  await page.route("**/assets/**", (route) => {
    const { pathname } = new URL(route.request().url());
    // "/assets/client/a.png" is read from "client/a.png" below the root.
    return route.fulfill({ path: join(ROOT, pathname.replace("/assets/", "")) });
  });
  await page.goto(address);
  return page;
}

async function main([first = "", ...others]: readonly string[]): Promise<void> {
  // For "ios vip settings" this holds "ios", the account is "vip" and the words are "settings".
  // For "vip settings" it is empty, and the first argument is the account.
  const chosen = SYSTEMS.filter((system) => system === first);
  const [account, ...words] = chosen.length > 0 ? others : [first, ...others];
  if (!account) {
    console.info(USAGE);
    return;
  }
  // Comes before the build, so that a mistyped word is reported at once.
  const links = findLinks(account, words);
  buildForPhones();
  await startLayout();
  // The pictures' fonts are among the browser's files.
  const build = join(ROOT, "public");
  // Port 0 lets the system pick a free port, which is read from `service.port` afterwards.
  const service = await startService({ port: 0, controlPort: 0, build, quiet: true });
  const browser = await launchBrowser();
  for (const system of chosen.length > 0 ? chosen : SYSTEMS) {
    const host = await startPhone(system, service, account);
    // Photos are shown only to pages of the service.
    const page = await mirror(host, `http://127.0.0.1:${service.port}/phone`, browser);
    // Without links, the single `null` draws the page that the account begins with.
    for (const link of links.length > 0 ? links : [null]) {
      if (link) {
        host.followLink(link);
      }
      await host.rest();
      // Brings what the phone itself moves to where it ends.
      host.tell("onUserDrivenAnimationEnded");
      // Ending the movement may set off more work, so the phone has to come to rest again before
      // its picture is taken.
      await host.rest();
      await page.reload();
      const name = [system, account, link?.replace(SCHEME, "")].filter(Boolean).join("-");
      const path = join(PICTURES, `${name.replace(/\W+/g, "-")}.png`);
      await page.screenshot({ path });
      // `splice` empties the list, so an error is named under one page and not again under the
      // next.
      const faults = [...host.screen.faults, ...host.errors.splice(0)];
      console.info([relative(ROOT, path), ...faults].join("\n    "));
    }
    host.switchOff();
  }
  await browser.close();
}

// `main` leaves the service running, so the process is ended explicitly, with code 1 after an
// error.
main(process.argv.slice(2)).then(
  () => process.exit(),
  (error: unknown) => {
    console.error(error instanceof Error ? error.message : error);
    process.exit(1);
  },
);
