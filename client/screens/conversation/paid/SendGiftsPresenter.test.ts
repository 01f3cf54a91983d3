/*
 * Checks the order of the gifts and then the sending itself, against a test service and without
 * drawing a page. The flows watch three things together: the credits paid, the calls of
 * onGiftResult and the calls of goBack. They cover repeated presses, a wanted gift that doesn't
 * exist, a failed request and a member who leaves too early. Each starts with open(), which waits
 * for the gifts, since send does nothing without them.
 */
import { SettingsModule } from "../../../api/SettingsModule";
import { serviceForTests } from "../../../api/TestService";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { Gift } from "../../../model/giftsAndStickers";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { orderGifts, SendGiftsPresenter } from "./SendGiftsPresenter";

const DANIEL = 1002;
const COST = 100;
const SEND = "gifts.sendGift";

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());
const credits = async () => Number((await SettingsModule.update())?.credits);

async function open(giftId = 3) {
  const navigation = fakeNavigation();
  const onGiftResult = jest.fn();
  const form = new SendGiftsPresenter({ navigation, receiverId: DANIEL, giftId, onGiftResult });
  const end = form.start();
  await waitForState(form, ({ gifts }) => gifts !== null);
  return { navigation, onGiftResult, form, end };
}

// From right to left the wanted gift goes to the end, because the last page is the one seen first
// there. Gift 9 isn't in the list, so the order stays as it was in both directions.
test.each([
  [3, false, [3, 1, 2, 4]],
  [3, true, [1, 2, 4, 3]],
  [9, false, [1, 2, 3, 4]],
  [9, true, [1, 2, 3, 4]],
])(
  "the gift %i that the member has chosen comes first (read from right to left: %s): %j",
  (wanted, isRtl, order) => {
    const gifts = [1, 2, 3, 4].map((giftid) => ({ giftid }) as Gift);
    expect(orderGifts(gifts, wanted, isRtl).map(({ giftid }) => giftid)).toEqual(order);
  },
);

test("pays for one gift, however often the member presses, and closes", async () => {
  const { navigation, onGiftResult, form, end } = await open();
  const before = await credits();
  form.type(" For your desk ");
  await Promise.all([form.send(), form.send()]);
  // The page is still seen while it closes.
  await form.send();
  expect(before - (await credits())).toBe(COST);
  expect(await service.paramsOf(SEND)).toEqual([
    { recieverid: DANIEL, giftid: 3, message: " For your desk " },
  ]);
  // Comparing the whole list of calls also catches a second report, or a false one before it.
  expect(onGiftResult.mock.calls).toEqual([[true]]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  end();
});

test("sends the gift on show when the wanted one is gone", async () => {
  // No gift has the number 999, so nothing is moved to the front and index 0 holds gift 1.
  const { form, end } = await open(999);
  await form.send();
  expect(await service.paramsOf(SEND)).toEqual([expect.objectContaining({ giftid: 1 })]);
  end();
});

test("a gift that never arrived keeps its text, and is paid once", async () => {
  const { navigation, onGiftResult, form, end } = await open();
  const before = await credits();
  form.type("For your desk");
  // The error leaves send before it reaches onGiftResult, so the caller hears nothing of the
  // failed try and gets a single true after the second.
  await service.fail(SEND, { kind: "lost" });
  await form.send();
  expect(form.state).toMatchObject({ message: "For your desk", isLoading: false });
  expect(onGiftResult).not.toHaveBeenCalled();

  await form.send();
  expect(before - (await credits())).toBe(COST);
  expect(onGiftResult.mock.calls).toEqual([[true]]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  end();
});

test("a gift is also sent when the member has left the page, and closes no other", async () => {
  const { navigation, onGiftResult, form, end } = await open();
  const answer = await service.hold(SEND);
  form.send();
  // The request must be on its way before the page ends; otherwise this would test a gift that was
  // never sent.
  await answer.isKept();
  end();
  // Has to be set up before the answer is released, or the report could come before anyone listens
  // for it.
  const result = new Promise((resolve) => onGiftResult.mockImplementation(resolve));
  await answer.release();
  expect(await result).toBe(true);
  // In send the report comes before the wait on stillHere, and goBack after it. That order lets
  // the result through while the page that is now open stays open.
  expect(navigation.goBack).not.toHaveBeenCalled();
});
