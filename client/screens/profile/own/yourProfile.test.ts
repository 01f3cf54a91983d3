/*
 * Checks the presenters, product tiles and offer pages of the member's own profile without
 * rendering the screen. open starts a presenter on a fake navigation; the tests then steer it by
 * covering and uncovering the page, by commands to the test service and through the slices, and
 * wait for the state that must follow. The slices are shared by the whole file, so each test that
 * opens a presenter first sets the member's slice by a load, a failure or a success.
 */
import { CounterModule } from "../../../api/CounterModule";
import { boostSlice, ownUserSlice, settingsSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { PurchaseController } from "../../../controllers/PurchaseController";
import { Path } from "../../../core/Path";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Counters } from "../../../model/badgeCounters";
import { Settings } from "../../../model/memberSettings";
import { User } from "../../../model/members";
import { Photo, PhotoCollection } from "../../../model/photos";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { offerPages } from "./offerPages";
import { tilesOf } from "./Products";
import { ProductsPresenter } from "./ProductsPresenter";
import { YourProfilePresenter } from "./YourProfilePresenter";

/** Two people who have not voted on the member. */
const STRANGERS = [213, 231] as const;

const HOUR_SECONDS = 3600;

const service = serviceForTests();

/**
 * What has to be ended after a test: presenters, watches and the extra member. It is filled as a
 * test goes along, so the clean-up also happens when an expectation fails halfway.
 */
let ends: (() => void)[] = [];
beforeAll(() => TranslationHelper.start());
afterEach(() => {
  for (const end of ends) {
    end();
  }
  // Emptied, or the next test would end the same things a second time.
  ends = [];
});

function open() {
  const navigation = fakeNavigation();
  const profile = new YourProfilePresenter(navigation);
  ends.push(profile.start());
  return { navigation, profile };
}

test.each([
  [false, "FEMALE", ["visitors", "contactmorepeople", "messageread", "morelikes"]],
  [false, "MALE", ["wholikesyou", "visitors", "contactmorepeople", "messageread"]],
  [true, "MALE", expect.arrayContaining(["vip_alwaysfirst", "vip_premium"])],
])("members are offered what they lack (premium: %s, gender: %s)", (hasPremium, gender, names) => {
  const user = Object.assign(new User(), { gender });
  const counters = Object.assign(new Counters(), { likesMeTotal: 7, visitorTotal: 0 });
  const pages = offerPages(hasPremium, user, counters);
  expect(pages.map(({ name }) => name)).toEqual(names);
  // A page that isn't in the list passes through the default after ??. With a visitorTotal of 0
  // the visitors page must use its fallback, which speaks of "everyone", while the likes page must
  // name its 7.
  expect(pages.find(({ name }) => name === "visitors")?.body ?? "everyone").toContain("everyone");
  expect(pages.find(({ name }) => name === "wholikesyou")?.body ?? "7").toContain("7");
});

test.each([
  [null, ["Off", "Upgrade now", ".."], "buyPremium"],
  [{ isdiamond: true, credits: 12, browseanonymously: true }, ["On", "Active", "12"], "buyPremium"],
  [{ isdiamond: true, isdiamondVip: true, credits: 0 }, ["Off", "Active", "0"], "buyPremiumVip"],
] as const)("the products show what the member has: %j", (fields, subtitles, buy) => {
  const products = new ProductsPresenter();
  const settings = fields && Object.assign(new Settings(), fields);
  // The first tile is left out of the comparison, so tiles[1] below is the third one that tilesOf
  // gives.
  const [, ...tiles] = tilesOf(settings, products);
  expect(tiles.map(({ subtitle }) => subtitle)).toEqual(subtitles);
  // toBe asks for the presenter's very own function. Without settings and with isdiamond alone
  // that is buyPremium; once isdiamondVip is set it is buyPremiumVip.
  expect(tiles[1]?.onPress).toBe(products[buy]);
});

test("the counters load as soon as the member's own data is there, and again after a failure", async () => {
  // The service must know of the failure before the presenter can make the call. The slice is put
  // into failure as well, so that the load after open is what sets the counters off.
  await service.fail("user.getPersistentCounters", { kind: "drop" });
  ownUserSlice.failed(new Error("No connection"));
  const { profile } = open();
  ownUserSlice.load();
  await waitForState(profile, ({ haveCountersFailed }) => haveCountersFailed);
  // Lets callbacks that are already queued run, so that the retry doesn't meet the tail of the
  // failed attempt.
  await new Promise(setImmediate);
  profile.retry();
  await waitForState(profile, ({ persistentCounters }) => persistentCounters !== null);
  expect(profile.state.haveCountersFailed).toBe(false);
});

test("a new like is counted while the page is open, and also when the member comes back to it", async () => {
  await Promise.all([ownUserSlice.load(), CounterModule.get(true)]);
  const { navigation, profile } = open();
  // Gives NaN until the counters are there. NaN > 0 is false, so the first wait lasts until a real
  // number has come.
  const likes = () => Number(profile.state.persistentCounters?.formattedLikesCount);
  await waitForState(profile, () => likes() > 0);
  const before = likes();
  const likeFrom = (memberId: number) => {
    const theirs = { vote: "YES" };
    return service.control("/relation", { email: "member@demo.example", memberId, theirs });
  };

  await likeFrom(STRANGERS[0]);
  await CounterModule.get(true);
  await waitForState(profile, () => likes() === before + 1);

  // This time nothing fetches the counters by hand: uncovering the page has to be enough to bring
  // in the second like.
  navigation.cover();
  await likeFrom(STRANGERS[1]);
  navigation.uncover();
  await waitForState(profile, () => likes() === before + 2);
});

test("after a boost from another page, this one learns the credits that are left, and in the end the boost's result", async () => {
  const member = new TestMember();
  ends.push(() => member.leave());
  await Promise.all([ownUserSlice.load(), settingsSlice.load()]);
  const before = settingsSlice.last?.credits;
  const { navigation } = open();
  const comeBack = async (slice: typeof settingsSlice | typeof boostSlice) => {
    // The watch begins before the page is uncovered, so that a quick answer from the slice can't
    // be missed.
    const isNew = new Promise<void>((resolve) => ends.push(slice.watch(resolve)));
    navigation.uncover();
    await isNew;
  };
  navigation.cover();
  await PurchaseController.buyBoost("explore", true);
  await comeBack(settingsSlice);
  // If no credits were known before, Number gives NaN and the comparison fails instead of passing
  // unnoticed.
  expect(settingsSlice.last?.credits).toBeLessThan(Number(before));

  navigation.cover();
  // Moves the service's clock on by an hour, after which the boost must count as over, without the
  // test having to wait.
  await service.control("/clock", { advance: HOUR_SECONDS });
  await CounterModule.get(true);
  await comeBack(boostSlice);
  expect(boostSlice.last).toMatchObject({ isBoost: false, wasBoost: true });
  expect(boostSlice.last?.seenYouCounter).toBeGreaterThan(1);
});

test("a member with two suitable photos can choose the profile photo, and others add one", () => {
  const photo = (isAllowedProfile: boolean) => Object.assign(new Photo(), { isAllowedProfile });
  const known = ownUserSlice.last ?? new User();
  const openWith = (photosPublic: Photo[]) => {
    const photos = Object.assign(new PhotoCollection(), {
      photosProfile: [photo(true)],
      photosPublic,
    });
    // The photos go onto a clone, so the member object that the slice already held stays as it
    // was.
    ownUserSlice.success(Object.assign(known.clone(), { photos }));
    // Each call opens a page with a navigation of its own, so the recorded calls don't add up from
    // one case to the next.
    const { navigation, profile } = open();
    profile.chooseAvatar();
    return navigation.navigate.mock.calls;
  };
  // One photo that is allowed and one that isn't leave nothing to choose between, so the upload
  // opens. With two allowed photos the choice opens instead.
  expect(openWith([photo(false)])).toEqual([[Path.PATH_UPLOAD, { photoType: "PROFILE" }]]);
  expect(openWith([photo(true)])).toEqual([[Path.PATH_CHOOSE_AVATAR]]);
});
