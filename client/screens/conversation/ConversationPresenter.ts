import { orWhenTaken } from "../../api/orWhenTaken";
import { isRefusedWith } from "../../api/refusals";
import { ConversationController, DialogFactory } from "../../controllers";
import { Path } from "../../core/Path";
import { Translation } from "../../core/texts/Translation";
import type { ConversationMessage } from "../../model/conversations";
import { optionsOf } from "../../model/noticeOptions";
import { dismissKeyboard, hideKeyboard } from "../../platform/keyboard";
import { check } from "../common/check";
import { inviteToPartner } from "../common/inviteToPartner";
import { tellFailure } from "../common/tellFailure";
import { forBursts } from "./forBursts";
import { LiveConversation, type SendType } from "./LiveConversation";
import { isOwn } from "./messageList";

/**
 * How often the app asks for a message that the server still holds back though its time is over.
 */
const ASK_FOR_HELD_EVERY_MS = 30_000;

export type MoreOption = "profile" | "archive" | "delete" | "block" | "report";

/**
 * Tells the member of a failure that shows nowhere else on the page, such as that of a purchase.
 */
async function orTell<Answer>(work: Promise<Answer>): Promise<Answer> {
  try {
    return await work;
  } catch (error) {
    tellFailure(error);
    throw error;
  }
}

/** A conversation with another member or the help desk, and all that the member does there. */
export class ConversationPresenter extends LiveConversation {
  private heldTimer: ReturnType<typeof setTimeout> | undefined;
  private isTyping = false;

  // Writing

  /** The text half written. Two open pages of the same conversation share it. */
  get draft() {
    return this.copy.draft;
  }

  /** Keeps the text with each letter that is typed. Nothing is drawn anew for it. */
  readonly keepDraft = (message: string): void => {
    this.copy.draft = { message, source: message === "" ? null : this.copy.draft.source };
  };

  /**
   * Shows the other member that this one types. After a failure, the next change makes up for it.
   */
  readonly tellTyping = (isTyping: boolean): void => {
    this.isTyping = isTyping;
    this.sendTyping();
  };

  /**
   * The calls go out one at a time: if "has begun" arrived after "has stopped", the other member
   * would wait for a message that never comes.
   */
  private readonly sendTyping = forBursts(async () => {
    await ConversationController.setTypingState(this.given.threadId, this.isTyping).catch(() => {});
  });

  /**
   * The message is in the list as soon as this returns, before the server has it. `source` tells
   * the server which prepared text it was, if any.
   */
  readonly sendMessage = (text: string, source: string | null = null): Promise<void> => {
    return this.followSending(this.copy.send(text, source));
  };

  /**
   * Sends a failed message again. The other member gets it only once, even if the first try has
   * reached the server.
   */
  readonly sendAgain = (message: ConversationMessage): Promise<void> =>
    this.followSending(this.copy.sendAgain(message));

  private async followSending(sending: Promise<ConversationMessage | null>): Promise<void> {
    // A member who still sees the list sees there that the message has failed.
    const isSeen = () => this.given.navigation.isFocused();
    try {
      const message = await sending;
      check(message !== null || isSeen());
      if (message) {
        this.report({ action: "SENT_MESSAGE", message });
      }
    } catch (error) {
      if (isSeen() && !isRefusedWith(error, "ERROR_BAD_REQUEST")) {
        this.handleError("send a message", error);
        return;
      }
      console.error("Could not send a message", error);
      // A member who has left the page believes that the message is on its way. One who finds its
      // text back in the field wonders why.
      tellFailure(error);
    }
  }

  readonly highlightMessage = this.acting(
    "highlight a message",
    async (message: ConversationMessage) => {
      const { messageId } = message;
      const { threadId } = this.given;
      if (
        messageId &&
        (await orTell(ConversationController.buyHighlightedMessage(threadId, messageId)))
      ) {
        this.copy.take(Object.assign(message.clone(), { isPremium: true }));
      }
    },
  );

  /** Offers premium, with which the member sees whether their messages were read. */
  readonly buyReadState = this.acting("offer premium to know what was read", async () => {
    if (await orTell(ConversationController.buyPremiumReadState())) {
      await this.reload();
    }
  });

  // The other member

  /** The star changes at once. */
  readonly onToggleFavorite = this.acting("change the favourites", async () => {
    const wasFavourite = this.state.conversation?.isFavorite === true;
    const show = (isFavorite: boolean) => this.copy.update(() => ({ isFavorite }));
    show(!wasFavourite);
    try {
      // When the answer is lost, the call can't be repeated: that would take the star away again.
      const answer = await orWhenTaken(
        ConversationController.toggleFavourite(this.given.threadId),
        async () => (await this.copy.refresh())?.isFavorite === !wasFavourite,
        () => ({ success: true, isFavorite: !wasFavourite }),
      );
      check(answer?.success !== false);
      const hasFavoredUser = answer?.isFavorite === true;
      show(hasFavoredUser);
      const action = hasFavoredUser ? "FAVORED_USER" : "UNFAVORED_USER";
      this.report({ action, hasFavoredUser });
    } catch (error) {
      show(wasFavourite);
      throw error;
    }
  });

  readonly onPressHeaderUserInfo = (): void => {
    const { navigation, threadId } = this.given;
    const user = this.state.conversation?.otherUser ?? undefined;
    navigation.navigate(Path.PATH_THEIRPROFILE, {
      userId: threadId,
      user,
      handleResponse: ({ action }) => {
        if (action === "BLOCK" || action === "HIDE") {
          this.closeForGood();
        }
      },
    });
  };

  readonly openMoreOptions = (): void => {
    dismissKeyboard();
    this.change({ showMoreOptions: true });
  };

  readonly closeMoreOptions = (): void => this.change({ showMoreOptions: false });

  readonly onPressMoreOption = (option: MoreOption): unknown => {
    // The menu stays until the page closes: it shows that the block is under way.
    if (option !== "block") {
      this.closeMoreOptions();
    }
    return this.moreOptions[option]();
  };

  private readonly moreOptions: Readonly<Record<MoreOption, () => unknown>> = {
    profile: this.onPressHeaderUserInfo,
    archive: () => this.leave("ARCHIVE_CONVERSATION", ConversationController.archiveConversation),
    delete: this.acting("delete the conversation", async () => {
      const dialog = DialogFactory.createConfirmDeleteConversationDialog();
      const { action } = await this.whileHere(dialog.show());
      if (action === "ok") {
        await this.leave("DELETE_CONVERSATION", ConversationController.deleteConversation);
      }
    }),
    block: this.acting("block the member", async () => {
      try {
        check(await ConversationController.blockPerson(this.given.threadId));
      } catch (error) {
        // Members who feel harassed must not believe that it is over.
        tellFailure(error, Translation.get("shared.error_listview_image_text"));
        throw error;
      }
      this.closeForGood();
    }),
    report: () => {
      const { navigation, threadId } = this.given;
      navigation.navigate(Path.PATH_REPORT_ABUSE, { userId: threadId });
    },
  };

  /** Closes the page once the server knows that the member has blocked or refused the other one. */
  private closeForGood(): void {
    this.report({ action: "DELETE_CONVERSATION" });
    this.given.navigation.goBack();
  }

  /**
   * Closes the page before the server has answered. If the call fails, the member is told on
   * whatever page they are.
   */
  private async leave(
    action: "ARCHIVE_CONVERSATION" | "DELETE_CONVERSATION",
    send: (threadId: number) => Promise<boolean>,
  ): Promise<void> {
    const work = send(this.given.threadId).catch((error: unknown) => {
      if (!isRefusedWith(error, "ERROR_CONVERSATION_NOTFOUND")) {
        throw error;
      }
    });
    this.report({ action }, work);
    this.given.navigation.goBack();
    try {
      await work;
    } catch (error) {
      console.error("Could not close the conversation for good", error);
      tellFailure(error, Translation.get("shared.error_listview_image_text"));
    }
  }

  /** Opens a photo or a video, unless the member has seen it as often as they may. */
  readonly openMedia = (message: ConversationMessage): void => {
    const { attachment } = optionsOf(message);
    if (attachment?.reachedPlayLimit !== false) {
      return;
    }
    this.given.navigation.navigate(Path.PATH_INBOX_MEDIAPLAY, {
      fromId: Number(attachment.fromId),
      mediaId: Number(attachment.attachmentId),
      mediaType: attachment.type,
      isOwner: isOwn(message),
      onMediaUpdate: ({ playCount, reachedPlayLimit }) => {
        const seen = Object.assign(attachment.clone(), { playCount, reachedPlayLimit });
        const options = { ...message.options, attachment: seen };
        this.copy.take(Object.assign(message.clone(), { options }));
      },
    });
  };

  // Notices in place of the messages

  readonly onPressContactWallReply = (): Promise<void> => {
    this.copy.dropWall();
    return this.contactWallReply();
  };

  private readonly contactWallReply = this.acting("open the contact wall", () =>
    // The contact wall stays away also after a failure: the member may be typing already.
    ConversationController.contactWallReply(this.given.threadId),
  );

  /**
   * `text` is the member's prepared refusal. It is sent at once, or put into the field when
   * `autoSend` is false.
   */
  readonly onPressContactWallNotInterested = this.acting(
    "turn the member away",
    async (autoSend: boolean | null, text: string | null) => {
      const { threadId } = this.given;
      await orTell(ConversationController.contactWallNotInterested(threadId).then(check));
      if (autoSend === false) {
        this.copy.draft = { message: text ?? "", source: "notinterestedreal" };
        this.copy.dropWall();
        return;
      }
      if (text) {
        this.sendMessage(text, "notinterestedinstant");
      }
      this.closeForGood();
    },
  );

  /**
   * Opens the profile. If the other member wears the ring of a sibling service, an invitation to
   * that comes first.
   */
  readonly onPressContactWallAvatar = this.acting("open the profile", async () => {
    const otherUser = this.state.conversation?.otherUser;
    if (otherUser && !(await this.whileHere(inviteToPartner(otherUser, "contactWall")))) {
      this.onPressHeaderUserInfo();
    }
  });

  readonly onPressContactWallIgnore = (): Promise<void> =>
    this.leave("DELETE_CONVERSATION", ConversationController.contactWallDismiss);

  readonly onPressPushToChatNotInterested = (): Promise<void> =>
    this.leave("DELETE_CONVERSATION", ConversationController.pushToChatNotInterested);

  // The bar

  readonly onSendTypeChanged = (barSendType: SendType): void =>
    this.change({ barSendType, wantedStickerPack: null });

  readonly openStickerPack = async (id: number): Promise<void> => {
    await hideKeyboard();
    this.change({ barSendType: "stickers", wantedStickerPack: { id } });
  };

  private get isHeldBack(): boolean {
    return this.state.conversation?.delayedMessageData?.locked === true;
  }

  /** Likes the other member: the server then delivers the message that it holds back. */
  readonly likeToDeliver = async (): Promise<boolean> => {
    const liked = ConversationController.voteToUnlockConversation(this.given.threadId);
    const isDelivered = async () => {
      await this.refresh();
      return !this.isHeldBack;
    };
    // The answer may be lost: members who don't hear of the delivery would pay for it once more.
    check(await orWhenTaken(liked, isDelivered, () => true));
    return true;
  };

  /** The time of the held message is over, unless the phone's clock is ahead of the server's. */
  readonly onExpired = (): void => {
    if (this.heldTimer === undefined) {
      this.askForHeld();
    }
  };

  private readonly askForHeld = this.action("ask for the held message", async () => {
    await this.refresh();
    this.heldTimer = this.isHeldBack
      ? setTimeout(this.askForHeld, ASK_FOR_HELD_EVERY_MS)
      : undefined;
    this.untilEnd(() => clearTimeout(this.heldTimer));
  });

  /** Called when the member swipes down to see more of the messages. */
  readonly closePanels = (): void => {
    dismissKeyboard();
    if (this.state.barSendType !== "message") {
      this.onSendTypeChanged("message");
    }
  };

  // The moderators' view

  readonly onPressContactHelpdesk = (): void => {
    const { navigation } = this.given;
    const threadId = this.state.settings?.helpdeskUserId;
    if (threadId) {
      navigation.navigate(Path.PATH_CONVERSATION, { threadId });
    } else {
      navigation.goBack();
    }
  };
}
