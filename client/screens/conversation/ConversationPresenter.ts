import { orWhenTaken } from "../../api/orWhenTaken";
import { isRefusedWith } from "../../api/refusals";
import { ConversationController, DialogFactory } from "../../controllers";
import { Path } from "../../core/Path";
import type { ConversationMessage } from "../../model/conversations";
import { optionsOf } from "../../model/noticeOptions";
import { dismissKeyboard, hideKeyboard } from "../../platform/keyboard";
import { check } from "../common/check";
import { inviteToPartner } from "../common/inviteToPartner";
import { tell } from "../common/tell";
import { tellFailure } from "../common/tellFailure";
import { forBursts } from "./forBursts";
import { LiveConversation, type SendType } from "./LiveConversation";
import { isOwn } from "./messageList";

/** How often a message is asked for that the server still holds back after its time. */
const ASK_FOR_HELD_EVERY_MS = 30_000;

export type MoreOption = "profile" | "archive" | "delete" | "block" | "report";

/** For what leaves no other sign on the page when it fails, such as a purchase. */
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

  /** What the member has begun to write here, whatever bar they wrote it in. */
  get draft() {
    return this.copy.draft;
  }

  /** Call it with each letter; nothing is drawn for it. */
  readonly keepDraft = (message: string): void => {
    this.copy.draft = { message, source: message === "" ? null : this.copy.draft.source };
  };

  /** The other member sees it. Nobody waits for it, and the next change makes up for a failure. */
  readonly tellTyping = (isTyping: boolean): void => {
    this.isTyping = isTyping;
    this.sendTyping();
  };

  /** Should the beginning arrive last, the other member would wait for an answer without end. */
  private readonly sendTyping = forBursts(async () => {
    await ConversationController.setTypingState(this.given.threadId, this.isTyping).catch(() => {});
  });

  /** The message stands in the list when this returns. `source` comes with a prepared text. */
  readonly sendMessage = (text: string, source: string | null = null): Promise<void> => {
    return this.followSending(this.copy.send(text, source));
  };

  /** For one that couldn't be sent. The other member gets it once, also if the first try had worked. */
  readonly sendAgain = (message: ConversationMessage): Promise<void> =>
    this.followSending(this.copy.sendAgain(message));

  private async followSending(sending: Promise<ConversationMessage | null>): Promise<void> {
    // In the list a failure shows by itself.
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
      // Who has left believes that it is on its way, and who has the text back in the field wonders why.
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

  /** To be told whether the last message was read. */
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
      // Pressed once more, the star would go out on the server.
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
    // The menu tells that the member is being blocked, and goes with the page.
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
        // Whoever feels harassed must not believe that it is over.
        tell("shared.error_listview_image_text");
        throw error;
      }
      this.closeForGood();
    }),
    report: () => {
      const { navigation, threadId } = this.given;
      navigation.navigate(Path.PATH_REPORT_ABUSE, { userId: threadId });
    },
  };

  /** For who has turned their back on the other member: the server has done its part. */
  private closeForGood(): void {
    this.report({ action: "DELETE_CONVERSATION" });
    this.given.navigation.goBack();
  }

  /** Closes the page first. Should the server not do it, the member is told wherever they are. */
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
      tell("shared.error_listview_image_text");
    }
  }

  /** Both photos and videos; who may not see one again can't open it. */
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
    // The wall stays away also after a failure: the member may be typing already.
    ConversationController.contactWallReply(this.given.threadId),
  );

  /** `text` is sent at once, or else put into the bar. */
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

  /** Some wear the ring of a sibling service, which comes first. */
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

  /** Likes the other member: the server then lets the message go. */
  readonly likeToDeliver = async (): Promise<boolean> => {
    const liked = ConversationController.voteToUnlockConversation(this.given.threadId);
    const isDelivered = async () => {
      await this.refresh();
      return !this.isHeldBack;
    };
    // Who isn't told would pay to have it delivered once more.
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

  /** The member swipes down to see more of the messages. */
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
