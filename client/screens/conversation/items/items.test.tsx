import { fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/TranslationHelper";
import { ConversationMessage } from "../../../model/conversations";
import { Person } from "../../../model/members";
import { NotificationDispatcher } from "./NotificationDispatcher";
import { ThreadItem } from "./ThreadItem";

const OTHER_ID = 7;
const person = Object.assign(new Person(), { userid: OTHER_ID, firstName: "Ann" });

const messageOf = (fields: Partial<ConversationMessage>) =>
  Object.assign(new ConversationMessage(), {
    messageId: "1",
    threadId: OTHER_ID,
    fromId: 1,
    type: "MESSAGE",
    date: "1700000000",
    message: "Hi",
    isFirstInGroup: true,
    isLastInGroup: true,
    ...fields,
  });

beforeAll(() => TranslationHelper.start());

test.each<[string, Partial<ConversationMessage>, string[]]>([
  ["own", {}, ["Hi", "14 November 2023"]],
  ["in the middle of a run", { isLastInGroup: false }, ["Hi"]],
  ["held back", { isPending: true }, ["Hi", "Delivery pending"]],
  [
    "highlighted and held back",
    { isPending: true, isPremium: true },
    ["Hi", "Message Highlighted", "Delivery pending"],
  ],
  ["highlighted by the other", { fromId: OTHER_ID, isPremium: true }, ["Hi", "14 November 2023"]],
  ["on its way", { isSent: false, isSending: true }, ["Hi", "14 November 2023"]],
  ["not sent", { isSent: false }, ["Hi", "14 November 2023", "Try again"]],
  ["with markup", { message: "&lt;b>x</b> :-)" }, ["<b>x</b> 😊", "14 November 2023"]],
  [
    "a match",
    { type: "NOTIFICATION", notificationType: 5, fromId: OTHER_ID },
    ["You match with Ann!", "14 November 2023"],
  ],
])("a message %s", (_, fields, texts) => {
  const onSendAgain = jest.fn();
  const threadItem = messageOf(fields);
  render(<ThreadItem {...{ threadItem, person, onSendAgain }} onPressAvatar={jest.fn()} />);
  expect(screen.getAllByText(/./).map(({ props }) => [props.children].flat(9).join(""))).toEqual(
    texts,
  );
  const again = screen.queryByRole("button", { name: "Try again" });
  if (again) {
    fireEvent.press(again);
    expect(onSendAgain).toHaveBeenCalledWith(threadItem);
  }
});

test("a notice that can't be drawn leaves the others, and no private words in the log", () => {
  const error = jest.spyOn(console, "error").mockImplementation();
  const notice = { type: "NOTIFICATION", notificationType: 21 } as const;
  const broken = messageOf({
    ...notice,
    message: {} as never,
    options: { attachment: "https://example.org/private.jpg" },
  });
  render(
    <>
      <NotificationDispatcher threadItem={broken} person={person} onPressAvatar={jest.fn()} />
      <NotificationDispatcher
        threadItem={messageOf(notice)}
        person={person}
        onPressAvatar={jest.fn()}
      />
    </>,
  );
  expect(screen.getByText("Hi")).toBeTruthy();
  expect(error).toHaveBeenCalledWith(
    "Could not draw message 1 of type 21 (attachment)",
    expect.any(Error),
  );
  expect(JSON.stringify(error.mock.calls)).not.toContain("private.jpg");
  error.mockRestore();
});
