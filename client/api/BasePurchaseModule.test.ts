/*
 * Ends purchases the way the paywall does and checks that the stored answers they make stale are
 * requested anew. A row of the table gives the handler that ends the purchase, a `read` that goes
 * through the cache, and the calls that `read` must cause afterwards. The test runs `read` three
 * times: to fill the cache, to show that it then needs no call, and after the handler.
 */
import { ConversationModule } from "./ConversationModule";
import { FirstInSearchModule } from "./FirstInSearchModule";
import { InboxModule } from "./InboxModule";
import { PersonModule } from "./PersonModule";
import { SearchModule } from "./SearchModule";
import { StickersModule } from "./StickersModule";
import { SuperLikeModule } from "./SuperLikeModule";
import { serviceForTests } from "./TestService";
import { WhoYouLikeModule } from "./WhoYouLikeModule";

const service = serviceForTests();
let threadid: number;
beforeEach(async () => {
  threadid = Number((await InboxModule.get("ALL"))?.threads?.[0]?.threadid);
});

test.each([
  {
    product: "a pack of stickers",
    end: () => StickersModule.handleSuccessfulBuy(),
    read: () => StickersModule.getPacks(),
    again: ["stickers.getPacks"],
  },
  {
    product: "the first place in search",
    end: () => FirstInSearchModule.handleSuccessfulBuy(),
    read: async () => {
      // Both searches are stored, but a single `search.get` is expected afterwards: one of the two
      // stays in the cache.
      await SearchModule.get(0, 52, "all");
      await SearchModule.get(0, 52, "online");
    },
    again: ["search.get"],
  },
  {
    product: "a highlighted message",
    end: () => ConversationModule.handleHighlightedMessage(threadid),
    read: () => ConversationModule.getConversation(threadid),
    again: ["Messages.getConversation"],
  },
  {
    product: "a super-like",
    end: () => SuperLikeModule.handleSuperLike(threadid),
    read: async () => {
      await PersonModule.get(threadid);
      await WhoYouLikeModule.get(0, 30);
    },
    again: ["user.getprofile", "Matches.ilike"],
  },
])(
  "after $product was paid for in the paywall, the app reads again all that this changes",
  async ({ end, read, again }) => {
    await read();
    // Without this step, a `read` that is never cached would pass as well.
    expect(await service.callsOf(read)).toEqual([]);
    await end();
    expect(await service.callsOf(read)).toEqual(again);
  },
);
