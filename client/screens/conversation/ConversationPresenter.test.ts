import { InboxModule } from "../../api/InboxModule";
import { serviceForTests } from "../../api/TestService";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { ConversationPresenter } from "./ConversationPresenter";

serviceForTests("premium");

async function threadWith(words: string): Promise<number> {
  const [thread] = (await InboxModule.searchInbox(words)) ?? [];
  return Number(thread?.threadid);
}

function open(threadId: number) {
  const navigation = fakeNavigation();
  const handleResponse = jest.fn();
  const presenter = new ConversationPresenter({ navigation, threadId, handleResponse });
  return {
    navigation,
    handleResponse,
    presenter,
    end: presenter.start(),
    texts: () => presenter.state.conversation?.messages?.map(({ message }) => message) ?? [],
  };
}

test("a message stands there at once, and once", async () => {
  const threadId = await threadWith("accordion");
  const { presenter, texts, handleResponse, end } = open(threadId);
  await waitForState(presenter, ({ conversation, user, settings, timeout }) =>
    [conversation, user, settings, timeout].every((part) => part !== null),
  );
  const sending = presenter.sendMessage("Hello there");
  expect(texts().at(-1)).toBe("Hello there");
  expect(presenter.state.conversation?.messages?.at(-1)).toMatchObject({
    isSent: false,
    isSending: true,
  });
  await sending;
  expect(presenter.state.conversation?.messages?.at(-1)).toMatchObject({ isSent: true });
  expect(handleResponse).toHaveBeenCalledWith(expect.objectContaining({ action: "SENT_MESSAGE" }));
  await presenter.refresh();
  expect(texts().filter((text) => text === "Hello there")).toHaveLength(1);
  end();
});
