/*
 * Tests that the gift and sticker panels recover from a failed load, and that a sticker pressed in
 * the thread brings up its pack. The controllers' loading methods are replaced by spies, so no
 * server takes part. The first test takes its panel from a table whose entries queue one failure
 * and then one success. The second drives the sticker panel through the state of a real
 * ConversationPresenter.
 */
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { GiftsController, StickersController } from "../../../controllers";
import { PageContext } from "../../../core/PageContext";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { useStateOf } from "../../../core/usePresenter";
import { fakeNavigation } from "../../fakeNavigation";
import { ConversationPresenter } from "../ConversationPresenter";
import { SelectorGifts } from "./SelectorGifts";
import { SelectorStickers } from "./SelectorStickers";

/**
 * The number in a sticker's button name isn't its id: the only sticker of pack 2 has the id 2, yet
 * is found as "Cats 1".
 */
const packOf = (stickerPackId: number, name: string) => {
  const stickers = [{ stickerId: stickerPackId, image: null }];
  return { stickerPackId, name, added: true, thumbImage: null, stickers };
};

const PANELS = {
  // A function, so that the spies are set when the test runs and not when the table is built. They
  // answer in order: the first load fails, and the one after the retry gives a single item.
  gifts: () => {
    const gift = { giftid: 1, imageURL: null };
    jest
      .spyOn(GiftsController, "getGifts")
      .mockRejectedValueOnce(new Error("offline"))
      .mockResolvedValueOnce([gift] as never);
    return { panel: <SelectorGifts receiverId={7} onSendGift={jest.fn()} />, first: "SEND GIFT 1" };
  },
  stickers: () => {
    jest
      .spyOn(StickersController, "getPacks")
      .mockRejectedValueOnce(new Error("offline"))
      .mockResolvedValueOnce([packOf(1, "Hello")] as never);
    const panel = (
      <SelectorStickers
        wantedPack={null}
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
  "a member who opens the %s without a connection can try again",
  async (name) => {
    jest.spyOn(console, "error").mockImplementation(() => {});
    const { panel, first } = PANELS[name]();
    render(<PageContext value={fakeNavigation()}>{panel}</PageContext>);
    const retry = await screen.findByRole("button", { name: /^retry$/i });
    // The async act also waits for the promises that the press sets going.
    await act(async () => fireEvent.press(retry));
    await screen.findByRole("button", { name: first });
  },
);

/**
 * A component of its own because useStateOf is a hook. It hands the panel the pack that the
 * presenter's state asks for.
 */
function Stickers({ conversation }: { readonly conversation: ConversationPresenter }) {
  return (
    <SelectorStickers
      wantedPack={useStateOf(conversation).wantedStickerPack}
      sendingStickerId={null}
      onStickerPress={jest.fn()}
      onBoughtPack={jest.fn()}
    />
  );
}

test("a sticker in the thread opens its pack, even after the member has looked at another one", async () => {
  const packs = [packOf(1, "Hello"), packOf(2, "Cats")];
  jest.spyOn(StickersController, "getPacks").mockResolvedValue(packs as never);
  const navigation = fakeNavigation();
  const conversation = new ConversationPresenter({ navigation, threadId: 7 });
  // Both presses ask for pack 2, so the second has to work although the number of the wanted pack
  // is the same as before.
  const pressSticker = () => act(() => conversation.openStickerPack(2));
  render(
    <PageContext value={navigation}>
      <Stickers conversation={conversation} />
    </PageContext>,
  );
  await pressSticker();
  await screen.findByRole("button", { name: "Cats 1" });
  // Packs that have only just appeared take no press yet.
  await waitFor(() => {
    fireEvent.press(screen.getByRole("tab", { name: "Hello" }));
    // Throws until the pack is shown, which makes waitFor press the tab again.
    screen.getByRole("button", { name: "Hello 1" });
  });
  await pressSticker();
  await screen.findByRole("button", { name: "Cats 1" });
});
