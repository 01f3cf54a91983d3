import { DialogFactory, StickersController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { Conversation, ConversationMessage } from "../../../model/conversations";
import { optionsOf } from "../../../model/noticeOptions";
import {
  dismissKeyboard,
  hasScreenKeyboard,
  hideKeyboard,
  untilKeyboard,
} from "../../../platform/keyboard";
import { check } from "../../common/check";
import { tellFailure } from "../../common/tellFailure";
import type { ConversationPresenter } from "../ConversationPresenter";
import type { SendType } from "../LiveConversation";
import { isOwn } from "../messageList";
import { shareOnce } from "../shareOnce";

interface State {
  /** The sticker that is being sent. */
  readonly sendingStickerId: number | null;
  /** The keyboard is on its way up, to the place of the panel that was there. */
  readonly isKeyboardComing: boolean;
}

/** How often the member has sent a sticker, among the messages that are loaded. */
function countOf(stickerId: number, conversation: Conversation | null): number {
  const isIt = (message: ConversationMessage) =>
    isOwn(message) && optionsOf(message).sticker?.id === stickerId;
  return conversation?.messages?.filter(isIt).length ?? 0;
}

/** What the icons of the bar do, and what follows when something was sent from a panel. */
export class SendBar extends Presenter<State> {
  /** Whether the field takes the focus when it comes back. */
  wantsKeyboard = false;
  private lastPressed: SendType = "message";

  constructor(
    private readonly conversation: ConversationPresenter,
    private readonly navigation: Navigation,
  ) {
    super({ sendingStickerId: null, isKeyboardComing: false });
  }

  private select(type: SendType, wantsKeyboard = false): void {
    const isFieldHidden = this.conversation.state.barSendType !== "message";
    this.wantsKeyboard = wantsKeyboard && isFieldHidden;
    this.conversation.onSendTypeChanged(type);
  }

  readonly onPress = async (type: SendType, isEnabled: boolean): Promise<void> => {
    this.lastPressed = type;
    if (type === "message") {
      this.select(type, true);
    } else if (!isEnabled) {
      // The type isn't selected: its panel would open by itself as soon as photos may be sent.
      dismissKeyboard();
      await DialogFactory.createConversationMediaSharingNotAllowedDialog().show();
    } else if (type === "camera") {
      // When the member comes back from the camera, the field is there.
      this.select("message");
      this.openCamera();
    } else {
      await hideKeyboard();
      // The member may have pressed another icon while the keyboard went.
      if (this.lastPressed === type) {
        this.select(type);
      }
    }
  };

  private openCamera(): void {
    this.navigation.navigate(Path.PATH_INBOX_MEDIASHARING, {
      threadId: this.conversation.threadId,
      isExpiringContent: true,
      onClose: this.onShareMediaClose,
      onSend: this.onSendMedia,
    });
  }

  /**
   * Keeps the place of the panel free until the keyboard is there: the bar would fall and rise
   * again otherwise.
   */
  readonly onFieldShown = async (): Promise<void> => {
    if (this.wantsKeyboard && hasScreenKeyboard()) {
      this.change({ isKeyboardComing: true });
      await untilKeyboard("show");
      this.change({ isKeyboardComing: false });
    }
    this.wantsKeyboard = false;
  };

  /**
   * Brings the field back, without waiting for the list. A member who has left the panel stays
   * where they are.
   */
  private onSent(panel: SendType): void {
    if (this.conversation.state.barSendType === panel) {
      this.select("message", true);
    }
    this.conversation.refresh();
  }

  readonly onSendSticker = this.action("send a sticker", async (stickerId: number) => {
    const { threadId, state } = this.conversation;
    this.change({ sendingStickerId: stickerId });
    try {
      const sent = shareOnce(
        {
          threadId,
          look: stickerId,
          // Once the member has seen a sticker arrive, the next press sends another one.
          name: [countOf(stickerId, state.conversation)],
        },
        () => StickersController.sendSticker(threadId, stickerId),
      );
      check(await sent);
    } catch (error) {
      tellFailure(error);
      throw error;
    } finally {
      this.change({ sendingStickerId: null });
    }
    this.onSent("stickers");
  });

  /** Waits until the gift's page has closed: the field can't take the focus below it. */
  readonly onSendGift = (): void => {
    if (this.navigation.isFocused()) {
      this.onSent("gifts");
      return;
    }
    const end = this.navigation.addListener("focus", () => {
      end();
      this.onSent("gifts");
    });
  };

  readonly onSendMedia = (): void => {
    this.conversation.refresh();
  };
  readonly onShareMediaClose = (): void => this.select("message");
}
