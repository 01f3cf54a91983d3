/*
 * Renders the conversation page with its controllers mocked and follows what the member sees
 * through failures, refusals and a shared draft. The set-up before each test supplies what the
 * page waits for besides the messages: a member, settings and the answer about a time-out. Each
 * test then decides how `getConversation` answers, and has to do so before it renders, because the
 * page starts to read as soon as it opens. `pageIn` puts the same navigation into the context and
 * the props, so a test can cover the page or check where it leads.
 */
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import type { ReactTestInstance } from "react-test-renderer";
import { ConversationDraft } from "../../api/cache/ConversationDraft";
import { setWriter } from "../../api/cache/UnsentTexts";
import { Session } from "../../api/Session";
import { ownUserSlice, settingsSlice } from "../../api/store/slices";
import { ConversationController, GiftsController, StickersController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { PageContext } from "../../core/PageContext";
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Conversation } from "../../model/conversations";
import { Settings } from "../../model/memberSettings";
import { Person, User } from "../../model/members";
import { NativeError } from "../../model/NativeError";
import { NoticeType } from "../../model/NoticeType";
import { fakeNavigation } from "../fakeNavigation";
import { ConversationScreen } from "./ConversationScreen";
import { ME, message, OTHER } from "./messageFixture";

beforeAll(() => TranslationHelper.start());
beforeAll(() => setWriter(ME));

/**
 * The ids have to ascend, as a conversation holds its messages oldest first: `page(3, 4)` is what
 * comes before `page(5, 6)`. Without ids the list of messages is empty.
 */
const page = (...ids: readonly number[]) =>
  Object.assign(new Conversation(), {
    messages: ids.map((id) => message(id)),
    otherUser: Object.assign(new Person(), { userid: OTHER, firstName: "Tom" }),
  });

beforeEach(() => {
  // A new session forgets the conversation of the test before.
  Session.current = new Session();
  jest.spyOn(ConversationController, "getConversationFromCache").mockResolvedValue(null);
  // The page shows its spinner while the time-out is null. This answer turns it into false, which
  // lets the messages appear.
  jest.spyOn(ConversationController, "hasTimeout").mockResolvedValue(false);
  jest.spyOn(StickersController, "getPacks").mockResolvedValue([]);
  jest.spyOn(GiftsController, "getGifts").mockResolvedValue([]);
  ownUserSlice.success(new User());
  settingsSlice.success(new Settings());
});

const pageIn = (navigation: Navigation) => (
  <PageContext value={navigation}>
    <ConversationScreen navigation={navigation} threadId={OTHER} />
  </PageContext>
);

test("members find their place again after older messages have failed to load", async () => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  let isOnline = true;
  // `before` is set only when older messages are asked for. The first read gives 5 and 6, and the
  // next one upwards gives 3 and 4.
  jest.spyOn(ConversationController, "getConversation").mockImplementation(async (_id, before) => {
    if (!isOnline) {
      throw new Error("offline");
    }
    return before ? page(3, 4) : page(5, 6);
  });
  render(pageIn(fakeNavigation()));
  const row = await screen.findByText("text 5");
  isOnline = false;
  // The event climbs from the row to the closest ancestor that handles it, so the test needn't
  // find the list itself.
  await act(async () => fireEvent(row, "endReached"));
  const retry = screen.getByRole("button", { name: /^retry$/i });
  // The bar is still mounted below the failure, but a query by role passes over what is hidden
  // from accessibility.
  expect(screen.queryByRole("button", { name: "Send" })).toBeNull();

  isOnline = true;
  // Retry reads the newest messages and, as the older ones were lacking, asks for those again too.
  // That is how message 3 arrives without another scroll.
  await act(async () => fireEvent.press(retry));
  await screen.findByText("text 3");
  // Compares the instance, not the text. A list that had been mounted anew would show "text 5" as
  // well, but would have lost the member's place.
  expect(screen.getByText("text 5")).toBe(row);
  screen.getByRole("button", { name: "Send" });
});

test("two open pages of a conversation share the text half written", async () => {
  jest.spyOn(ConversationController, "getConversation").mockImplementation(async () => page(5));
  const tellTyping = jest.spyOn(ConversationController, "setTypingState").mockResolvedValue(null);
  const below = fakeNavigation();
  render(
    <>
      {pageIn(below)}
      {pageIn(fakeNavigation())}
    </>,
  );
  const fields = await screen.findAllByPlaceholderText("Type message");
  // The fields come in the order of rendering: the first belongs to the page that gets covered,
  // the second to the one that stays in front.
  const [field, above] = fields as [ReactTestInstance, ReactTestInstance];
  await act(async () => fireEvent.changeText(field, "Half"));
  await act(async () => below.cover());
  // A member who has gone on to another page, such as a profile, doesn't type.
  expect(tellTyping.mock.calls.map(([, isTyping]) => isTyping)).toEqual([true, false]);

  // The page below is covered while this text changes, so it must have the new words when it is
  // uncovered, not the "Half" it was left with.
  await act(async () => fireEvent.changeText(above, "Half a sentence"));
  await act(async () => below.uncover());
  expect(field.props.value).toBe("Half a sentence");
  expect(new ConversationDraft(OTHER).value.message).toBe("Half a sentence");
});

test.each([false, true])(
  "a name and a face lead to the profile, unless they are the help desk's (%s)",
  async (isHelpdesk) => {
    // Replaces the person that `page` makes, so that both runs differ in `isHelpdesk` alone.
    const otherUser = Object.assign(new Person(), { userid: OTHER, firstName: "Tom", isHelpdesk });
    jest
      .spyOn(ConversationController, "getConversation")
      .mockImplementation(async () => Object.assign(page(5), { otherUser }));
    render(pageIn(fakeNavigation()));
    await screen.findByText("text 5");
    // The name in the header, and the face beside the message.
    expect(screen.queryAllByRole("button", { name: "Tom" })).toHaveLength(isHelpdesk ? 0 : 2);
  },
);

test("a conversation whose other member has left leads back to the inbox", async () => {
  // The code of the refusal matters here: it makes the presenter set `conversationNotFound`,
  // whereas an unknown error would show the failure with its retry button.
  const refusal = new NativeError("ERROR_CONVERSATION_NOTFOUND", "Has left");
  jest.spyOn(ConversationController, "getConversation").mockRejectedValue(refusal);
  const navigation = fakeNavigation();
  render(pageIn(navigation));
  fireEvent.press(await screen.findByRole("button", { name: "Back to inbox" }));
  expect(navigation.navigate).toHaveBeenCalledWith(Path.PATH_INBOX);
});

test("a sticker that couldn't be loaded comes by itself later", async () => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  const options = { sticker: { id: "1", packId: "1" } };
  const sticker = message(5, { notificationType: NoticeType.STICKER, options } as never);
  jest
    .spyOn(ConversationController, "getConversation")
    .mockImplementation(async () => Object.assign(page(), { messages: [sticker] }));
  const pack = { stickerPackId: 1, name: "Cats", stickers: [{ stickerId: 1, image: null }] };
  const failure = new Error("offline");
  // The first two requests fail and every later one succeeds, so a single repetition isn't enough
  // to pass.
  jest
    .spyOn(StickersController, "getPacks")
    .mockRejectedValueOnce(failure)
    .mockRejectedValueOnce(failure)
    .mockResolvedValue([pack] as never);
  // The clock has to be replaced before rendering. Timers that the page had already set on the
  // real one wouldn't move with the fake time.
  jest.useFakeTimers();
  render(pageIn(fakeNavigation()));
  await act(async () => jest.advanceTimersByTimeAsync(30_000));
  // The name "Cats" comes from the pack alone, so this button can't exist until a request has
  // succeeded.
  screen.getByRole("button", { name: "Cats" });
  jest.useRealTimers();
});

test("a message that the server finds too long is back in the field", async () => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  jest.spyOn(ConversationController, "getConversation").mockImplementation(async () => page(5));
  jest.spyOn(ConversationController, "setTypingState").mockResolvedValue(null);
  const refusal = new NativeError("ERROR_BAD_REQUEST", "Too long");
  jest.spyOn(ConversationController, "send").mockRejectedValue(refusal);
  render(pageIn(fakeNavigation()));
  const field = await screen.findByPlaceholderText("Type message");
  await act(async () => fireEvent.changeText(field, "A novel"));
  // Nothing is awaited between the press and the next check, so that check sees the field before
  // the refusal arrives.
  fireEvent.press(screen.getByRole("button", { name: "Send" }));
  expect(field.props.value).toBe("");
  await waitFor(() => expect(field.props.value).toBe("A novel"));
  // The query looks at text elements and not at the value of a field, so it finds the words only
  // if a row for the refused message is left in the thread.
  expect(screen.queryByText("A novel")).toBeNull();
});
