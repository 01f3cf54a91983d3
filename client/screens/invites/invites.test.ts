/*
 * Runs the presenters of the two invitation pages without drawing them, against a test service, a
 * fake navigation and mocked permissions. The tests look at what reached the service, where the
 * navigation was sent and which toasts the member saw. Answers are held back, dropped or refused
 * to check what remains of the state when a step fails or the member leaves in the middle of it.
 */
import { Session } from "../../api/Session";
import { settingsSlice } from "../../api/store/slices";
import { serviceForTests } from "../../api/TestService";
import { InviteController, SplashController } from "../../controllers";
import { Path } from "../../core/Path";
import { Permissions } from "../../core/Permissions";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { ApiModule } from "../../model/ApiModule";
import { Contact } from "../../model/invites";
import { NativeError } from "../../model/NativeError";
import { InviteModule } from "../../platform/host";
import * as permissions from "../../platform/permissions";
import { TestMember } from "../../rules/TestMember";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { FriendsPresenter } from "./FriendsPresenter";
import { InviteSplashPresenter } from "./InviteSplashPresenter";
import { sortContacts } from "./sortContacts";

const service = serviceForTests();

let member: TestMember;
/**
 * Run after each test in the order in which they were added, so a test that starts a presenter
 * must add its end here, or it would live on into the next test.
 */
let ends: (() => void)[] = [];

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  member = new TestMember();
  ends = [() => member.leave()];
  // Both permissions are granted unless a test says otherwise before it opens the page.
  jest.spyOn(permissions, "checkPermission").mockResolvedValue("granted");
  jest.spyOn(permissions, "requestPermission").mockResolvedValue("granted");
});
afterEach(() => {
  for (const end of ends) {
    end();
  }
});

/**
 * The load is awaited, so a test gets the page with its lists already there, as far as the
 * permission lets them be read.
 */
async function openFriends() {
  const navigation = fakeNavigation();
  const page = new FriendsPresenter(navigation);
  ends.push(page.start());
  await page.load();
  return { navigation, page };
}

test("contacts without a picture come first, each half from A to Z", () => {
  const contacts = [
    { name: "bob" },
    { name: "Anna", avatar: "a.jpg" },
    { firstName: "alice", lastName: "z" },
    { email: "ada@post.example" },
  ].map((fields): Contact => Object.assign(new Contact(), fields));
  // Takes whichever field the contact has, since the four are named in different ways. By the
  // alphabet alone Anna would stand before bob; her picture puts her into the second half.
  const names = sortContacts(contacts).map((each) => each.name ?? each.firstName ?? each.email);
  expect(names).toEqual(["ada@post.example", "alice", "bob", "Anna"]);
});

test("a contact that the member has unticked gets no invitation, even after a look at another page", async () => {
  const { navigation, page } = await openFriends();
  const { list } = page;
  const [boss, ...others] = list.state.contacts ?? [];
  list.tick(boss ? [boss] : [], false);
  navigation.cover();
  navigation.uncover();
  await page.load();
  // The second load has made new objects, so the tick can only have survived by the contact's
  // identifier. Were the object the same, the test would prove less.
  expect(list.state.contacts?.[0]).not.toBe(boss);
  await list.invite();
  const [{ contactList = [] } = {}] = await service.paramsOf("invite.inviteContacts");
  const invited = (contactList as { contact: Contact }[]).map(({ contact }) => contact.email);
  // Both sides are sorted because only who was invited matters here, not in which order.
  expect(invited.sort()).toEqual(others.map(({ email }) => email).sort());
  expect(member.toasts).toEqual([expect.objectContaining({ text: "You’ve been connected" })]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test("a member who lets the app look for friends finds them at once", async () => {
  const check = jest.spyOn(permissions, "checkPermission").mockResolvedValue("denied");
  const { page } = await openFriends();
  const namesOfFriends = () => page.state.friends?.map(({ firstName }) => firstName);
  // The check is needed as a starting point: a friend who was known already would make the end of
  // the test meaningless.
  expect(namesOfFriends()).not.toContain("Daniel");
  // The phone knows the friend as Dan, the server as Daniel. Finding "Daniel" shows that the name
  // came from the server, after it had received the address book.
  const friend = { firstName: "Dan", email: "friend@demo.example" };
  jest.spyOn(InviteModule, "GetAllLocalContacts").mockResolvedValue(JSON.stringify([friend]));
  check.mockResolvedValue("granted");
  await page.findOut();
  expect(namesOfFriends()).toContain("Daniel");
});

test("a failed invitation keeps the page and what was ticked", async () => {
  const { navigation, page } = await openFriends();
  await service.fail("invite.inviteContacts", { kind: "drop" });
  // The getter makes a new array each time, so this one stays as it was and can be compared by
  // content afterwards.
  const before = page.list.ticked;
  await page.list.invite();
  expect(page.list.ticked).toEqual(before);
  expect(navigation.goBack).not.toHaveBeenCalled();
  expect(member.toasts).toHaveLength(1);
});

test("everybody in a large address book is invited once, however many tries it takes", async () => {
  const people = Array.from({ length: 600 }, (_, at) => ({ email: `${at}@post.example` }));
  jest.spyOn(InviteModule, "GetAllLocalContacts").mockResolvedValue(JSON.stringify(people));
  const { navigation, page } = await openFriends();
  const count = page.list.ticked.length;
  // The server refuses so many at once, and then takes the first half without an answer.
  await service.fail("invite.inviteContacts", { kind: "code", code: 752 });
  await service.fail("invite.inviteContacts", { kind: "drop" });
  await page.list.invite();
  expect(navigation.goBack).not.toHaveBeenCalled();
  await page.list.invite();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);

  const calls = await service.paramsOf("invite.inviteContacts");
  const sizes = calls.map(({ contactList }) => (contactList as Contact[]).length);
  // If 600 are ticked, the calls carry 600, 300 and 300: the refused whole, the half whose answer
  // was lost, and on the second attempt only the other half. Sending the first half again would
  // show up here as a larger or an additional call.
  expect(sizes).toEqual([count, count / 2, count / 2]);
  expect(await InviteController.getContacts()).toEqual([]);

  // Nobody is left to invite when only the answer had got lost.
  await page.list.invite();
  // The third attempt sends nothing and still counts as a success, so the page closes again.
  expect(await service.paramsOf("invite.inviteContacts")).toHaveLength(calls.length);
  expect(navigation.goBack).toHaveBeenCalledTimes(2);
});

test.each([
  ["refuses", false],
  ["takes only in halves", true],
])(
  "an address book that the server %s doesn't go on from the account of the next member",
  async (_, isHalved) => {
    const { page } = await openFriends();
    const refuse = async () => {
      throw new NativeError("ERROR_INVITE_TOOMANYINVITES", "Too many");
    };
    // The replies given once are used up in order, and later requests go through to the test
    // service.
    const request = jest.spyOn(ApiModule, "DoRequest");
    if (isHalved) {
      request.mockImplementationOnce(refuse);
    }
    // The account changes while the invitation is under way. In halves, this is the second
    // request, and its success would normally be followed by the other half.
    request.mockImplementationOnce(async () => {
      await service.signIn("friend");
      return isHalved ? { success: true } : refuse();
    });
    await page.list.invite();
    expect(request.mock.calls[0]?.[0].method).toBe("invite.inviteContacts");
    // The mocked replies never reach the service, so any call found here would have been sent
    // after the change, from the account of the next member.
    expect(await service.paramsOf("invite.inviteContacts")).toEqual([]);
  },
);

test("a member who has left the step after the log-in can stay on the next page", async () => {
  jest.spyOn(SplashController, "getStartPage").mockResolvedValue("vandu://discover");
  const navigation = fakeNavigation();
  // Navigating covers the page, as it does in the app. Otherwise it would still have the focus,
  // and leaving would go on to the game as well.
  navigation.navigate.mockImplementation(navigation.cover);
  const step = new InviteSplashPresenter(navigation);
  ends.push(step.start());
  const answer = await service.hold("Invite.getCompleteList");
  const reading = step.findOut();
  // Waits until the request is really on its way, so that the member leaves during the reading and
  // not before it.
  await answer.isKept();
  await step.leave();
  await answer.release();
  await reading;
  // The late answer must not lead to a second navigation, which would pull the member off the page
  // they have reached.
  expect(navigation.navigate.mock.calls).toEqual([["vandu://discover"]]);
});

test("a start page that leads nowhere doesn't keep the member at the step after the log-in", async () => {
  const here = Path.PATH_FRIENDINVITE_SENSITIVE;
  jest.spyOn(SplashController, "getStartPage").mockResolvedValue(here);
  // Here navigating doesn't cover the page, so it keeps the focus as if the address had led
  // nowhere. That is what sends the presenter on to the game.
  const navigation = fakeNavigation();
  const step = new InviteSplashPresenter(navigation);
  ends.push(step.start());
  await step.leave();
  expect(navigation.navigate.mock.calls).toEqual([[here], [Path.PATH_GAME]]);
});

test("without the settings, which the list needs, the member is told so and can try again", async () => {
  await Session.end();
  await service.signIn();
  settingsSlice.failed(new Error("No connection"));
  // Only the next request for the settings is dropped; the second try gets an answer.
  await service.fail("settings.get", { kind: "drop" });
  const step = new InviteSplashPresenter(fakeNavigation());
  ends.push(step.start());
  await step.findOut();
  expect(member.toasts).toHaveLength(1);
  await step.findOut();
  expect(settingsSlice.last).not.toBeNull();
  // Still the one toast from the first try: the second has found settings and contacts and has
  // nothing to complain of.
  expect(member.toasts).toHaveLength(1);
});

test("a member whom the phone no longer asks is led to its settings, and the app notices their consent", async () => {
  const openSettings = jest.spyOn(Permissions, "openSettings").mockResolvedValue();
  // As on Android, where only a request tells that it is no use to ask.
  const check = jest.spyOn(permissions, "checkPermission").mockResolvedValue("denied");
  jest.spyOn(permissions, "requestPermission").mockResolvedValue("blocked");
  const { navigation, page } = await openFriends();
  expect(page.list.state.contacts).toBeNull();
  expect(await service.calls()).not.toContain("Invite.getCompleteList");

  // The first dialog is closed without an answer and must not open the settings; the second is
  // accepted.
  member.answers = [null, "ok"];
  await page.findOut();
  expect(openSettings).not.toHaveBeenCalled();
  await page.findOut();
  expect(openSettings).toHaveBeenCalledTimes(1);

  check.mockResolvedValue("granted");
  navigation.cover();
  navigation.uncover();
  // The load is started by the page being shown again, so there is no promise to await. The
  // permission is set last, after the contacts have been read, which makes it a sure sign that the
  // request below has been made.
  await waitForState(page, ({ permission }) => permission === "granted");
  expect(await service.calls()).toContain("Invite.getCompleteList");
});
