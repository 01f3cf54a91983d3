/*
 * Checks what outlives the app by running it several times within one test. The first run leaves a
 * draft, a message that arrived without an answer and one that didn't arrive. The second must show
 * the draft and only the latter as failed, and another member must find neither.
 */
import { serviceForTests } from "../../api/TestService";

const service = serviceForTests(null);

/** A run of the app of its own, in which the member is signed in. */
function startApp() {
  const api = service.restartApp();
  // Required after the restart instead of imported above, so that each run works with its own
  // modules.
  const {
    ConversationPresenter,
  }: typeof import("./ConversationPresenter") = require("./ConversationPresenter");
  const { hasFailed }: typeof import("./writtenMessages") = require("./writtenMessages");
  const { fakeNavigation }: typeof import("../fakeNavigation") = require("../fakeNavigation");
  const { waitForState }: typeof import("../waitForState") = require("../waitForState");
  const open = async (threadId: number) => {
    const presenter = new ConversationPresenter({ navigation: fakeNavigation(), threadId });
    const end = presenter.start();
    await waitForState(presenter, ({ conversation }) => conversation !== null);
    const failed = () => presenter.state.conversation?.messages?.filter(hasFailed) ?? [];
    return { presenter, end, failed };
  };
  return { api, open };
}

/**
 * Leaves time for writing to storage before a run is given up.
 */
const stored = () => new Promise((resolve) => setTimeout(resolve, 400));
const HELPDESK = 1;

test("what was half written or not sent when the system ended the app is there again, for its writer only", async () => {
  const first = startApp();
  await first.api.signIn("member");
  const before = await first.open(HELPDESK);
  await service.fail("Messages.send", { kind: "drop" });
  // Reading the conversation fails as well, so the app can't find out in this run that the message
  // is there.
  await service.fail("Messages.getConversation", { kind: "lost" });
  await before.presenter.sendMessage("This has arrived");
  await service.fail("Messages.send", { kind: "lost" }, 2);
  await before.presenter.sendMessage("This has not");
  before.presenter.keepDraft("And this is half wri");
  await stored();
  before.end();

  const second = startApp();
  const after = await second.open(HELPDESK);
  expect(after.presenter.draft.message).toBe("And this is half wri");
  // The first message is missing here because it turned out to have arrived.
  expect(after.failed().map(({ message }) => message)).toEqual(["This has not"]);
  await stored();
  after.end();

  await second.api.signIn("friend");
  const next = await second.open(HELPDESK);
  expect([next.presenter.draft.message, next.failed()]).toEqual(["", []]);
  await stored();
  next.end();
});
