/*
 * Drives the bar's presenters against a test service whose answers can be made to fail or be held
 * back, and then checks the requests, the stickers in the thread and the open panel. Most tests
 * get a loaded conversation with a SendBar from `openBar`; the last two use StickerPackChoice and
 * GiftChoice alone, with a fake navigation. A fault is set before the press that should meet it.
 * Whatever is started or listened to goes into `ends`, to be stopped after the test.
 */
import { InboxModule } from "../../../api/InboxModule";
import { serviceForTests } from "../../../api/TestService";
import { StickersController, Zorrin } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import { Path } from "../../../core/Path";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { type GenericDialogRequest, GenericDialogResponse } from "../../../model/dialogs";
import * as keyboard from "../../../platform/keyboard";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { ConversationPresenter } from "../ConversationPresenter";
import { catalogues } from "../catalogues";
import { GiftChoice } from "./GiftChoice";
import { SendBar } from "./SendBar";
import { StickerPackChoice } from "./StickerPackChoice";

const SEND = "stickers.sendSticker";
/**
 * The tests rely on the places of these packs: the first is shown by default, the second isn't
 * added at the start, and nothing follows the last.
 */
const [OWN_PACK, FREE_PACK, LAST_PACK] = [1, 2, 4];
const OWN_STICKER = 101;

beforeAll(() => TranslationHelper.start());
const service = serviceForTests("premium");
const ends: (() => void)[] = [];
afterEach(() => {
  // `splice(0)` empties the list as it hands the functions over, so none of them runs again after
  // the next test.
  for (const end of ends.splice(0)) {
    end();
  }
  Zorrin.disconnect();
});

async function openBar() {
  const [thread] = (await InboxModule.searchInbox("accordion")) ?? [];
  const threadId = Number(thread?.threadid);
  const navigation = fakeNavigation();
  const conversation = new ConversationPresenter({ navigation, threadId });
  ends.push(conversation.start());
  // Tests count the stickers before they send one, which needs the messages to be there.
  await waitForState(conversation, (state) => state.conversation !== null);
  // A function, because a refresh changes the state: each call counts the messages of that moment.
  const stickers = () =>
    conversation.state.conversation?.messages?.filter(({ options }) => options?.sticker) ?? [];
  return { navigation, conversation, bar: new SendBar(conversation, navigation), stickers };
}

test.each(["brokenJson", "drop"] as const)(
  "a sticker whose answer is lost by %p is sent once, without a word of failure",
  async (kind) => {
    const { conversation, bar, stickers } = await openBar();
    const before = stickers().length;
    // With the panel open, a sent sticker has something to close. `onSent` brings the field back
    // only if the panel is still selected.
    await bar.onPress("stickers", true);
    expect(conversation.state.barSendType).toBe("stickers");
    await service.fail(SEND, { kind });
    // A double tap sends one sticker.
    await Promise.all([bar.onSendSticker(OWN_STICKER), bar.onSendSticker(OWN_STICKER)]);
    // Neither the second tap nor the lost answer leads to another request.
    expect(await service.paramsOf(SEND)).toHaveLength(1);
    expect(conversation.state.barSendType).toBe("message");
    // The field was hidden by the panel, so it is to take the focus on its return.
    expect(bar.wantsKeyboard).toBe(true);
    await conversation.refresh();
    expect(stickers()).toHaveLength(before + 1);
  },
);

test("a sticker that arrives as the line goes down is sent once, unless the member has seen it arrive", async () => {
  const { conversation, bar, stickers } = await openBar();
  const before = stickers().length;
  // Loses the answer to the sticker and the next reading of the conversation as well. The loaded
  // messages then don't show that it arrived, and the count that SendBar passes to `shareOnce`
  // stays as it was.
  const tryInVain = async () => {
    await service.fail(SEND, { kind: "drop" });
    await service.fail("Messages.getConversation", { kind: "lost" });
    await bar.onSendSticker(OWN_STICKER);
  };
  await tryInVain();
  // With the same count, this press stands for the same sticker: one request in all, and one more
  // sticker.
  await bar.onSendSticker(OWN_STICKER);
  expect(await service.paramsOf(SEND)).toHaveLength(1);
  expect(stickers()).toHaveLength(before + 1);

  // This time the refresh shows the sticker, which makes before + 2. The count has gone up, so the
  // next press is a new one and leads to before + 3.
  await tryInVain();
  await conversation.refresh();
  await bar.onSendSticker(OWN_STICKER);
  await conversation.refresh();
  expect(stickers()).toHaveLength(before + 3);
});

test("a sticker that is refused leaves the panel open, and the next one can be sent", async () => {
  const { conversation, bar } = await openBar();
  const toasts = jest.fn();
  ends.push(EventHandler.addListener("POPUP_SHOW", toasts));
  jest.spyOn(console, "error").mockImplementation(() => {});
  await bar.onPress("stickers", true);
  // A refusal is an answer, unlike the lost ones above. It holds for one request, so the second
  // press below succeeds.
  await service.fail(SEND, { kind: "code", code: 400 });
  await bar.onSendSticker(OWN_STICKER);
  expect(conversation.state.barSendType).toBe("stickers");
  // Back to null after the failure too, or the other stickers would stay dim.
  expect(bar.state.sendingStickerId).toBeNull();
  expect(toasts).toHaveBeenCalledTimes(1);
  await bar.onSendSticker(OWN_STICKER);
  expect(conversation.state.barSendType).toBe("message");
});

test("members who have gone on to the gifts stay there when the sticker has been sent", async () => {
  const { conversation, bar, stickers } = await openBar();
  const before = stickers().length;
  await bar.onPress("stickers", true);
  const answer = await service.hold(SEND);
  const sending = bar.onSendSticker(OWN_STICKER);
  // The sticker has to be on its way before the gifts are opened, or the test would not meet the
  // case it is about.
  await answer.isKept();
  await bar.onPress("gifts", true);
  await answer.release();
  await sending;
  expect(conversation.state.barSendType).toBe("gifts");
  // `onSent` starts the refresh without waiting for it, so the end of `sending` doesn't mean that
  // the list has the sticker.
  await waitForState(conversation, () => stickers().length === before + 1);
});

test("the last icon counts when two are pressed while the keyboard closes", async () => {
  const { conversation, bar } = await openBar();
  // Only the first call of `hideKeyboard` waits for `tellGone`. The gifts are therefore selected
  // first; when the sticker press goes on, the last icon pressed is no longer its own and it
  // selects nothing.
  let tellGone = () => {};
  jest.spyOn(keyboard, "hideKeyboard").mockReturnValueOnce(
    new Promise((resolve) => {
      tellGone = resolve;
    }),
  );
  const first = bar.onPress("stickers", true);
  await bar.onPress("gifts", true);
  tellGone();
  await first;
  expect(conversation.state.barSendType).toBe("gifts");
});

test("members who may not send photos yet keep the text field", async () => {
  const { conversation, bar } = await openBar();
  // Answers the dialog at once, since `onPress` waits until it is closed.
  const dialogs = jest.fn((dialog: GenericDialogRequest | null) =>
    dialog?.callback?.(new GenericDialogResponse()),
  );
  ends.push(EventHandler.addListener("DIALOG_SHOW", dialogs));
  jest.spyOn(keyboard, "dismissKeyboard").mockReturnValueOnce();
  await bar.onPress("photos", false);
  expect(dialogs).toHaveBeenCalledTimes(1);
  expect(conversation.state.barSendType).toBe("message");
});

test("swipes lead through the packs and on to the store, and a bought pack can be used at once", async () => {
  const navigation = fakeNavigation();
  const onBought = jest.fn();
  const packs = new StickerPackChoice(navigation, null, onBought);
  ends.push(packs.start());
  const shown = () => packs.selectedPack?.stickerPackId;
  // Until the catalogue has loaded, there is no pack to show and a step would open the store.
  await catalogues().stickerPacks.load();
  expect(shown()).toBe(OWN_PACK);
  packs.step(1);
  expect(shown()).toBe(FREE_PACK);
  expect(navigation.navigate).not.toHaveBeenCalled();

  expect(packs.selectedPack?.added).toBe(false);
  // The service has to know of the pack before the event, which makes the choice load the list
  // again.
  await StickersController.addPack(FREE_PACK);
  EventHandler.nativeEmit("STICKERSTORE_PACK_BOUGHT", JSON.stringify(true));
  await waitForState(catalogues().stickerPacks, () => packs.selectedPack?.added === true);
  expect(onBought.mock.calls).toEqual([[FREE_PACK]]);

  // From pack 2 the first step leads to 1. The second finds nothing before it, so the store opens
  // and 1 stays selected.
  packs.step(-1);
  packs.step(-1);
  expect(shown()).toBe(OWN_PACK);
  packs.select(LAST_PACK);
  packs.step(1);
  expect(shown()).toBe(LAST_PACK);
  // One visit from each end of the list, both with the id 0 that stands in when no pack is given.
  const store = [Path.PATH_INBOX_STICKERS, { stickerPackId: 0 }];
  expect(navigation.navigate.mock.calls).toEqual([store, store]);

  // A choice made later reads the same catalogue, so it knows the bought pack without loading.
  const again = new StickerPackChoice(navigation, FREE_PACK, onBought);
  expect(again.selectedPack?.added).toBe(true);
});

test("a gift is marked while its page is open, and the panel closes once it was sent", async () => {
  const navigation = fakeNavigation();
  const onSendGift = jest.fn();
  const choice = new GiftChoice(navigation, 7, onSendGift);
  ends.push(choice.start());
  const opened = () => navigation.navigate.mock.calls.map(([, params]) => params);
  // Answers as the gift page that was opened last.
  const answer = (hasSent: boolean) =>
    (opened().at(-1) as { onGiftResult: (hasSent: boolean) => void }).onGiftResult(hasSent);

  choice.onPressGift(3);
  choice.onPressGift(5);
  expect(choice.state.selectedGiftId).toBe(5);
  expect(opened()).toMatchObject([3, 5].map((giftId) => ({ receiverId: 7, giftId })));
  navigation.cover();
  answer(false);
  // The phone's back key closes the gift's page without a result.
  navigation.uncover();
  expect(choice.state.selectedGiftId).toBeNull();
  expect(onSendGift).not.toHaveBeenCalled();
  answer(true);
  expect(onSendGift).toHaveBeenCalledTimes(1);

  // The second press on a marked gift takes the mark away and opens no page: the three pages are
  // those of 3, 5 and 5.
  choice.onPressGift(5);
  choice.onPressGift(5);
  expect(choice.state.selectedGiftId).toBeNull();
  expect(opened()).toHaveLength(3);
});
