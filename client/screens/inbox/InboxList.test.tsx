/*
 * Measures what a new message costs in a very long list, by counting how often the content of a
 * row is drawn. A real presenter and a real list work together here, while the controller's
 * answers are made up, and the message is handed straight to the listener that the presenter has
 * registered.
 */
import { act, render } from "@testing-library/react-native";
import { InboxController, Zorrin } from "../../controllers";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { ZorrinNewMessage } from "../../model/conversations";
import { Inbox, InboxThread } from "../../model/inboxes";
import { fakeNavigation } from "../fakeNavigation";
import { InboxList } from "./InboxList";
import { InboxPresenter } from "./InboxPresenter";
import { InboxThreadContent } from "./rows/InboxThreadContent";

jest.mock("./header/InboxListHeader", () => ({ InboxListHeader: () => null }));
// Draws nothing, but its calls tell which rows were drawn.
jest.mock("./rows/InboxThreadContent", () => ({ InboxThreadContent: jest.fn(() => null) }));

const THREADS = 10_000;

beforeAll(() => TranslationHelper.start());
// The list draws rows out of sight by a timer, which would warn between two steps of the test.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Ids rise from 1 to 10,000 while dates fall from 10,000 to 1, so the latest comes first.
 */
const threads = Array.from({ length: THREADS }, (_, place) =>
  Object.assign(new InboxThread(), { threadid: place + 1, date: String(THREADS - place) }),
);

test("with 10,000 conversations read in, a new message costs one row", async () => {
  const inbox = Object.assign(new Inbox(), { threads, hasMoreConversations: false });
  jest.spyOn(InboxController, "getInbox").mockResolvedValue(inbox);
  jest.spyOn(InboxController, "getInboxFromCache").mockResolvedValue(null);
  jest.spyOn(InboxController, "storeInbox").mockResolvedValue(true);
  const listen = jest.spyOn(Zorrin, "addListenerUpdateInbox");
  const navigation = fakeNavigation();
  // In front, the page would load the list once more by itself.
  navigation.isFocused.mockReturnValue(false);
  const page = new InboxPresenter(navigation);
  const end = page.start();
  await page.list.load();
  render(<InboxList list={page.list} promotion={page.promotion} filterType="ALL" />);

  const drawn = jest.mocked(InboxThreadContent);
  // Makes sure that rows do reach the mock, or the counts below would mean little.
  expect(drawn.mock.calls.length).toBeGreaterThan(5);
  // One row near the top and one far out of sight. Their messages are dated 10,005 and 19,000,
  // each later than all before it, so each has to go to the top.
  for (const threadId of [5, 9_000]) {
    drawn.mockClear();
    const message = { threadId, fromId: threadId, date: String(THREADS + threadId), message: "Hi" };
    await act(async () => {
      await listen.mock.lastCall?.[0](Object.assign(new ZorrinNewMessage(), message));
    });
    expect(page.list.state.rows[0]).toMatchObject({ threadid: threadId, message: "Hi" });
    expect(drawn.mock.calls.map(([{ thread }]) => thread.threadid)).toEqual([threadId]);
  }
  end();
});
