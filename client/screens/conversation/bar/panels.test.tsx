import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { GiftsController, StickersController } from "../../../controllers";
import { PageContext } from "../../../core/PageContext";
import { TranslationHelper } from "../../../core/TranslationHelper";
import { fakeNavigation } from "../../fakeNavigation";
import { SelectorGifts } from "./SelectorGifts";
import { SelectorStickers } from "./SelectorStickers";

const PANELS = {
  gifts: () => {
    const gift = { giftid: 1, imageURL: null };
    jest
      .spyOn(GiftsController, "getGifts")
      .mockRejectedValueOnce(new Error("offline"))
      .mockResolvedValueOnce([gift] as never);
    return { panel: <SelectorGifts receiverId={7} onSendGift={jest.fn()} />, first: "Gift 1" };
  },
  stickers: () => {
    const stickers = [{ stickerId: 1, image: null }];
    const pack = { stickerPackId: 1, name: "Hello", added: true, thumbImage: null, stickers };
    jest
      .spyOn(StickersController, "getPacks")
      .mockRejectedValueOnce(new Error("offline"))
      .mockResolvedValueOnce([pack] as never);
    const panel = (
      <SelectorStickers
        selectedPackId={null}
        sendingStickerId={null}
        onStickerPress={jest.fn()}
        onBoughtPack={jest.fn()}
      />
    );
    return { panel, first: "Hello 1" };
  },
};

beforeAll(() => TranslationHelper.start());

test.each(["gifts", "stickers"] as const)(
  "who opens the %s without a line can try again",
  async (name) => {
    jest.spyOn(console, "error").mockImplementation(() => {});
    const { panel, first } = PANELS[name]();
    render(<PageContext value={fakeNavigation()}>{panel}</PageContext>);
    const retry = await screen.findByRole("button", { name: /^retry$/i });
    await act(async () => fireEvent.press(retry));
    await screen.findByRole("button", { name: first });
  },
);
