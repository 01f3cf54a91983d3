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
import { ConversationCopy } from "./ConversationCopy";
import { forBursts } from "./forBursts";

/** What the bar sends. */
export type SendType = "message" | "stickers" | "camera" | "photos" | "gifts" | "clips";

/** A new one for each wish: the member may have looked at another pack since the last. */
export interface WantedPack {
  readonly id: number;
}

interface State {
  /** Its messages are the oldest first, with what is still to be sent at the end. */
  readonly conversation: Conversation | null;
  readonly hasMoreMessages: boolean;
  readonly isLoadingMore: boolean;
  /** The signed-in member. */
  readonly user: User | null;
  readonly settings: Settings | null;
  /** Why the moderators keep the member from chatting; false when they don't, null until it is known. */
  readonly timeout: Timeout | false | null;
  readonly showIsTyping: boolean;
  readonly barSendType: SendType;
  /** The pack with which the stickers open. */
  readonly wantedStickerPack: WantedPack | null;
  readonly showMoreOptions: boolean;
  readonly conversationNotFound: boolean;
  readonly hasError: boolean;
}

/** After a failure that the member didn't see. */
const LOAD_AHEAD_AGAIN_MS = 5_000;

/** What the moderators last decided: a page that opens needn't wait to hear it again. */
const timeoutOf = new WeakMap<Session, Timeout | false>();

/** What has to come before the member may write to the other one. */
export const chatRuleOf = ({ otherUser }: Conversation): Rule | null =>
  otherUser?.rules?.find(({ ruleId }) => ruleId === RuleId.ID_PROFILE_CHAT) ?? null;

/** An answer may let the member write more, or send photos. */
const waitsForAnswer = (conversation: Conversation | null): boolean =>
  conversation?.messageLimitReached === true ||
  conversation?.delayedMessageData?.locked === true ||
  conversation?.clipsEnabled === false;

/** What a conversation shows, and how it stays true while the member looks at it. */
export abstract class LiveConversation extends Presenter<State> {
  protected readonly copy: ConversationCopy;
  private hasCheckedChatRule = false;
  private loadAheadFrom = 0;
  /** The member waits for older messages, which have failed to come. */
  private lacksOlder = false;
  /** Whether all that was written stands there. Until then nothing counts as read. */
  private news: "coming" | "there" | "missing" = "coming";
  /** The other member has written what the server doesn't know to be read. */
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
    // Before the first read, or what is written meanwhile would be missing.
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
      // Else the member is typing already.
      this.openGiftsOnBirthday();
    }
    if (await this.mayStay()) {
      this.markReadIfNew();
    }
  }

  private async readNews(): Promise<void> {
    this.news = "coming";
    await this.whileHere(this.copy.refresh());
    this.news = "there";
    this.hasUnread ||= (this.state.conversation?.myUnread ?? 0) > 0;
  }

  /** Again after a failure, or when something was bought or done that changes what the member may do. */
  readonly reload = (): Promise<void> => {
    this.change({ hasError: false, showMoreOptions: false });
    if (this.lacksOlder) {
      this.loadMore();
    }
    return this.load();
  };

  /** What has come while the member was elsewhere. What is shown stays, and so does the text half written. */
  readonly refresh = async (): Promise<void> => {
    try {
      await this.readNews();
      this.markReadIfNew();
    } catch (error) {
      if (!this.handleError("read what is new in the conversation", error)) {
        this.news = "missing";
      }
    }
  };

  private readonly catchUp = (): void => {
    if (this.news === "missing") {
      this.refresh();
    } else {
      this.markReadIfNew();
    }
  };

  private onReturn(): void {
    this.change({ showIsTyping: false });
    // A block may have come meanwhile: taken for a limit, its refusals would offer the member premium.
    this.checkTimeout();
    if (this.state.hasError) {
      this.reload();
    } else {
      this.refresh();
    }
  }

  /** Older messages. Whoever still reads those they have, and doesn't wait, sees nothing of a failure. */
  readonly loadMore = async (isWaiting = true): Promise<void> => {
    const { isLoadingMore, hasMoreMessages, hasError } = this.state;
    // Below a failure the list would ask again and again.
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

  /** Whoever needs a photo to write is asked for it before the first message. */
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

  /** True when the member sees what has happened. `doing` completes "Could not …" in the log. */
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

  /** An action that runs once at a time. Its failure changes the page only where that says more. */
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
    if (this.hasUnread && this.news === "there" && isSeen) {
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

  /** For the page that has opened this one, and for the inbox. They hear of late answers, too. */
  protected report(response: ConversationResponse, work?: Promise<unknown>): void {
    const { threadId, handleResponse } = this.given;
    handleResponse?.(response);
    EventHandler.emit("CONVERSATION_CHANGE", { threadId, response, work });
  }
}
