import { NO_DRAFT } from "../../api/cache/ConversationDraft";
import { isRefusedWith } from "../../api/refusals";
import { Session } from "../../api/Session";
import { ownUserSlice, settingsSlice } from "../../api/store/slices";
import { ConversationController, InboxController, RuleId, Zorrin } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import { isInFront } from "../../core/inFront";
import type { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { ConversationResponse, PageProps } from "../../core/pageParams";
import type { Conversation, ConversationMessage } from "../../model/conversations";
import type { Settings } from "../../model/memberSettings";
import type { Timeout, User } from "../../model/members";
import { NoticeType } from "../../model/NoticeType";
import type { Rule } from "../../model/rules";
import { SessionEndedError } from "../../model/SessionEndedError";
import { tell } from "../common/tell";
import { haveArrivedAfterAll } from "../common/writeOnce";
import { ConversationCopy } from "./ConversationCopy";
import { forBursts } from "./forBursts";

/** What the bar sends. */
export type SendType = "message" | "stickers" | "camera" | "photos" | "gifts" | "clips";

/**
 * The pack of a sticker that the member has pressed in the thread. Each press makes a new object,
 * so that it opens the pack again after the member has looked at another.
 */
export interface WantedPack {
  readonly id: number;
}

interface State {
  /** Messages stand oldest first; those still to be sent are at the end. */
  readonly conversation: Conversation | null;
  readonly hasMoreMessages: boolean;
  readonly isLoadingMore: boolean;
  /** The signed-in member. */
  readonly user: User | null;
  readonly settings: Settings | null;
  /**
   * Why the moderators keep the member from chatting; false when they don't, null until it is
   * known.
   */
  readonly timeout: Timeout | false | null;
  readonly showIsTyping: boolean;
  readonly barSendType: SendType;
  /** The pack with which the stickers open. */
  readonly wantedStickerPack: WantedPack | null;
  readonly showMoreOptions: boolean;
  readonly conversationNotFound: boolean;
  readonly hasError: boolean;
}

/** How long no older messages are loaded ahead after that has failed. */
const LOAD_AHEAD_AGAIN_MS = 5_000;

/** The moderators' last decision. With it, a page that opens needn't wait to hear it again. */
const timeoutOf = new WeakMap<Session, Timeout | false>();

/** The rule that says what has to come before the member may write to the other one. */
export const chatRuleOf = ({ otherUser }: Conversation): Rule | null =>
  otherUser?.rules?.find(({ ruleId }) => ruleId === RuleId.ID_PROFILE_CHAT) ?? null;

/** Whether the member is kept from something, such as writing more, until the other one answers. */
const waitsForAnswer = (conversation: Conversation | null): boolean =>
  conversation?.messageLimitReached === true ||
  conversation?.delayedMessageData?.locked === true ||
  conversation?.clipsEnabled === false;

/**
 * The state of a conversation's page, and what keeps it up to date while the member looks at it.
 */
export abstract class LiveConversation extends Presenter<State> {
  protected readonly copy: ConversationCopy;
  private hasCheckedChatRule = false;
  private loadAheadFrom = 0;
  /** The member has scrolled up to where older messages begin, and these have failed to load. */
  private lacksOlder = false;
  /** There are messages of the other member that the server doesn't know to be read. */
  private hasUnread = false;

  constructor(protected readonly given: PageProps<typeof Path.PATH_CONVERSATION>) {
    const copy = ConversationCopy.of(given.threadId);
    super({
      ...copy.state,
      user: ownUserSlice.last,
      settings: settingsSlice.last,
      timeout: timeoutOf.get(Session.current) ?? null,
      showIsTyping: false,
      barSendType: "message",
      wantedStickerPack: null,
      showMoreOptions: false,
      conversationNotFound: false,
      hasError: false,
    });
    this.copy = copy;
  }

  /** Also the id of the other member. */
  get threadId(): number {
    return this.given.threadId;
  }

  protected override onStart(): void {
    this.change(this.copy.state);
    this.untilEnd(this.copy.watch(() => this.change(this.copy.state)));
    this.untilEnd(this.copy.open());
    // Listens before the first read: a message written in between would be missing otherwise.
    this.listen();
    this.load();
    this.checkTimeout();
    let isFirst = true;
    this.onEachShowing(this.given.navigation, () => {
      if (!isFirst) {
        this.onReturn();
      }
      isFirst = false;
    });
    this.whileSeen(this.given.navigation, () => Zorrin.keepConnected(this.catchUp));
  }

  // Loading

  private async load(): Promise<void> {
    ownUserSlice.ensure();
    settingsSlice.ensure();
    this.copy.showStored();
    const { message } = this.copy.draft;
    try {
      await this.readNews();
    } catch (error) {
      this.onReadFailed(error);
      return;
    }
    if (message === this.copy.draft.message) {
      // The gifts would take the field from a member who has begun to type.
      this.openGiftsOnBirthday();
    }
    if (await this.mayStay()) {
      this.markReadIfNew();
    }
  }

  private async readNews(): Promise<void> {
    await this.whileHere(this.copy.refresh());
    this.hasUnread ||= (this.state.conversation?.myUnread ?? 0) > 0;
    await this.dropSentDraft();
  }

  /**
   * Words to a new match are sent from a dialog. If their answer was lost, they stand in the field,
   * too, as if they were still to be sent.
   */
  private async dropSentDraft(): Promise<void> {
    const { threadId, copy } = this;
    const text = copy.draft.message;
    if (text !== "" && (await haveArrivedAfterAll({ userId: threadId, text }))) {
      copy.draft = copy.draft.message === text ? NO_DRAFT : copy.draft;
      this.change({});
    }
  }

  /** Loads again after a failure, or when a purchase has changed what the member may do. */
  readonly reload = (): Promise<void> => {
    this.change({ hasError: false, showMoreOptions: false });
    if (this.lacksOlder) {
      this.loadMore();
    }
    return this.load();
  };

  /**
   * Reads what has come while the member was elsewhere. What they see stays, and so does the text
   * half written.
   */
  readonly refresh = async (): Promise<void> => {
    try {
      await this.readNews();
      this.markReadIfNew();
    } catch (error) {
      this.handleError("read what is new in the conversation", error);
    }
  };

  private readonly catchUp = (): void => {
    const { hasError, conversationNotFound } = this.state;
    if (this.copy.isOutdated && !hasError && !conversationNotFound) {
      this.refresh();
    } else {
      this.markReadIfNew();
    }
  };

  private onReturn(): void {
    this.change({ showIsTyping: false });
    // The moderators may have blocked the member meanwhile. A page that doesn't know takes the
    // refusals for a message limit, and offers premium.
    this.checkTimeout();
    if (this.state.hasError) {
      this.reload();
    } else {
      this.refresh();
    }
  }

  /**
   * Loads older messages. Unless the member has reached the end of those that are there
   * (`isWaiting`), they see nothing of a failure.
   */
  readonly loadMore = async (isWaiting = true): Promise<void> => {
    const { isLoadingMore, hasMoreMessages, hasError } = this.state;
    // The list would ask again and again while a failure covers it.
    const mayAsk = hasMoreMessages && !isLoadingMore && !hasError;
    if (!mayAsk || (!isWaiting && Date.now() < this.loadAheadFrom)) {
      return;
    }
    try {
      await this.whileHere(this.copy.loadMore());
      this.loadAheadFrom = 0;
      this.lacksOlder = false;
    } catch (error) {
      if (isWaiting) {
        this.lacksOlder = true;
        this.onReadFailed(error);
      } else {
        this.loadAheadFrom = Date.now() + LOAD_AHEAD_AGAIN_MS;
        this.handleError("load older messages ahead", error);
      }
    }
  };

  private openGiftsOnBirthday(): void {
    const newest = this.state.conversation?.messages?.at(-1);
    if (
      newest?.notificationType === NoticeType.BIRTHDAY &&
      newest.options?.birthdayToday === true
    ) {
      this.change({ barSendType: "gifts" });
    }
  }

  /**
   * Whether the page may stay open. A member who needs a photo to write is asked for it before the
   * first message.
   */
  private async mayStay(): Promise<boolean> {
    const { conversation } = this.state;
    const isConcerned =
      conversation?.messages?.length === 0 &&
      !conversation.otherUser?.isHelpdesk &&
      chatRuleOf(conversation)?.action === "profile.chat.uploadphoto";
    if (!isConcerned || this.hasCheckedChatRule) {
      return true;
    }
    this.hasCheckedChatRule = true;
    try {
      const mayStay = await this.whileHere(InboxController.canOpenConversation());
      if (!mayStay) {
        this.given.navigation.goBack();
      }
      return Boolean(mayStay);
    } catch (error) {
      console.error("Could not tell whether the conversation may open", error);
      return true;
    }
  }

  private async checkTimeout(): Promise<void> {
    const session = Session.current;
    let timeout: Timeout | false = false;
    try {
      const isBlocked = await ConversationController.hasTimeout();
      timeout = (isBlocked && (await ConversationController.getTimeouts())) || false;
    } catch (error) {
      console.error("Could not get the time-out", error);
    }
    timeoutOf.set(session, timeout);
    this.change({ timeout });
  }

  private onReadFailed(error: unknown): void {
    if (!this.handleError("load the conversation", error)) {
      this.change({ hasError: true, showMoreOptions: false });
    }
  }

  /**
   * True when the member gets to see what has happened. `doing` completes "Could not …" in the log.
   */
  protected handleError(doing: string, error: unknown): boolean {
    if (error instanceof SessionEndedError) {
      return true;
    }
    if (isRefusedWith(error, "ERROR_CONVERSATION_NOTFOUND", "ERROR_MESSAGE_CANNOTCONTACTUSER")) {
      this.change({ conversationNotFound: true });
    } else if (isRefusedWith(error, "ERROR_PROFILE_USERNOTFOUND")) {
      tell("shared.error_user_not_found");
      this.given.navigation.goBack();
    } else if (isRefusedWith(error, "ERROR_MESSAGE_NOTALLOWEDTOSEND")) {
      this.copy.update(() => ({ messageLimitReached: true }));
    } else {
      console.error(`Could not ${doing}`, error);
      return false;
    }
    return true;
  }

  /**
   * An action that runs once at a time. Of its failure the page shows only what changes it, such as
   * that the conversation is gone.
   */
  protected acting<Values extends unknown[]>(
    doing: string,
    run: (...values: Values) => Promise<unknown>,
  ): (...values: Values) => Promise<void> {
    return this.action(doing, (...values) =>
      run(...values).catch((error: unknown) => this.handleError(doing, error)),
    );
  }

  // What the chat server tells

  private listen(): void {
    const { threadId } = this.given;
    const ends = [
      ownUserSlice.watch(this.onMember),
      settingsSlice.watch(this.onMember),
      Zorrin.addListenerMissed(() => this.onReturn()),
      Zorrin.addListenerUpdateConversation((message) => {
        if (message.threadId === threadId) {
          this.onNewMessage(message);
        }
      }),
      Zorrin.addListenerUserIsTyping((userid) => {
        if (userid === threadId && !this.state.showIsTyping) {
          this.showOnline();
          this.change({ showIsTyping: true });
        }
      }),
      Zorrin.addListenerUserStoppedTyping((userid) => {
        if (userid === threadId) {
          this.change({ showIsTyping: false });
        }
      }),
      Zorrin.addListenerReadMessage((userid) => {
        if (userid === threadId && settingsSlice.last?.isdiamond) {
          this.copy.takeReading();
          this.showOnline();
        }
      }),
    ];
    for (const end of ends) {
      this.untilEnd(end);
    }
  }

  private readonly onMember = (): void => {
    this.change({ user: ownUserSlice.last, settings: settingsSlice.last });
    this.copy.onSettings();
    if (ownUserSlice.error || settingsSlice.error) {
      this.change({ hasError: true });
    }
  };

  private onNewMessage(message: ConversationMessage): void {
    this.copy.take(message);
    this.copy.dropWall();
    if (message.fromId === this.given.threadId) {
      this.showOnline();
      this.hasUnread = true;
      this.markReadIfNew();
      if (isInFront(this.given.navigation)) {
        this.readWhatOpens();
      }
    }
  }

  private showOnline(): void {
    this.copy.update(({ otherUser }) => ({
      otherUser: otherUser && Object.assign(otherUser.clone(), { isOnline: true }),
    }));
  }

  private markReadIfNew(): void {
    const isSeen = isInFront(this.given.navigation) && !this.state.hasError;
    if (this.hasUnread && this.copy.isUpToDate && isSeen) {
      this.markRead();
    }
  }

  private readonly markRead = forBursts(async () => {
    this.hasUnread = false;
    try {
      await ConversationController.markAsRead(this.given.threadId);
      this.report({ action: "MARK_READ" });
    } catch (error) {
      this.hasUnread = !this.handleError("mark the conversation as read", error);
    }
  });

  private readonly readWhatOpens = forBursts(async () => {
    if (waitsForAnswer(this.state.conversation)) {
      await this.refresh();
    }
  });

  /**
   * Tells the page that has opened this one, and the inbox. `work` is the call that may still fail.
   */
  protected report(response: ConversationResponse, work?: Promise<unknown>): void {
    const { threadId, handleResponse } = this.given;
    handleResponse?.(response);
    EventHandler.emit("CONVERSATION_CHANGE", { threadId, response, work });
  }
}
