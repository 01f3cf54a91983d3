/*
 * Tests the presenter of another member's photos together with its pager, likes and comments,
 * against a test service. `open` gives a started page and collects in `answers` what the opener
 * hears, with "gone" marking the way back; `told` collects the texts of toasts and the titles of
 * dialogs. Tests steer the service beforehand: `fail` spoils a coming request, and `hold` keeps an
 * answer back until `release`, so that something can happen in between. They then compare what is
 * shown and told with the requests that `paramsOf` lists.
 */
import { PersonModule } from "../../../api/PersonModule";
import { serviceForTests } from "../../../api/TestService";
import { SocialProfileController } from "../../../controllers";
import { PurchaseController } from "../../../controllers/PurchaseController";
import { EventHandler } from "../../../core/EventHandler";
import type { Path } from "../../../core/Path";
import { ProductId } from "../../../core/ProductId";
import type { PageProps } from "../../../core/pageParams";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { type GenericDialogRequest, GenericDialogResponse } from "../../../model/dialogs";
import type { Person } from "../../../model/members";
import type { Photo } from "../../../model/photos";
import type { ToastPopup } from "../../../model/popups";
import { SuperLikePhotoBuyAttempt } from "../../../model/superLikes";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { TheirPhotosPresenter } from "./TheirPhotosPresenter";

/**
 * The account whose free super-likes, prices and relations the tests change through
 * `service.control`.
 */
const EMAIL = "member@demo.example";
/** Has photos for everybody only. */
const MIA = 101;
/** Has private photos, too. */
const SOFIA = 104;
/** Has private photos, too, but the member has never written to them. */
const STRANGER = 108;

type Given = Partial<PageProps<typeof Path.PATH_THEIRPROFILE_PHOTOS>>;

const service = serviceForTests();

let told: string[] = [];
/**
 * What `addListener` returned, to be called after the test.
 */
let ends: (() => void)[] = [];

beforeAll(() => TranslationHelper.start());

beforeEach(() => {
  told = [];
  ends = [
    EventHandler.addListener("POPUP_SHOW", (popup) => {
      told.push(String((popup as ToastPopup).text));
    }),
    EventHandler.addListener("DIALOG_SHOW", (dialog: GenericDialogRequest | null) => {
      // Each dialog is agreed to at once, so a purchase goes on without a press and leaves its
      // title as the trace. A dialog without a title adds the word "undefined", and so still
      // breaks a test that expects nothing to be told.
      told.push(String(dialog?.title?.text));
      dialog?.callback?.(GenericDialogResponse.fromJson({ action: "ok" }));
    }),
  ];
});
afterEach(() => {
  // The listeners look up `told` when they are called. Any left over would write into the list of
  // the next test, and messages would count twice.
  for (const end of ends) {
    end();
  }
});

/** Waits for the request with which each page begins: it would go on after the test otherwise. */
async function priceIsAsked() {
  while (!(await service.calls()).includes("superLike.getData")) {}
}

/**
 * Reads the member first and hands the record on, so the photos are there without a load by the
 * page. A test may replace `person` or `handleResponse` through `given`, but not `navigation`,
 * which is spread in last.
 */
async function open(given: Given = {}) {
  const { userId = MIA } = given;
  const navigation = fakeNavigation();
  const answers: unknown[] = [];
  const person = (await PersonModule.get(userId)) as Person;
  const page = new TheirPhotosPresenter({
    userId,
    person,
    handleResponse: ({ action }) => answers.push(action),
    ...given,
    navigation,
  });
  const leave = page.start();
  await priceIsAsked();
  // Going back also ends the page, as leaving a screen does. "gone" is noted before `leave`, so
  // that answers given while the page ends come after it in the list.
  navigation.goBack.mockImplementation(() => {
    answers.push("gone");
    leave();
  });
  // A function rather than a value, because turning the page or drawing again can put another
  // record on show.
  const photo = () => page.pager.photo as Photo;
  return { page, navigation, answers, leave, photo };
}

// With EXPLORE a plain vote leaves the photos open, and a super-like is told before they close.
// With DISCOVER each act here closes them first and the answer follows; closing and hiding then
// give null in the place where a vote would stand.
test.each([
  ["EXPLORE", "voteYes", ["LIKE"]],
  ["EXPLORE", "voteNo", ["DISLIKE"]],
  ["EXPLORE", "superLikePerson", ["SUPERLIKE", "gone"]],
  ["EXPLORE", "close", ["gone", "CLOSE"]],
  ["EXPLORE", "hide", ["gone", "HIDE"]],
  ["EXPLORE", "block", ["gone", "BLOCK"]],
  ["DISCOVER", "voteYes", ["gone", "LIKE"]],
  ["DISCOVER", "voteNo", ["gone", "DISLIKE"]],
  ["DISCOVER", "superLikePerson", ["gone", "SUPERLIKE"]],
  ["DISCOVER", "close", ["gone", null, "CLOSE"]],
  ["DISCOVER", "hide", ["gone", null, "HIDE"]],
] as const)("the opener of a box for %s hears of %s", async (boxStyle, act, expected) => {
  const { page, answers } = await open({ boxStyle });
  await page[act]();
  expect(answers).toEqual(expected);
});

test("a no in the explore game stands, whatever is answered while the photos close", async () => {
  const { page, navigation, answers, photo, leave } = await open({ boxStyle: "DISCOVER" });
  // Going back doesn't end the page here, which leaves a gap between the vote and the end for the
  // answer to the like to arrive in.
  navigation.goBack.mockImplementation(() => {});
  const like = page.likes.like(photo());
  page.voteNo();
  // The like of a photo has become a like of the member.
  await like;
  leave();
  // The like of the photo is told as it comes, the vote once the page ends. Elsewhere a photo like
  // also brings a LIKE, but it doesn't replace the no given before.
  expect(answers).toEqual(["PHOTOLIKE", "DISLIKE"]);
});

test("a card of the explore game opens the photos at the profile photo that it shows", async () => {
  const { photo } = await open({ userId: SOFIA, boxStyle: "DISCOVER" });
  // Sofia's pages begin with the private one, so a pager that just opened at the start would have
  // no photo here.
  expect(photo().isAvatar).toBe(true);
});

test("a like shows at once, and goes again if the server refuses it", async () => {
  const { page, answers, photo } = await open();
  const like = page.likes.like(photo());
  // A second press before the answer.
  page.likes.like(photo());
  // Nothing has been awaited since the press, so this mark can't come from the answer.
  expect(photo().liked).toBe(true);
  await like;
  expect(answers).toEqual(["PHOTOLIKE", "LIKE"]);
  expect(await service.paramsOf("photo.like")).toHaveLength(1);

  // The same refusal is met in two situations: a photo liked before keeps its like, while the new
  // like on the next photo is taken back. The opener hears of neither, so `answers` stays at two.
  await service.fail("photo.like", { kind: "code", code: 1 }, 2);
  await page.likes.like(photo());
  expect(photo().liked).toBe(true);
  page.pager.turnTo(1);
  await page.likes.like(photo());
  expect(photo().liked).toBe(false);
  expect(answers).toHaveLength(2);
  // An error page, unlike the refusal with a code above, leaves the like on show.
  await service.fail("photo.like", { kind: "errorPage" });
  await page.likes.like(photo());
  expect(photo().liked).toBe(true);
});

test("only the free super-like is given without a question", async () => {
  await service.control("/change", { email: EMAIL, freeSuperLikes: 1 });
  const { page, answers, photo } = await open();
  const press = () => page.likes.superLike(photo(), page.state.person as Person);
  const answer = await service.hold("photo.superlike");
  const first = press();
  // A second press before the answer.
  press();
  await answer.isKept();
  // The answer is still held back, so both marks are shown ahead of it. Nothing was asked, since
  // this one is free.
  expect(photo()).toMatchObject({ liked: true, superLiked: true });
  expect(told).toEqual([]);
  // The next photo needn't wait for it.
  page.pager.turnTo(1);
  // The first press has used up the free super-like although its answer is still out, so this one
  // needs a question, which the listener agrees to.
  const second = press();
  await waitForState(page.likes, () => photo().superLiked === true);
  expect(told).toEqual([expect.stringContaining("Super Like")]);
  await answer.release();
  await Promise.all([first, second]);
  // The photo has its super-like already: neither a request nor an answer is added, and both lists
  // stay at two.
  await press();
  expect(answers).toEqual(["PHOTOSUPERLIKE", "PHOTOSUPERLIKE"]);
  expect(await service.paramsOf("photo.superlike")).toHaveLength(2);

  page.pager.turnTo(2);
  await service.fail("photo.superlike", { kind: "code", code: 400 });
  await press();
  // A refused super-like takes back the plain like too that was shown along with it.
  expect(photo()).toMatchObject({ liked: false, superLiked: false });
});

test("the page after the photos shows the price of a super-like, and none for a free one", async () => {
  const products = [{ productId: ProductId.SUPERLIKE, credits: 120 }];
  await service.control("/settings", { email: EMAIL, settings: { products } });
  // With one free super-like `hasFree` holds and the price becomes 0; with none, the 120 credits
  // from the settings come through.
  for (const [freeSuperLikes, superLikeCost] of [
    [1, 0],
    [0, 120],
  ]) {
    await service.control("/change", { email: EMAIL, freeSuperLikes });
    const { page, leave } = await open();
    // `open` waits until the price has been asked for, not until the answer has been worked into
    // the state.
    await waitForState(page, (state) => state.superLikeCost === superLikeCost);
    leave();
  }
});

test("the page after the photos asks before it takes credits, when a photo has taken the free one", async () => {
  await service.control("/change", { email: EMAIL, freeSuperLikes: 1 });
  const { page, answers, photo } = await open();
  // The page has to show 0 before the test goes on: `isAgreed` asks when the new price is above
  // the one shown, so the outcome depends on where it started.
  await waitForState(page, ({ superLikeCost }) => superLikeCost === 0);
  await page.likes.superLike(photo(), page.state.person as Person);
  expect(told).toEqual([]);
  // The price is loaded again, is now above the 0 on show, and brings up the dialog.
  await page.superLikePerson();
  expect(told).toEqual([expect.stringContaining("Super Like")]);
  expect(answers.slice(-2)).toEqual(["SUPERLIKE", "gone"]);
});

test("a free super-like is given also when the photos close at once, and isn't offered again", async () => {
  await service.control("/change", { email: EMAIL, freeSuperLikes: 1 });
  const { page, answers, photo, leave } = await open();
  const person = page.state.person as Person;
  // Holds the request that comes before the super-like itself, so the page ends between the two.
  const offer = await service.hold("superLike.getPhotoData");
  const press = page.likes.superLike(photo(), person);
  await offer.isKept();
  leave();
  await offer.release();
  await press;
  expect(answers[0]).toBe("PHOTOSUPERLIKE");
  // The page below still has the copy from before.
  const again = await open({ person });
  // The record handed on is older than the super-like, so the marks have to come from what the app
  // remembers beside it.
  expect(again.photo()).toMatchObject({ liked: true, superLiked: true });

  // But nobody is asked for credits who has gone on.
  const price = await service.hold("superLike.getPhotoData");
  again.page.pager.turnTo(1);
  again.page.likes.superLike(again.photo(), person);
  await price.isKept();
  again.leave();
  await price.release();
  // The press above isn't awaited. This further request of the same kind gives it time to ask or
  // to send, before the last line finds no question and just the one super-like from the first
  // page.
  await SocialProfileController.getSuperLikePhotoData(person.userid ?? 0, 0);
  expect([told, await service.paramsOf("photo.superlike")]).toEqual([[], [expect.anything()]]);
});

test("a super-like paid in the paywall isn't offered again", async () => {
  const { page, answers, photo } = await open();
  // The purchase is replaced by a ready result, so the service never learns of this super-like,
  // and the marks must follow from the result alone.
  const paid = Object.assign(new SuperLikePhotoBuyAttempt(), {
    success: true,
    showedPaywall: true,
  });
  const buy = jest.spyOn(PurchaseController, "buyPhotoSuperLike").mockResolvedValue(paid);
  await page.likes.superLike(photo(), page.state.person as Person);
  await page.likes.superLike(photo(), page.state.person as Person);
  expect(buy).toHaveBeenCalledTimes(1);
  expect(photo()).toMatchObject({ liked: true, superLiked: true });
  expect(answers).toEqual(["PHOTOSUPERLIKE"]);
});

test("a comment that arrived as the line went down isn't offered again once it is back", async () => {
  const { page, photo } = await open();
  page.comments.write(photo(), "Where was it?");
  // With "drop" the comment reaches the service and its answer is lost; with "lost" the request
  // itself fails. The look into the conversation fails too, so the page can't know that the
  // comment arrived, and keeps the text.
  await service.fail("photo.comment", { kind: "drop" });
  await service.fail("Messages.getConversation", { kind: "lost" });
  await page.comments.send(photo());
  expect(page.comments.textFor(photo())).toBe("Where was it?");

  // Starting a page looks for the comment again, finds it this time, and clears the text.
  const later = await open();
  await waitForState(later.page.comments, ({ isSent }) => isSent);
  expect(later.page.comments.textFor(photo())).toBe("");
});

test("a comment is sent once, and a text half written isn't lost", async () => {
  const { page, photo } = await open();
  const { comments } = page;
  const first = photo();
  // A text of blanks isn't sent: the first request listed further down is the real comment.
  comments.write(first, " \n");
  await comments.send(first);
  comments.write(first, "Where was it?");
  const answer = await service.hold("photo.comment");
  const sending = comments.send(first);
  // A second press while the first is on its way, which must not add a request.
  comments.send(first);
  await answer.isKept();
  page.pager.turnTo(1);
  comments.write(photo(), "And this");
  await answer.release();
  await sending;
  expect(await service.paramsOf("photo.comment")).toMatchObject([{ message: "Where was it?" }]);
  expect([comments.textFor(first), comments.textFor(photo())]).toEqual(["", "And this"]);

  await service.fail("photo.comment", { kind: "lost" });
  await comments.send(photo());
  expect(comments.textFor(photo())).toBe("And this");
  // It is still there when the photos are opened again, and what is on its way isn't sent twice.
  const late = await service.hold("photo.comment");
  const again = comments.send(photo());
  await late.isKept();
  // Both pages get their comments from `PhotoComments.of` with the same member, so the new one
  // knows the text and that it is being sent.
  const later = await open();
  expect(later.page.comments.textFor(photo())).toBe("And this");
  await later.page.comments.send(photo());
  await late.release();
  await again;
  expect(later.page.comments.textFor(photo())).toBe("");
  // The three are the first comment, the try that was lost and the one held back. The press on the
  // second page added none.
  expect(await service.paramsOf("photo.comment")).toHaveLength(3);
  comments.write(photo(), "More");
  expect(told).toEqual([expect.stringContaining("internet connection")]);
  // The refusal to write to a member is no failure to tell of.
  await service.fail("photo.comment", { kind: "code", code: 603 });
  await comments.send(photo());
  expect(told).toHaveLength(1);
  // The text outlived the refusal above, so it can be sent again. This failure is told, as the
  // second message, and keeps the text as well.
  await service.fail("photo.comment", { kind: "notDone" });
  await comments.send(photo());
  expect([told.length, comments.textFor(photo())]).toEqual([2, "More"]);
});

test("a comment doesn't wait for one on another photo, and is sent once though its answer was lost", async () => {
  const { page, photo } = await open();
  const { comments } = page;
  const first = photo();
  page.pager.turnTo(1);
  const second = photo();
  comments.write(first, "Where was it?");
  comments.write(second, "And this?");
  const late = await service.hold("photo.comment");
  const sending = comments.send(first);
  await late.isKept();
  await service.fail("photo.comment", { kind: "drop" });
  await comments.send(second);
  // The second comment is done although its answer was dropped, as it was found in the
  // conversation. Only the first photo is still listed as sending.
  expect([comments.textFor(second), comments.state.sending]).toEqual(["", [first.photoId]]);
  await late.release();
  await sending;

  // Without a connection nobody can look whether it has arrived: that is done before the next try.
  comments.write(second, "In Rome?");
  await service.fail("photo.comment", { kind: "drop" });
  await service.fail("Messages.getConversation", { kind: "lost" });
  await comments.send(second);
  expect(comments.textFor(second)).toBe("In Rome?");
  // Looks into the conversation before sending, finds the comment there, and clears the text.
  // Hence three requests in all for three comments, not four.
  await comments.send(second);
  expect(comments.textFor(second)).toBe("");
  expect(await service.paramsOf("photo.comment")).toHaveLength(3);
});

test("members who have commented on a photo can ask for the private ones", async () => {
  const { page } = await open({ userId: STRANGER });
  const hasWritten = () => page.state.person?.hasConversation;
  expect(hasWritten()).toBe(false);
  // Taken from the record, since the pager may open on a page that has no photo.
  const photo = page.state.person?.photos?.photosPublic?.[0] as Photo;
  page.comments.write(photo, "Where was it?");
  await page.comments.send(photo);
  expect(hasWritten()).toBe(true);
  // The stored record must know it too, not just the copy of this page.
  expect(await PersonModule.get(STRANGER)).toMatchObject({ hasConversation: true });
});

test("private photos show as long as the other member allows it", async () => {
  const { page, navigation } = await open({ userId: SOFIA });
  const pages = () => page.pager.state.pages.map(({ kind }) => kind);
  const isAsked = () => page.state.person?.photos?.hasAskedPrivateAccess;
  expect(pages()[0]).toBe("private");
  await service.fail("photo.requestprivateaccess", { kind: "lost" });
  await page.askForAccess();
  // A failed request leaves neither the mark of having asked nor the sign of waiting behind.
  expect([isAsked(), page.state.isAskingAccess]).toEqual([false, false]);
  await page.askForAccess();
  expect(isAsked()).toBe(true);

  // Access changes while the page is covered, and showing it again runs `ensure`. That loads by
  // force in both rounds: in the first because access was asked for, in the second because it was
  // given.
  for (const givesPrivateAccess of [true, false]) {
    navigation.cover();
    await service.control("/relation", {
      email: EMAIL,
      memberId: SOFIA,
      theirs: { givesPrivateAccess },
    });
    navigation.uncover();
    await waitForState(
      page,
      ({ person }) => person?.photos?.hasPrivateAccess === givesPrivateAccess,
    );
    expect(pages().includes("private")).toBe(!givesPrivateAccess);
  }
});

test("photos load again after a failure when the page is shown again", async () => {
  await service.fail("user.getprofile", { kind: "lost" });
  const navigation = fakeNavigation();
  // Built without `open`, which would read the member itself and use up the failure, and would
  // hand on a record so that nothing had to load.
  const page = new TheirPhotosPresenter({ userId: MIA, currentPhotoId: "10102", navigation });
  page.start();
  await waitForState(page, ({ hasFailed }) => hasFailed);
  await priceIsAsked();
  navigation.cover();
  navigation.uncover();
  await waitForState(page, ({ person }) => person !== null);
  // The photo asked for at the start is still the one opened, although the pages came only with
  // the second load.
  expect(page.pager.photo?.photoId).toBe("10102");
});

test("a report is about the photo on show, or about the member on other pages", async () => {
  const { page, navigation, photo } = await open({ currentPhotoId: "10102" });
  page.pager.turnTo(0);
  const { photoId } = photo();
  page.report(photo());
  page.report(null);
  expect(navigation.navigate.mock.calls.map(([, params]) => params)).toEqual([
    { userId: MIA, photoId },
    { userId: MIA, photoId: null },
  ]);
  // Makes sure that the page was really turned, as the report would otherwise match the photo it
  // was opened with.
  expect(photoId).not.toBe("10102");
});

test("an answer that comes late closes no other page, and the opener still hears it", async () => {
  const { page, navigation, answers, leave } = await open();
  const answer = await service.hold("user.hideUser");
  const hiding = page.hide();
  await answer.isKept();
  // The page ends while the hiding is under way, so `goBack` at this point would close whatever
  // lies below.
  leave();
  await answer.release();
  await hiding;
  expect(answers).toEqual(["HIDE"]);
  expect(navigation.goBack).not.toHaveBeenCalled();
});

test("a member blocked on another page can be unblocked here", async () => {
  const { page, answers } = await open();
  const relation = () => page.state.person?.details?.relation;
  await PersonModule.block(MIA);
  expect(relation()).toContain("blocked");
  // Unblocking is followed by a load, and this makes that load fail: the relation has to change
  // without it.
  await service.fail("user.getprofile", { kind: "drop" });
  await page.block();
  expect(relation()).not.toContain("blocked");
  expect([answers, await service.paramsOf("user.unblock")]).toEqual([[], [{ userid: MIA }]]);
});

test("the opener doesn't hear of a block or hiding that has failed", async () => {
  const { page, answers } = await open();
  await service.fail("user.hideUser", { kind: "code", code: 400 });
  await service.fail("user.block", { kind: "lost" });
  await page.hide();
  await page.block();
  expect(answers).toEqual([]);
  // One message for each failure. `ensureTaken` tells the member and throws, which ends the action
  // before the page is left or the opener told.
  expect(told).toHaveLength(2);
});
