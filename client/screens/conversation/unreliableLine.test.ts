/*
 * Puts a conversation through a hundred rounds of sending and receiving while the line loses
 * things and the page or connection comes and goes. Afterwards the line is mended, failed messages
 * are sent again, and what the page shows is compared with what the friend can read. Random
 * choices come from a seed, so a run makes the same choices each time, although timing may still
 * differ.
 */
import { ConversationModule } from "../../api/ConversationModule";
import { serviceForTests } from "../../api/TestService";
import { Zorrin } from "../../controllers";
import type { ConversationMessage } from "../../model/conversations";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { ConversationPresenter } from "./ConversationPresenter";
import { hasFailed } from "./writtenMessages";

const MESSAGES = 100;
const EMAIL = "vip@demo.example";

const service = serviceForTests("vip");
afterEach(() => Zorrin.disconnect());

/** Random numbers that are the same for the same seed. */
function chances(seed: number): () => number {
  let state = seed;
  return () => {
    // The product stays far below 2^53, so it is exact. Seed 1 gives 48271 and thus about 0.00002,
    // which makes the first round disconnect. A seed of 0 would give 0 forever.
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}

const wordsOf = (messages: readonly ConversationMessage[] | null | undefined) =>
  messages?.map(({ message }) => message) ?? [];

/** All that the signed-in member can read of a conversation. */
async function readAll(threadId: number): Promise<ConversationMessage[]> {
  const all: ConversationMessage[] = [];
  for (;;) {
    // The oldest message read so far, or undefined at first, which asks for the newest page. Each
    // older page goes in front, so the result runs from oldest to newest; an empty page ends it.
    const before = all[0] && Number(all[0].messageId);
    const page = await ConversationModule.getConversation(threadId, before, true);
    if (!page?.messages?.length) {
      return all;
    }
    all.unshift(...page.messages);
  }
}

test.each([1, 2, 3])(
  "two members read the same messages, however bad the connection is (%p)",
  async (seed) => {
    const chance = chances(seed);
    const friendId = (await service.signIn("friend"))?.user?.userid ?? 0;
    // The order matters: the app goes on as the member who signed in last, and the page has to
    // belong to "vip".
    const ownId = (await service.signIn("vip"))?.user?.userid ?? 0;
    await service.control("/message", { email: EMAIL, fromId: friendId, text: "Hello" });
    await Zorrin.connect();

    let navigation = fakeNavigation();
    // Replaces the navigation as well, so that covering and uncovering below reach the page that
    // is open now.
    const open = () => {
      navigation = fakeNavigation();
      const presenter = new ConversationPresenter({ navigation, threadId: friendId });
      return { presenter, end: presenter.start() };
    };
    let page = open();
    await waitForState(page.presenter, ({ conversation }) => conversation !== null);
    const shown = () => page.presenter.state.conversation?.messages ?? [];

    await service.control("/line", { seed: String(seed), delayMs: 10, lost: 0.2 });
    const sendings: Promise<void>[] = [];
    for (let number = 1; number <= MESSAGES; number++) {
      // Not awaited, so many sendings overlap. The message must be on the page as soon as the call
      // returns, before any answer.
      sendings.push(page.presenter.sendMessage(`mine ${number}`));
      expect(shown().at(-1)?.message).toBe(`mine ${number}`);
      await service.control("/message", {
        email: EMAIL,
        fromId: friendId,
        text: `theirs ${number}`,
      });
      // Drawn once per round, so at most one thing happens: 5% disconnect, 10% connect, 5% reopen
      // the page, 10% cover it, 20% wait a little, and half of the rounds go straight on.
      const event = chance();
      if (event < 0.05) {
        Zorrin.disconnect();
      } else if (event < 0.15) {
        Zorrin.connect();
      } else if (event < 0.2) {
        page.end();
        page = open();
      } else if (event < 0.3) {
        navigation.cover();
        navigation.uncover();
      } else if (event < 0.5) {
        // The limit of 50 ms keeps a slow sending from holding up the round.
        await Promise.race([sendings.at(-1), new Promise((resolve) => setTimeout(resolve, 50))]);
      }
      // A message that came both as an answer and over the chat connection must not be listed
      // twice.
      expect(new Set(shown().map(({ messageId }) => messageId)).size).toBe(shown().length);
    }
    await Promise.all(sendings);

    await service.control("/line", {});
    await page.presenter.reload();
    const failed = shown().filter(hasFailed);
    // Some have arrived without an answer: these keep their place when they are sent again.
    const arrived = wordsOf(await readAll(friendId));
    // One after the other, so that those sent anew get a known order, which the last check relies
    // on.
    for (const message of failed) {
      await page.presenter.sendAgain(message);
    }
    while (page.presenter.state.hasMoreMessages) {
      await page.presenter.loadMore();
    }
    page.end();
    await service.signIn("friend");
    const read = wordsOf(await readAll(ownId));
    // Without a failure the run would say nothing about sending again.
    expect(failed.length).toBeGreaterThan(0);
    expect(wordsOf(shown())).toEqual(read);
    const numbered = (whose: string) =>
      Array.from({ length: MESSAGES }, (_, at) => `${whose} ${at + 1}`);
    expect(read.filter((text) => text?.startsWith("theirs"))).toEqual(numbered("theirs"));
    // Say "mine 3" and "mine 7" failed, but 7 had arrived. Then only 3 is new to the server and
    // moves to the end: 1, 2, 4 and so on to 100, then 3. The set keeps the order in which they
    // were sent again.
    const again = new Set(wordsOf(failed).filter((text) => !arrived.includes(text)));
    const first = numbered("mine").filter((text) => !again.has(text));
    expect(read.filter((text) => text?.startsWith("mine"))).toEqual([...first, ...again]);
  },
);
