/*
 * Checks what happens between pressing a search result and the answer to whether a conversation
 * may open. `find` brings a presenter to a state with at least two results, and `holdRule` keeps
 * the answer back until the test gives it. Each test can so press or close in between, then await
 * the promises of `open` before it looks at the navigation.
 */
import { serviceForTests } from "../../../api/TestService";
import { InboxController } from "../../../controllers";
import { Path } from "../../../core/Path";
import type { InboxThread } from "../../../model/inboxes";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { InboxSearchPresenter } from "./InboxSearchPresenter";

jest.mock("../../../platform/keyboard", () => ({ dismissKeyboard: () => {} }));

serviceForTests();

/** Finds everybody who has written something with an "e". */
async function find() {
  const navigation = fakeNavigation();
  const onClose = jest.fn();
  const search = new InboxSearchPresenter(navigation, onClose);
  search.start();
  search.type("e");
  await waitForState(search, ({ results }) => results.length > 1);
  const [first, second] = search.state.results as [InboxThread, InboxThread];
  return { navigation, onClose, search, first, second };
}

/**
 * Call it before `open`, which asks at once. A promise runs its function immediately, so the real
 * resolver has replaced the empty `answer` by the time this returns.
 */
function holdRule() {
  let answer: (mayOpen: boolean) => void = () => {};
  const ask = jest.spyOn(InboxController, "canOpenConversation").mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  return { ask, answer: (mayOpen: boolean) => answer(mayOpen) };
}

// All three presses come before the answer. Each stores its id, and the presenter reads the id
// after the answer, so the second thread wins although the question was asked for the first press.
test("the search opens the result that was pressed last, once, and closes", async () => {
  const { navigation, onClose, search, first, second } = await find();
  const { ask, answer } = holdRule();
  const opening = [first, second, second].map(search.open);
  answer(true);
  await Promise.all(opening);
  expect(ask).toHaveBeenCalledTimes(1);
  expect(navigation.navigate.mock.calls).toEqual([
    [Path.PATH_CONVERSATION, { threadId: second.threadid }],
  ]);
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(search.state).toMatchObject({ text: "", results: [] });
});

// A refusal returns before `close`, which is what would clear the results.
test("the search keeps its results when a conversation may not open", async () => {
  const { navigation, onClose, search, first } = await find();
  const { answer } = holdRule();
  const opening = search.open(first);
  answer(false);
  await opening;
  expect(navigation.navigate).not.toHaveBeenCalled();
  expect(onClose).not.toHaveBeenCalled();
  expect(search.state.results).toContain(first);
});

// `close` sets the pressed id to null, so even a yes that arrives later finds nothing to open.
test("no conversation opens after the member has closed the search", async () => {
  const { navigation, search, first } = await find();
  const { answer } = holdRule();
  const opening = search.open(first);
  search.close();
  answer(true);
  await opening;
  expect(navigation.navigate).not.toHaveBeenCalled();
});
