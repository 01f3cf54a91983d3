import { isRefusedWith } from "../../../api/refusals";
import { InboxController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { TypedSearch } from "../../../core/TypedSearch";
import { Utils } from "../../../core/Utils";
import type { InboxThread } from "../../../model/inboxes";
import { dismissKeyboard } from "../../../platform/keyboard";
import { tellFailure } from "../../common/tellFailure";

/** Finds conversations by the other member's name and by what was written. */
export class InboxSearchPresenter extends TypedSearch<InboxThread> {
  /**
   * The conversation that was pressed last, until it is known whether it may open; null once the
   * search has closed.
   */
  private pressedId: number | null = null;

  constructor(
    private readonly navigation: Navigation,
    private readonly onClose: () => void,
  ) {
    super({ name: "conversations", find: InboxController.searchInbox });
  }

  readonly close = (): void => {
    this.pressedId = null;
    this.clear();
    this.onClose();
  };

  readonly open = ({ threadid }: InboxThread): Promise<void> => {
    dismissKeyboard();
    this.pressedId = threadid;
    return this.openPressed();
  };

  private readonly openPressed = this.action("open a conversation that was found", async () => {
    try {
      const mayOpen = await this.whileHere(InboxController.canOpenConversation());
      const threadId = this.pressedId;
      if (!mayOpen || threadId === null) {
        return;
      }
      this.close();
      // By then the focus is back on the button that opened the search: it returns there when the
      // conversation closes.
      await Utils.sleep(0);
      this.navigation.navigate(Path.PATH_CONVERSATION, { threadId });
    } catch (error) {
      if (!isRefusedWith(error, "ERROR_MESSAGE_CANNOTCONTACTUSER")) {
        tellFailure(error);
        throw error;
      }
    }
  });
}
