/*
 * Checks the promotion above the inbox from its choice to its end. Most tests hand an Inbox
 * straight to InboxPromo and then press or dismiss what it has picked, while the test service
 * drops or holds calls to show that the member gets on without them. The last one runs the whole
 * InboxPresenter, since the stored inbox has to change as well.
 */
import { serviceForTests } from "../../../api/TestService";
import { InboxController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import { openOutside } from "../../../core/openOutside";
import { Path } from "../../../core/Path";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Inbox, InboxThread } from "../../../model/inboxes";
import { Promo } from "../../../model/promos";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { InboxPresenter } from "../InboxPresenter";
import { InboxPromo } from "./InboxPromo";

// No browser opens in a test; the mock reports success and keeps the addresses for the checks
// below.
jest.mock("../../../core/openOutside", () => ({ openOutside: jest.fn(async () => true) }));

beforeAll(() => TranslationHelper.start());
const service = serviceForTests("member");

type Fields = Partial<Promo>;

/**
 * There is one thread by default because offer ignores an inbox without any.
 */
const inboxWith = (promos: readonly Fields[], threads = [new InboxThread()]) =>
  Object.assign(new Inbox(), {
    threads,
    promos: promos.map((fields) => Object.assign(new Promo(), fields)),
  });

function open(...promos: readonly Fields[]) {
  const navigation = fakeNavigation();
  const place = new InboxPromo(navigation, () => {});
  place.offer(inboxWith(promos));
  return { navigation, place, promo: place.state.promo as Promo };
}

test("each of the most important promotions has its turn, and goes when the server offers it no longer", () => {
  const offers = [
    { template: "facebook_ad", priority: 0 },
    { template: "likes_you", priority: 2 },
    { template: "stickers", priority: 1 },
    { template: "message_bomb", priority: 1 },
  ];
  // The choice between the two promotions of rank 1 is random. With an even shuffle, 60 draws miss
  // one of them with a chance of 2 in 2^60. The "facebook_ad" has rank 0 but must be left out
  // before the lowest rank is sought, or nothing else could win.
  const shown = Array.from({ length: 60 }, () => open(...offers).promo.template);
  expect(new Set(shown)).toEqual(new Set(["stickers", "message_bomb"]));

  const { place, promo } = open(...offers);
  // Without threads the call changes nothing, although it offers no promotions. The next call has
  // a thread and only "facebook_ad", so nothing is left to show.
  place.offer(inboxWith([], []));
  expect(place.state.promo).toBe(promo);
  place.offer(inboxWith(offers.slice(0, 1)));
  expect(place.state.promo).toBeNull();
});

test("a press leads where the offer says, even if the server can't count it", async () => {
  const buy = jest.spyOn(InboxController, "buyPremiumByPromo").mockResolvedValue(false);
  for (const [template, path] of [
    ["stickers", Path.PATH_INBOX_STICKERS],
    ["message_bomb", Path.PATH_INBOX_MESSAGEBOMB],
  ]) {
    const { navigation, place, promo } = open({ template });
    await place.press(promo);
    expect(navigation.navigate).toHaveBeenCalledWith(path);
  }
  // This template has no branch of its own in press, so its rule decides and is passed on to the
  // purchase.
  const likes = open({ template: "likes_you", rule: "profile.unlimited" });
  await likes.place.press(likes.promo);
  expect(buy.mock.calls).toEqual([["profile.unlimited"]]);

  const toasts = jest.fn();
  const end = EventHandler.addListener("POPUP_SHOW", toasts);
  // The failure is told once, and press still resolves here: the action deals with the error that
  // its body throws again.
  buy.mockRejectedValueOnce(new Error("No connection"));
  await likes.place.press(likes.promo);
  expect(toasts).toHaveBeenCalledTimes(1);
  end();

  const promoUrl = "https://example.org/news";
  const campaign = open({ template: "promo_campaign", templateData: { promoUrl } });
  // First the logging call fails, then it gets no answer until released. The address must open
  // both times, because the press doesn't wait for that call.
  await service.fail("Promo.logAction", { kind: "drop" });
  await campaign.place.press(campaign.promo);
  expect(openOutside).toHaveBeenCalledWith(promoUrl);
  const late = await service.hold("Promo.logAction");
  await campaign.place.press(campaign.promo);
  expect(openOutside).toHaveBeenCalledTimes(2);
  await late.release();
});

test("a promotion that the member dismisses goes, even if the call fails", async () => {
  const templateData = { promoId: "summer-walks" };
  for (const isHeard of [true, false]) {
    const { place, promo } = open({ template: "promo_campaign", templateData });
    if (!isHeard) {
      await service.fail("Promo.dismiss", { kind: "drop" });
    }
    await place.dismiss(promo);
    expect(place.state.promo).toBeNull();
  }
  // Both calls reach the service with the same values, also the one whose connection is dropped.
  const sent = { promoId: "summer-walks", promoVersion: "0" };
  expect(await service.paramsOf("Promo.dismiss")).toEqual([sent, sent]);
});

test("a dismissed promotion isn't there again at the next start", async () => {
  const email = "member@demo.example";
  await service.control("/promos", { email, templates: ["promo_campaign"] });
  const inbox = new InboxPresenter(fakeNavigation());
  const end = inbox.start();
  await waitForState(inbox.promotion, ({ promo }) => promo !== null);
  await waitForState(inbox.list, ({ isLoaded }) => isLoaded);
  await inbox.promotion.dismiss(inbox.promotion.state.promo as Promo);
  // The next start would read this stored copy, so the promotion has to be gone from it too. The
  // check for threads makes sure that a copy exists and wasn't just emptied.
  const stored = await InboxController.getInboxFromCache("ALL");
  expect(stored?.threads?.length).toBeGreaterThan(0);
  expect(stored?.promos ?? []).toEqual([]);
  end();
});
