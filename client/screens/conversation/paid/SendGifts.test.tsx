/*
 * Draws the whole gift page and uses it as a member would: turns a page, types, and sends both by
 * the keyboard and by the button. It runs once for each reading direction, because the order of
 * the pages depends on it.
 */
import "../../reachService";
import { fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { serviceForTests } from "../../../api/TestService";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Utils } from "../../../core/Utils";
import { fakeNavigation } from "../../fakeNavigation";
import { SendGifts } from "./SendGifts";

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());

// Gift 3 is on show first. From left to right the pages run 3, 1, 2, 4 and so on, so its neighbour
// is gift 1. From right to left gift 3 is the last page, after 12, so its neighbour is gift 12.
test.each([
  ["left to right", false, "1 of 12", 1],
  ["right to left", true, "12 of 12", 12],
])(
  "the gift that is shown is sent once, even by the keyboard's own key (%s)",
  async (_, isRtl, next, giftid) => {
    jest.spyOn(Utils, "isRtl").mockReturnValue(isRtl);
    const navigation = fakeNavigation();
    render(<SendGifts navigation={navigation} receiverId={1002} giftId={3} />);
    // The gift keeps the number that it had in the panel where the member chose it.
    await screen.findByLabelText("3 of 12");
    fireEvent.press(screen.getByRole("button", { name: next }));
    expect(screen.getByText("(Costs 100 Credits)")).toBeOnTheScreen();
    const field = screen.getByLabelText("Your message (optional)");
    fireEvent.changeText(field, "a".repeat(150));
    expect(screen.getByText("140 / 140")).toBeOnTheScreen();
    // This key and the button below both call the same send; the second call has to find isLoading
    // true, or the gift would be paid twice.
    fireEvent(field, "submitEditing");
    fireEvent.press(screen.getByRole("button", { name: "SEND GIFT" }));
    await waitFor(() => expect(navigation.goBack).toHaveBeenCalledTimes(1));
    expect(await service.paramsOf("gifts.sendGift")).toEqual([
      { recieverid: 1002, giftid, message: "a".repeat(140) },
    ]);
  },
);
