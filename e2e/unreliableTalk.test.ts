import type { BrowserContext, Page } from "playwright-core";
import { Random } from "../service/world/Random";
import { eventually } from "./eventually";
import { appForTests, messageField } from "./TestApp";

/** With this seed, a few messages are enough for everything to happen that can. */
const USUAL_SEED = "24";
/**
 * A longer run by hand has a new seed each time, unless SEED names one:
 *
 * `MESSAGES=100 npx jest --config e2e/jest.config.js --testPathPattern unreliableTalk`
 */
const { MESSAGES, SEED = MESSAGES ? String(Date.now()) : USUAL_SEED } = process.env;
const COUNT = Number(MESSAGES ?? 12);

/** A busy machine needs minutes for a hundred messages on such a line. */
jest.setTimeout(60_000 + COUNT * 20_000);

const app = appForTests();

/** What a member reads of all that was written. */
interface Thread {
  readonly arrived: readonly string[];
  /** The member can try these again. */
  readonly unsent: readonly string[];
}

/** The number in a message, or 0. */
const numberIn = (text: string) => Number(/says (\d+)/.exec(text)?.[1] ?? 0);

const CONVERSATION_CALLS = ["messages.getChatServer", "Messages.getConversation"];
const INBOX_CALLS = ["messages.getChatServer", "messages.getInbox"];

/** The next call of each method gets lost. */
async function loseFirst(methods: readonly string[]): Promise<void> {
  for (const method of methods) {
    await app.control("fail", { method, failure: { kind: "lost" } });
  }
}

/** Another tab of the same phone, in which the inbox stays open. */
async function openInbox(page: Page): Promise<Page> {
  const inbox = await page.context().newPage();
  await inbox.goto(`${app.origin}/#/inbox`);
  await inbox.getByRole("button", { name: "Search contacts" }).waitFor();
  return inbox;
}

/** A member who writes, and leaves and comes back at any moment, on a phone of their own. */
class Talker {
  private page!: Page;
  private inbox!: Page;
  private readonly random: Random;
  /** Half-written texts that were gone when the member came back. */
  readonly forgotten: string[] = [];
  readonly written: string[] = [];
  /** Numbers of messages that were sent again, from then on at the end of the thread. */
  readonly triedAgain = new Set<number>();

  constructor(
    readonly name: string,
    private readonly email: string,
    private readonly friendId: number,
  ) {
    this.random = new Random(SEED + name);
  }

  private get phone(): BrowserContext {
    return this.page.context();
  }

  async arrive(): Promise<void> {
    this.page = await app.openConversation(this.email, this.friendId);
    await this.retryFailures();
    this.inbox = await openInbox(this.page);
  }

  /** Presses "Try again" whenever a page couldn't be loaded. */
  private async retryFailures(): Promise<void> {
    const { page } = this;
    const start = page.getByRole("alert").filter({ hasText: "problem loading" });
    const again = page.getByRole("button", { name: "Try again" });
    await page.addLocatorHandler(start, () => again.click());
    const retry = page.getByRole("button", { name: "RETRY" });
    const tryUntilItLoads = async () => {
      await this.phone.setOffline(false);
      // The button may just be going, since the page also tries by itself.
      await retry.click({ timeout: 1000 }).catch(() => {});
    };
    await page.addLocatorHandler(retry, tryUntilItLoads, { noWaitAfter: true });
  }

  /** Closes the page or reloads it, as when the system ends the app. */
  async leaveAndReturn(): Promise<void> {
    if (this.random.chance(0.5)) {
      const { phone } = this;
      await this.page.close();
      await phone.setOffline(false);
      this.page = await phone.newPage();
      await this.retryFailures();
      await this.page.goto(`${app.origin}/#/conversation?threadid=${this.friendId}`);
    } else {
      await this.phone.setOffline(false);
      await this.page.reload();
    }
    // Pressing the field, and not merely waiting for it, also runs the handlers of `retryFailures`.
    await messageField(this.page).click();
  }

  /** Stays on the page while the connection breaks once more, and comes back. */
  async stay(): Promise<void> {
    await this.phone.setOffline(true);
    await this.phone.setOffline(false);
  }

  async write(): Promise<void> {
    for (let number = 1; number <= COUNT; number++) {
      // Every fourth message has the same words, but is still another message.
      const text = `${this.name} says ${number % 4 === 0 ? "yes" : number}.`;
      await messageField(this.page).fill(text);
      await this.page.getByRole("button", { name: "Send", exact: true }).click();
      this.written.push(text);
      const event = this.random.next();
      if (event < 0.15) {
        await this.phone.setOffline(true);
      } else if (event < 0.3) {
        await this.phone.setOffline(false);
      } else if (event < 0.45) {
        await this.leaveAndReturn();
      } else if (event < 0.55) {
        await this.leaveHalfWay(`${this.name} begins ${number}`);
      } else if (event < 0.65) {
        await this.tryAgain();
      }
    }
  }

  private async tryAgain(): Promise<void> {
    const again = this.page.getByRole("button", { name: "Try again" });
    const [row] = await this.page.getByRole("group").filter({ has: again }).all();
    if (row) {
      this.triedAgain.add(numberIn((await row.textContent()) ?? ""));
      // The button may just be going, since the message has arrived after all.
      await row
        .getByRole("button")
        .click({ timeout: 1000 })
        .catch(() => {});
    }
  }

  private async leaveHalfWay(text: string): Promise<void> {
    await messageField(this.page).fill(text);
    await this.leaveAndReturn();
    await eventually(async () => {
      expect(await messageField(this.page).inputValue()).toBe(text);
    }, 5000).catch(() => this.forgotten.push(text));
  }

  /** The newest message, as the inbox shows it. */
  readInbox(): Promise<string> {
    return this.inbox
      .getByRole("button", { name: /(Ann|Ben) says/ })
      .first()
      .innerText();
  }

  /** The messages that the list has loaded. It also scrolls up, so that older ones come. */
  read(): Promise<Thread> {
    return this.page.getByRole("log").evaluate((log) => {
      log.scrollTop = -log.scrollHeight;
      const rows = [...log.querySelectorAll("[role=group]")].map((row) => row.textContent ?? "");
      const textsOf = (isUnsent: boolean) =>
        rows
          .filter((row) => row.endsWith("Try again") === isUnsent)
          .flatMap((row) => /(Ann|Ben) says \w+\./.exec(row)?.[0] ?? []);
      return { arrived: textsOf(false), unsent: textsOf(true) };
    });
  }
}

const timesIn = (texts: readonly string[], wanted: string) =>
  texts.filter((text) => text === wanted).length;

/** What has become of the messages of one member, by what they and the other one read. */
function account(talker: Talker, own: Thread, others: Thread) {
  const { name, written, triedAgain, forgotten } = talker;
  const arrived = others.arrived.filter((text) => text.startsWith(name));
  const surplus = (text: string) =>
    timesIn(arrived, text) + timesIn(own.unsent, text) - timesIn(written, text);
  const numbers = arrived.map(numberIn).filter((number) => number > 0 && !triedAgain.has(number));
  const texts = [...new Set(written)];
  return {
    written: written.length,
    arrived: arrived.length,
    unsent: own.unsent.length,
    lost: texts.filter((text) => surplus(text) < 0),
    doubled: texts.filter((text) => surplus(text) > 0),
    displaced: numbers.filter((number, at) => number < Math.max(...numbers.slice(0, at))),
    forgotten,
  };
}

test(`no message of two members gets lost, even if they close the app at any moment (seed ${SEED})`, async () => {
  const [ann, ben] = [await app.newMember("premium"), await app.newMember("premium")];
  await app.control("message", { email: ann.email, fromId: ben.userid, text: "Hi there!" });
  const one = new Talker("Ann", ann.email, ben.userid);
  const other = new Talker("Ben", ben.email, ann.userid);
  await Promise.all([one.arrive(), other.arrive()]);
  await app.control("line", { seed: SEED, delayMs: 50, lost: 0.1 });
  await Promise.all([one.write(), other.write()]);
  await app.control("line", {});
  await loseFirst([...CONVERSATION_CALLS, ...INBOX_CALLS]);
  await Promise.all([one.stay(), other.stay()]);

  let accounts: ReturnType<typeof account>[] = [];
  try {
    await eventually(async () => {
      const [seen, seenByOther] = await Promise.all([one.read(), other.read()]);
      accounts = [account(one, seen, seenByOther), account(other, seenByOther, seen)];
      const nothing = { lost: [], doubled: [], displaced: [], forgotten: [] };
      expect(accounts).toMatchObject([nothing, nothing]);
      expect(seen.arrived).toEqual(seenByOther.arrived);
      for (const inbox of [await one.readInbox(), await other.readInbox()]) {
        expect(inbox).toContain(seen.arrived.at(-1));
      }
    }, 20_000);
  } finally {
    if (MESSAGES) {
      console.info(SEED, accounts);
    }
  }
});

const SLEEP_MS = 600_000;

/** A phone that loses its connections: by a gap in the network, or silently while it sleeps. */
class WeakPhone {
  private naps = 0;

  constructor(private readonly phone: BrowserContext) {}

  /** Reloads its pages. Their chat connections bring nothing any more once the phone has slept. */
  async begin(): Promise<void> {
    await this.phone.routeWebSocket(/./, (socket) => {
      const { naps } = this;
      socket.connectToServer().onMessage((message) => {
        if (naps === this.naps) {
          socket.send(message);
        }
      });
    });
    await Promise.all(this.phone.pages().map((page) => page.reload()));
  }

  setOffline(isOffline: boolean): Promise<void> {
    return this.phone.setOffline(isOffline);
  }

  async sleep(): Promise<void> {
    this.naps++;
    await this.show("hidden");
    for (const page of this.phone.pages()) {
      await page.clock.setSystemTime(Date.now() + SLEEP_MS);
    }
  }

  /** The member turns to the app, or away from it. */
  async show(visibility: "hidden" | "visible"): Promise<void> {
    for (const page of this.phone.pages()) {
      await page.evaluate((value) => {
        Object.defineProperty(document, "visibilityState", { value, configurable: true });
        document.dispatchEvent(new Event("visibilitychange"));
      }, visibility);
    }
  }
}

interface Gap {
  readonly begin: (phone: WeakPhone) => Promise<void>;
  readonly end: (phone: WeakPhone) => Promise<void>;
}

const GAPS: Record<string, Gap> = {
  "a gap in the network": {
    begin: (phone) => phone.setOffline(true),
    end: (phone) => phone.setOffline(false),
  },
  "a sleep right after a short look at the phone": {
    begin: async (phone) => {
      await phone.show("hidden");
      // The member turns away before all answers have come.
      await app.control("hold", { method: "user.self" });
      await phone.show("visible");
      await app.control("held", { method: "user.self" });
      await phone.sleep();
    },
    end: (phone) => phone.show("visible"),
  },
};

test.each(Object.entries(GAPS))(
  "open pages show all new messages after %s, even if the first calls get lost",
  async (_what, { begin, end }) => {
    const [ann, ben] = [await app.newMember("premium"), await app.newMember("premium")];
    const write = (text: string) =>
      app.control("message", { email: ann.email, fromId: ben.userid, text });
    await write("The boat leaves at six");
    const page = await app.openConversation(ann.email, ben.userid);
    const inbox = await openInbox(page);
    const expectOnBoth = async (text: string) => {
      await page.getByRole("log").getByText(text).waitFor();
      await inbox.getByRole("button", { name: text }).waitFor();
    };
    const phone = new WeakPhone(page.context());
    await phone.begin();
    await expectOnBoth("The boat leaves at six");

    await begin(phone);
    await write("Did you fall asleep?");
    await loseFirst([...CONVERSATION_CALLS, ...INBOX_CALLS]);
    await end(phone);
    await expectOnBoth("Did you fall asleep?");
    await write("The boat has left");
    await expectOnBoth("The boat has left");
  },
);
