import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { ownUserSlice, settingsSlice } from "../../api/store/slices";
import { ConversationController, GiftsController, StickersController } from "../../controllers";
import { PageContext } from "../../core/PageContext";
import { TranslationHelper } from "../../core/TranslationHelper";
import { Conversation } from "../../model/conversations";
import { Settings } from "../../model/memberSettings";
import { Person, User } from "../../model/members";
import { fakeNavigation } from "../fakeNavigation";
import { ConversationScreen } from "./ConversationScreen";
import { message, OTHER } from "./messageFixture";

beforeAll(() => TranslationHelper.start());

const page = (...ids: readonly number[]) =>
  Object.assign(new Conversation(), {
    messages: ids.map((id) => message(id)),
    otherUser: Object.assign(new Person(), { userid: OTHER, firstName: "Tom" }),
  });

test("who waits for older messages in vain finds their place again, and then the messages", async () => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  jest.spyOn(ConversationController, "getConversationFromCache").mockResolvedValue(null);
  jest.spyOn(ConversationController, "hasTimeout").mockResolvedValue(false);
  jest.spyOn(StickersController, "getPacks").mockResolvedValue([]);
  jest.spyOn(GiftsController, "getGifts").mockResolvedValue([]);
  let isOnline = true;
  jest.spyOn(ConversationController, "getConversation").mockImplementation(async (_id, before) => {
    if (!isOnline) {
      throw new Error("offline");
    }
    return before ? page(3, 4) : page(5, 6);
  });
  ownUserSlice.success(new User());
  settingsSlice.success(new Settings());
  const navigation = fakeNavigation();
  render(
    <PageContext value={navigation}>
      <ConversationScreen navigation={navigation} threadId={OTHER} />
    </PageContext>,
  );
  const row = await screen.findByText("text 5");
  isOnline = false;
  await act(async () => fireEvent(row, "endReached"));
  const retry = screen.getByRole("button", { name: /^retry$/i });
  expect(screen.queryByRole("button", { name: "Send" })).toBeNull();

  isOnline = true;
  await act(async () => fireEvent.press(retry));
  await screen.findByText("text 3");
  expect(screen.getByText("text 5")).toBe(row);
  screen.getByRole("button", { name: "Send" });
});
