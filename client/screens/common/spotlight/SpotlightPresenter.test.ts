/*
 * Drives SpotlightPresenter against the test service, with a TestMember answering dialogs and a
 * fake navigation that can cover and uncover the page. Time is faked, so the tests decide when the
 * presenter's five-second check and its one-minute fetch come due. Holding or failing
 * "Spotlight.get" creates the races and refusals that the presenter has to survive.
 */
import { PersonModule } from "../../../api/PersonModule";
import { SpotlightModule } from "../../../api/SpotlightModule";
import { ownUserSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { UserModule } from "../../../api/UserModule";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { SpotlightPresenter } from "./SpotlightPresenter";

const METHOD = "Spotlight.get";
const EMPTY = { kind: "code", code: 650 } as const;

const service = serviceForTests();
let member: TestMember;

beforeAll(() => TranslationHelper.start());
beforeEach(async () => {
  await UserModule.getSelf();
  // These three stay real so that promises and the setImmediate loops below go on while the clock
  // stands still.
  jest.useFakeTimers({ doNotFake: ["setImmediate", "nextTick", "queueMicrotask"] });
  member = new TestMember();
});
afterEach(() => {
  member.leave();
  jest.useRealTimers();
});

function open() {
  const navigation = fakeNavigation();
  const spotlight = new SpotlightPresenter(navigation);
  const leave = spotlight.start();
  jest.advanceTimersByTime(0);
  return { navigation, spotlight, leave };
}

/**
 * Counts the requests that reached the service, which include the immediate retries inside one
 * fetch.
 */
const calls = async () => (await service.paramsOf(METHOD)).length;
const idsOf = ({ state }: SpotlightPresenter) =>
  (state.places ?? []).map(({ user }) => user.userid);

test("two presses buy one place, which an older answer doesn't take away", async () => {
  // Keeps back the first answer, so that the purchase happens while that fetch is still waiting.
  const late = await service.hold(METHOD);
  const { spotlight, leave } = open();
  await late.isKept();
  member.answers = ["buy", "ok"];
  // The second press comes while the first is still running; the single pair of confirm values 0
  // and 1 further down shows that it bought nothing more.
  const both = [spotlight.addMySelf(), spotlight.addMySelf()];
  expect(spotlight.state.isAdding).toBe(true);
  await Promise.all(both);
  const me = ownUserSlice.last?.userid;
  expect(spotlight.state.isAdding).toBe(false);
  expect(idsOf(spotlight)).toEqual([me]);
  // This fetch began before there was a bought place, so the presenter puts that place in front of
  // the older answer.
  await late.release();
  await waitForState(spotlight, ({ places }) => (places?.length ?? 0) > 1);
  expect(idsOf(spotlight)[0]).toBe(me);
  expect((await service.paramsOf("spotlight.add")).map(({ confirm }) => confirm)).toEqual([0, 1]);

  jest.advanceTimersByTime(60_000);
  // The place added on the page has a negative id, so a positive id in front means that the
  // server's own entry has replaced it. A fetch begun after the purchase no longer adds the local
  // one, hence the single face.
  await waitForState(spotlight, ({ places }) => (places?.[0]?.spotlightId ?? 0) > 0);
  expect(idsOf(spotlight).filter((id) => id === me)).toHaveLength(1);
  leave();
});

test("a place that isn't bought changes nothing, and the member can try again", async () => {
  const { spotlight, leave } = open();
  await waitForState(spotlight, ({ places }) => places !== null);
  const { places } = spotlight.state;
  await spotlight.addMySelf();
  await service.fail("spotlight.add", { kind: "errorPage" });
  await spotlight.addMySelf();
  expect(spotlight.state).toEqual({ places, isAdding: false });
  leave();
});

test("an empty spotlight is loaded again a few times, and then each minute while it is seen", async () => {
  // Six refusals: the first fetch uses five, one request and four retries, and leaves the sixth
  // for the fetch after uncovering.
  await service.fail(METHOD, EMPTY, 6);
  const { navigation, spotlight, leave } = open();
  while ((await calls()) < 5) {
    await new Promise((resolve) => setImmediate(resolve));
  }
  jest.advanceTimersByTime(30_000);
  // The timer runs only while the page is seen, so five covered minutes add no request.
  navigation.cover();
  jest.advanceTimersByTime(300_000);
  expect(await calls()).toBe(5);
  // Being seen again checks at once. More than a minute has passed since the last fetch, so the
  // sixth request goes out, and with no retries left its refusal ends that fetch.
  navigation.uncover();
  while ((await calls()) < 6) {
    await new Promise((resolve) => setImmediate(resolve));
  }
  expect(spotlight.state.places).toBeNull();
  jest.advanceTimersByTime(60_000);
  await waitForState(spotlight, ({ places }) => places !== null);
  leave();
});

test("a spotlight that couldn't be loaded is loaded again within seconds", async () => {
  await service.fail(METHOD, { kind: "drop" });
  const { spotlight, leave } = open();
  // Waits until the failure has been logged. By then the presenter has reset its fetch time, so
  // the check after five seconds fetches again instead of waiting a minute.
  while (!jest.mocked(console.error).mock.calls.length) {
    await new Promise((resolve) => setImmediate(resolve));
  }
  jest.advanceTimersByTime(5_000);
  await waitForState(spotlight, ({ places }) => places !== null);
  leave();
});

test("a face leads to that person's profile, and the member's own face to their own", async () => {
  // Buying first puts the member into the spotlight, so the first id below is their own and the
  // second somebody else's.
  await SpotlightModule.buy("test", true);
  const { navigation, spotlight, leave } = open();
  await waitForState(spotlight, ({ places }) => places !== null);
  const [me, other] = idsOf(spotlight);
  await spotlight.openProfile(other ?? 0);
  await spotlight.openProfile(me ?? 0);
  expect(navigation.navigate.mock.calls).toEqual([
    [
      expect.stringContaining("matches/profile"),
      expect.objectContaining({ userId: other, visitSource: "VS_SPOTLIGHT" }),
    ],
    ["vandu://myprofile"],
  ]);

  // Liking leaves a face in the spotlight; blocking takes it out at once, without any time passing
  // or another fetch.
  await PersonModule.like(other ?? 0);
  expect(idsOf(spotlight)).toContain(other);
  await PersonModule.block(other ?? 0);
  expect(idsOf(spotlight)).not.toContain(other);
  leave();
});

test("somebody who is blocked while the spotlight loads doesn't come into it", async () => {
  const before = open();
  await waitForState(before.spotlight, ({ places }) => places !== null);
  const [blocked, ...others] = idsOf(before.spotlight);
  before.leave();
  const late = await service.hold(METHOD);
  const { spotlight, leave } = open();
  await late.isKept();
  // The block falls between request and answer. The presenter notes who has left since the fetch
  // began and filters them out of the late answer.
  await PersonModule.block(blocked ?? 0);
  await late.release();
  await waitForState(spotlight, ({ places }) => places !== null);
  expect(idsOf(spotlight)).toEqual(others);
  leave();
});
