/*
 * Checks that messages written here and the ones the server has stored end up in one row each. The
 * table runs `settle` on stored messages and written copies and compares a short picture of the
 * result, with "…" for a message on its way and "!" for one that has failed. The second test puts
 * the server's answer into a copy's row through `confirm` before it settles the talk.
 */
import { ME, message, mine, OTHER } from "./messageFixture";
import { confirm, hasFailed, newMessage, settle, type WrittenMessage } from "./writtenMessages";

const WRITTEN_AT = 1_800_000_000_000;

/** "failed" means that nobody knows whether the server has it. */
type Progress = "waiting" | "awaited" | "failed" | "refused";

/**
 * `at` shifts the id and with it `messageFakeId`, by which rows are told apart, so twins with the
 * same text stay two messages. With `after` at 3, a stored message has to have number 4 or higher
 * to pass for the copy; number 3 is too old.
 */
const written = (text: string, progress: Progress, after = 3, at = 0): WrittenMessage => ({
  message: Object.assign(newMessage(OTHER, text, WRITTEN_AT + at), {
    isSending: progress === "waiting" || progress === "awaited",
  }),
  source: null,
  after: progress === "waiting" || progress === "refused" ? null : after,
  others: [],
  isAwaited: progress === "awaited",
});

const own = (id: number, text: string) => mine(id, { message: text });

test.each<[string, ReturnType<typeof own>[], WrittenMessage[], string[]]>([
  ["what is on its way stands at the end", [own(4, "a")], [written("b", "waiting")], ["a", "b…"]],
  ["what has failed stays", [own(4, "a")], [written("b", "failed")], ["a", "b!"]],
  ["only the answer got lost", [own(4, "b"), own(5, "c")], [written("b", "failed")], ["b", "c"]],
  ["the message comes back before the answer", [own(4, "b")], [written("b", "awaited")], ["b…"]],
  ["the same words were sent before", [own(3, "b")], [written("b", "failed")], ["b", "b!"]],
  [
    "the same words are the other member's",
    [message(4, { message: "b" })],
    [written("b", "failed")],
    ["b", "b!"],
  ],
  [
    "a sticker has the same words",
    [mine(4, { message: "b", notificationType: 58 })],
    [written("b", "failed")],
    ["b", "b!"],
  ],
  [
    "the server writes characters its own way",
    [own(4, "I&apos;m here")],
    [written(" I'm here", "failed")],
    ["I&apos;m here"],
  ],
  [
    "it was refused, and is written elsewhere",
    [own(4, "b")],
    [written("b", "refused")],
    ["b", "b!"],
  ],
  [
    "one of two with the same words has arrived",
    [own(4, "b")],
    [written("b", "failed", 3, 1), written("b", "failed", 3, 2)],
    ["b", "b!"],
  ],
  [
    "one has failed, and its twin comes back before the answer",
    [own(4, "b")],
    [written("b", "failed", 3, 1), written("b", "awaited", 3, 2)],
    ["b!", "b…"],
  ],
])("each message stands there once when %s", (_when, stored, copies, shown) => {
  const settled = settle({ stored, written: copies });
  const look = settled.shown.map((each) => {
    const state = each.isSending ? "…" : hasFailed(each) ? "!" : "";
    return `${each.message}${state}`;
  });
  expect(look).toEqual(shown);
  // Doing it again changes nothing.
  expect(settle(settled).shown).toEqual(settled.shown);
});

test("the server's copy of a message takes over its row, even if it arrives before the answer", () => {
  const copy = written("b", "awaited");
  const answer = own(4, "b");
  // Without the answer in the list, `confirm` has to add it; with it, number 4 must not stand
  // there twice. Both end in two rows.
  for (const stored of [[own(3, "a")], [own(3, "a"), answer]]) {
    const { shown } = settle(confirm({ stored, written: [copy] }, copy.message, answer));
    expect(shown).toHaveLength(2);
    expect(shown[1]).toMatchObject({
      messageId: "4",
      messageFakeId: copy.message.messageFakeId,
      fromId: ME,
      date: "4",
      isSent: true,
      isSending: false,
    });
  }
});
