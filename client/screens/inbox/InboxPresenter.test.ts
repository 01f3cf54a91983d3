/*
 * Checks what a press on the message bomb leads to, and which members find the folder for filtered
 * messages among the filters. The bomb cases replace the request, the dialogs and the navigation
 * with fakes. Both dialogs and the page write into one list, so one comparison tells what opened
 * and that nothing else did. The folder cases call offeredFilters directly, without a presenter.
 */
import { DialogFactory, InboxController } from "../../controllers";
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Settings } from "../../model/memberSettings";
import { MessageBombStatus } from "../../model/messageBombs";
import { fakeNavigation } from "../fakeNavigation";
import { InboxPresenter } from "./InboxPresenter";
import { offeredFilters } from "./offeredFilters";

beforeAll(() => TranslationHelper.start());
beforeEach(() => jest.spyOn(console, "error").mockImplementation());
afterEach(() => jest.restoreAllMocks());

// The first case has both obstacles, moderation and 60 seconds left: moderation must win.
test.each<[string, Partial<MessageBombStatus>, "moderated" | "waiting" | "page"]>([
  [
    "one that the moderators look at",
    { messagebombStatus: "MODERATING", messagebombWaitingTimeLeft: 60 },
    "moderated",
  ],
  ["the time since the last one", { messagebombWaitingTimeLeft: 60 }, "waiting"],
  ["nothing", { messagebombStatus: "EXPLODED", messagebombWaitingTimeLeft: 0 }, "page"],
])(
  "a press on the message bomb opens its page, or tells what is in the way: %s",
  async (_, status, expected) => {
    // The first request fails and later ones succeed, so each case also covers a press after a
    // failure.
    const ask = jest
      .spyOn(InboxController, "getMessageBombStatus")
      .mockRejectedValueOnce(new Error("No connection"))
      .mockResolvedValue(Object.assign(new MessageBombStatus(), status));
    const shown: string[] = [];
    const dialog = (name: string) => () => ({ show: async () => shown.push(name) }) as never;
    jest
      .spyOn(DialogFactory, "createMessageBombPendingModeratingDialog")
      .mockImplementation(dialog("moderated"));
    jest
      .spyOn(DialogFactory, "createMessageBombWaitingTimeLeftDialog")
      .mockImplementation(dialog("waiting"));
    const navigation = fakeNavigation();
    navigation.navigate.mockImplementation((path) => {
      expect(path).toBe(Path.PATH_INBOX_MESSAGEBOMB);
      shown.push("page");
    });
    const inbox = new InboxPresenter(navigation);
    await inbox.onPressButtonBomb();
    expect(shown).toEqual([]);
    // Two presses at once must lead to one result. With the failed press before them that makes
    // two requests, not three.
    await Promise.all([inbox.onPressButtonBomb(), inbox.onPressButtonBomb()]);
    expect(shown).toEqual([expected]);
    expect(ask).toHaveBeenCalledTimes(2);
  },
);

test("only members with a folder for filtered messages are offered it", () => {
  const settings = (hasOtherInbox: boolean | null) =>
    Object.assign(new Settings(), { hasOtherInbox });
  const isOffered = (has: boolean | null, selected: "ALL" | "OTHER") =>
    offeredFilters(settings(has), selected).includes("OTHER");
  // An unknown setting counts as having the folder, and a folder that is selected stays on offer
  // even if the member has none.
  expect([isOffered(true, "ALL"), isOffered(null, "ALL"), isOffered(false, "OTHER")]).toEqual([
    true,
    true,
    true,
  ]);
  expect(isOffered(false, "ALL")).toBe(false);
});
