/*
 * Tests the rules for getting packs, then the store and the page of a pack against the test
 * service. The presenters are started without any screen, with a fake navigation that records
 * where they go. The purchase tests make chosen calls fail and then check credits, requests and
 * events, so they cover what the member pays as well as what is shown.
 */
import { SettingsModule } from "../../../api/SettingsModule";
import { serviceForTests } from "../../../api/TestService";
import { EventHandler } from "../../../core/EventHandler";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { StickerPack } from "../../../model/giftsAndStickers";
import { fakeNavigation } from "../../fakeNavigation";
import { accessTo, getMyPacks } from "./packAccess";
import { StickerStorePresenter } from "./StickerStorePresenter";
import { StickersPagePresenter } from "./StickersPagePresenter";

const BUY = "stickers.buyPack";
const FREE_PACK = 2;
const PAID_PACK = 3;

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());
const credits = async () => Number((await SettingsModule.update())?.credits);

test("members see how to get each pack, and which ones are theirs", () => {
  const pack = (fields: object) => ({ added: false, isPremium: false, price: 0, ...fields });
  const packs = [
    pack({ stickerPackId: 12 }),
    pack({ stickerPackId: 15, price: 200 }),
    pack({ stickerPackId: 20, isPremium: true, rule: "chat.stickers" }),
    pack({ stickerPackId: 21, isPremium: true, rule: "", added: true }),
    pack({ stickerPackId: 22, isPremium: true }),
    pack({ stickerPackId: 23, isPremium: true, rule: "" }),
  ] as StickerPack[];
  // Pack 22 has no rule at all and still counts as premium. Pack 21 is premium too, but "added" is
  // looked at first.
  expect(packs.map(accessTo)).toEqual(["free", "credits", "premium", "added", "premium", "free"]);
  const ids = (isPremium: boolean) =>
    getMyPacks(packs, isPremium).map(({ stickerPackId }) => stickerPackId);
  // Pack 12 costs nothing and belongs to everybody. Pack 21 was added, yet counts only while the
  // member has premium; 20 and 22 were never added, and 15 has a price.
  expect([ids(true), ids(false)]).toEqual([[12, 21], [12]]);
});

async function openStore(stickerPackId?: number) {
  const navigation = fakeNavigation();
  const store = new StickerStorePresenter({ navigation, stickerPackId });
  const end = store.start();
  // Starting the store only makes it listen for purchases. The first load comes from a tab in the
  // app, and from here in the tests.
  await store.load();
  const pack = (id: number) =>
    store.state.packs?.find((each) => each.stickerPackId === id) as StickerPack;
  return { navigation, store, end, pack };
}

function openPage(pack: StickerPack) {
  const navigation = fakeNavigation();
  const page = new StickersPagePresenter(navigation, pack);
  return { navigation, page, end: page.start() };
}

test.each([
  [undefined, 0],
  [99, 0],
  [PAID_PACK, 1],
])("a store opened for pack %s opens its page once", async (wanted, times) => {
  // This has loaded once already. The load below is the second, which must not open the page
  // again.
  const { navigation, store, end } = await openStore(wanted);
  await store.load();
  expect(navigation.navigate).toHaveBeenCalledTimes(times);
  end();
});

test("a pack is paid once, however often the member presses, and the store knows of it", async () => {
  const before = await credits();
  const { store, pack, end } = await openStore();
  const paid = pack(PAID_PACK);
  const { navigation, page } = openPage(paid);
  await service.fail(BUY, { kind: "drop" });
  // The second press comes while the first is under way and is turned away by isBuying. The press
  // after that finds isBuying still true, since the pack was taken.
  await Promise.all([page.claim(), page.claim()]);
  await page.claim();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  // The purchase event has started a load that can't be awaited from here. This one is newer, so
  // its answer is the one that counts.
  await store.load();
  // For a member without premium, getMyPacks lets through only packs with a price of 0. The bought
  // pack must therefore come back with that price, while the older object in "paid" keeps what it
  // cost.
  expect(getMyPacks(store.state.packs ?? [], false)).toContain(pack(PAID_PACK));

  // Its page was opened before the store knew that the pack had been bought.
  await openPage(paid).page.claim();
  // Covers both pages: the second one starts with isBuying false and an outdated pack, so its own
  // check doesn't stop the claim.
  expect(before - (await credits())).toBe(paid.price);
  expect(await service.paramsOf(BUY)).toHaveLength(1);
  end();
});

test("a free pack that couldn't be added can be asked for again", async () => {
  const listener = jest.fn();
  const endListening = EventHandler.addNativeListener("STICKERSTORE_PACK_BOUGHT", listener);
  const { pack, end } = await openStore();
  end();
  const { navigation, page } = openPage(pack(FREE_PACK));
  await service.fail("stickers.addPack", { kind: "lost" });
  await page.claim();
  // The failed call left isTaken false, which frees the button again. Neither the event nor the
  // way back may happen before the second, successful claim.
  expect(page.state.isBuying).toBe(false);
  expect(listener).not.toHaveBeenCalled();
  await page.claim();
  expect(listener.mock.calls).toEqual([[true]]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  endListening();
});
