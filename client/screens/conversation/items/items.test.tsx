import { fireEvent, render, screen } from "@testing-library/react-native";
import type { ReactTestInstance } from "react-test-renderer";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { ConversationMessage } from "../../../model/conversations";
import { Gift, StickerPack } from "../../../model/giftsAndStickers";
import { Person, User } from "../../../model/members";
import * as clipboard from "../../../platform/clipboard";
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

const DELETED = "This photo has been deleted.";
const HIGHLIGHTED = "Message Highlighted";

const textOf = ({ props }: ReactTestInstance) => [props.children].flat(9).join("");

const given = {
  person,
  writer: "Ann",
  user: null,
  stickerPacks: [],
  gifts: [],
  onPressAvatar: jest.fn(),
  onPressSticker: jest.fn(),
  onPressMedia: jest.fn(),
};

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
])("a message shows its text, its date and its marks: %s", (_, fields, texts) => {
  const onSendAgain = jest.fn();
  const threadItem = messageOf(fields);
  render(<ThreadItem {...given} {...{ threadItem, onSendAgain }} />);
  expect(screen.getAllByText(/./).map(textOf)).toEqual(texts);
  const again = screen.queryByRole("button", { name: "Try again" });
  if (again) {
    fireEvent.press(again);
    expect(onSendAgain).toHaveBeenCalledWith(threadItem);
  }
});

test.each<Partial<ConversationMessage>>([
  {},
  { type: "TICKET" },
  { type: "NOTIFICATION", notificationType: 5 },
])("a screen reader tells who wrote a message (%j)", (kind) => {
  const user = Object.assign(new User(), { firstName: "Tom" });
  for (const [fromId, name] of [
    [OTHER_ID, "Ann"],
    [1, "Tom"],
  ] as const) {
    const threadItem = messageOf({ ...kind, fromId });
    render(<ThreadItem {...given} {...{ user, threadItem }} onSendAgain={jest.fn()} />);
    expect(screen.toJSON()).toMatchObject({ props: { role: "group", "aria-label": name } });
  }
});

test("a screen reader tells whether a message was sent and read", () => {
  const told = [{ isSent: false }, { isSent: true }, { isSent: true, isRead: true }].map(
    (marks) => {
      render(<ThreadItem {...given} threadItem={messageOf(marks)} onSendAgain={jest.fn()} />);
      return screen.queryByRole("image")?.props.accessibilityLabel;
    },
  );
  expect(told).toEqual([undefined, "Message sent", "Viewed"]);
});

const DATE = "14 November 2023";
const gift = Object.assign(new Gift(), { giftid: 1, imageURL: "https://example.org/gift.png" });
const question = { question: "Sea?", answer1: "Yes", answer2: "No", answer: 1, myAnswer: 2 };
const photo = { thumbUrl: "https://example.org/a.png", reachedPlayLimit: false };

/** Each notice twice: sent by the other member, and by the member themselves. */
test.each<[type: number, options: object | null, theirs: string[], own: string[]]>([
  [2, { message: "No" }, ["Hi", DATE], ["Hi", DATE]],
  [4, { isDeleted: true, message: "&lt;3" }, [DELETED, "❤️", DATE], [DELETED, "❤️", DATE]],
  [17, { gift: { id: "1" }, message: "" }, ["Hi", DATE], ["Hi", DATE]],
  // The text stays, whatever has become of the gift, the question or the photo.
  [17, { gift: { id: "2" }, message: "For you" }, ["For you", DATE], ["For you", DATE]],
  [39, { isDeleted: true }, [DELETED, "Hi", DATE], [DELETED, "Hi", DATE]],
  [51, { message: ":)" }, ["😊", DATE], ["😊", DATE]],
  [55, { question, message: "So!" }, ["So!", DATE], ["So!", DATE]],
  [
    55,
    { question: { ...question, accepted: [2] }, message: "So!" },
    ["Sea?", "Yes", "No", "So!", DATE],
    ["Sea?", "Yes", "No", "So!", DATE],
  ],
  [58, null, [], []],
  [60, { attachment: photo }, [DATE], []],
  [60, { attachment: { ...photo, message: "Look" } }, [DATE, "Look", DATE], ["Look", DATE]],
  [60, { attachment: { ...photo, expiring: true, reachedPlayLimit: true } }, ["Viewed"], []],
  [60, null, ["Hi", DATE], ["Hi", DATE]],
  [65, { isDeleted: true }, ["Hi", DATE, HIGHLIGHTED], ["Hi", DATE, HIGHLIGHTED]],
])(
  "a notice of the type %s with %j shows the right texts",
  (notificationType, options, theirs, own) => {
    jest.spyOn(console, "error").mockImplementation();
    const notice = { type: "NOTIFICATION", notificationType, options: options as never } as const;
    const packs = [Object.assign(new StickerPack(), { stickerPackId: 1, stickers: [] })];
    for (const [fromId, texts] of [
      [OTHER_ID, theirs],
      [1, own],
    ] as const) {
      const threadItem = messageOf({ ...notice, fromId });
      render(
        <NotificationDispatcher
          {...{ ...given, threadItem }}
          gifts={[gift]}
          stickerPacks={packs}
        />,
      );
      expect(screen.queryAllByText(/./).map(textOf)).toEqual(texts);
    }
    jest.restoreAllMocks();
  },
);

test("a long press copies what the member reads", () => {
  const copy = jest.spyOn(clipboard, "copyText").mockResolvedValue();
  const cases: [type: number, options: object, shown: string][] = [
    [0, {}, "I'm here"],
    [2, { message: "No" }, "I'm here"],
    [4, { message: "What a view" }, "What a view"],
    [17, { gift: { id: "1" }, message: "For you" }, "For you"],
  ];
  for (const [notificationType, options, shown] of cases) {
    const threadItem = messageOf({ message: "I&apos;m here", notificationType, options } as never);
    render(<ThreadItem {...given} threadItem={threadItem} onSendAgain={jest.fn()} />);
    fireEvent(screen.getByText(shown), "longPress");
    expect(copy).toHaveBeenLastCalledWith(shown);
  }
  copy.mockRestore();
});

test("a photo to be seen once can't be opened by its sender, nor after it was seen", () => {
  const cases = [
    [{ expiring: true }, OTHER_ID, 1],
    [{ expiring: true }, 1, 0],
    [{ expiring: true, reachedPlayLimit: true }, OTHER_ID, 0],
    [{}, 1, 1],
  ] as const;
  for (const [fields, fromId, buttons] of cases) {
    const options = { attachment: { ...photo, ...fields } };
    const threadItem = messageOf({ notificationType: 60, fromId, isFirstInGroup: false, options });
    render(<NotificationDispatcher {...{ ...given, threadItem }} />);
    expect(screen.queryAllByRole("button")).toHaveLength(buttons);
  }
});

test("a notice that can't be drawn leaves the others in place, and no private words in the log", () => {
  const error = jest.spyOn(console, "error").mockImplementation();
  const notice = { type: "NOTIFICATION", notificationType: 21 } as const;
  const broken = messageOf({
    ...notice,
    message: {} as never,
    options: { attachment: "https://example.org/private.jpg" },
  });
  render(
    <>
      <NotificationDispatcher {...given} threadItem={broken} />
      <NotificationDispatcher {...given} threadItem={messageOf(notice)} />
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
