import { BuyDialogRule, DialogFactory, ExploreController, PersonRelation } from "../../controllers";
import { isRefusal } from "../../model/isRefusal";
import type { Story } from "../../model/stories";
import { dismissKeyboard } from "../../platform/keyboard";
import { check } from "../common/check";
import { tellFailure } from "../common/tellFailure";
import { writeOnce } from "../common/writeOnce";
import { ExploreCardConstants } from "./ExploreCardConstants";
import type { SwipeDirection } from "./findRelease";
import { hasBusyHands, isInHand } from "./pauses";
import { personOf } from "./personOf";
import { bringBack, type StackCard } from "./StoryStack";
import { isDiscover, isLive, isSmartMatch, type Notice, StoryTable } from "./StoryTable";
import { showMatch } from "./showMatch";
import { giveBack, wordsTo } from "./wordsTo";

const {
  MESSAGE_TYPE_DEFAULT,
  MESSAGE_TYPE_PHOTOCOMMENT,
  MESSAGE_TYPE_STREAMCOMMENT,
  MESSAGE_TYPE_STREAMMESSAGE,
} = ExploreCardConstants;

type MessageType =
  | typeof MESSAGE_TYPE_DEFAULT
  | typeof MESSAGE_TYPE_PHOTOCOMMENT
  | typeof MESSAGE_TYPE_STREAMCOMMENT
  | typeof MESSAGE_TYPE_STREAMMESSAGE;

/** Votes on stories, and messages to the people whom they show. */
export abstract class StoryVotes extends StoryTable {
  private shouldCheckUnlockTriggers = true;
  /** The photo that the member is looking at, and its card. A comment is about this photo. */
  private selected = { key: "", photoIndex: 0 };
  /** Stories to which a message is on its way. */
  private readonly writtenTo = new Set<Story>();

  /**
   * Replaces the notice on the screen, or removes it with null. When the notice of a comment goes,
   * its card leaves.
   */
  private tell(notice: Notice | null): void {
    const { notice: last } = this.state;
    this.change({ notice });
    if (last?.kind !== "commentSent") {
      return;
    }
    if (isInHand(this.state.pauses, last.card.key)) {
      // The member is writing more, or just about to vote.
      this.setCardPause(last.card, "comment", false);
    } else {
      this.leave(last.card, "right");
    }
  }

  readonly onNoticeGone = (): void => this.tell(null);

  /** Enough likes open the list of visitors. That it has opened is told once. */
  protected async checkUnlockTriggers(): Promise<void> {
    try {
      const unlockTriggers =
        this.shouldCheckUnlockTriggers && (await ExploreController.getUnlockTriggers());
      if (!unlockTriggers || !this.shouldCheckUnlockTriggers) {
        return;
      }
      this.change({ unlockTriggers });
      const { applyLogic, justUnlocked, votesNeeded } = unlockTriggers;
      if (applyLogic && justUnlocked === "visitors" && Number(votesNeeded) <= 0) {
        this.shouldCheckUnlockTriggers = false;
        this.tell({ kind: "visitorsUnlocked" });
      }
    } catch (error) {
      console.error("Could not ask what likes open", error);
    }
  }

  // Votes

  protected onThrown(card: StackCard, direction: SwipeDirection): void {
    if (direction === "right") {
      this.like(card);
    } else {
      this.passOver(card);
    }
  }

  protected onElapsed(card: StackCard): void {
    this.skip(card, true);
  }

  /** A skip, or in the older game a no. */
  private async passOver(card: StackCard): Promise<void> {
    const { userId } = card.story;
    this.voting.add(userId);
    await (isDiscover() ? this.dislike(card) : this.skip(card, false));
    this.endVote(userId);
  }

  private async skip({ story }: StackCard, auto: boolean): Promise<void> {
    try {
      await ExploreController.skipPerson(story.identifier ?? "", isSmartMatch(story), auto);
    } catch (error) {
      console.error("Could not skip somebody", error);
    }
  }

  private async dislike({ story }: StackCard): Promise<void> {
    const { identifier, userId } = story;
    try {
      await ExploreController.dislikePerson(
        identifier ?? "",
        userId ?? 0,
        isSmartMatch(story),
        isDiscover(),
      );
    } catch (error) {
      console.error("Could not dislike somebody", error);
    }
  }

  /**
   * Sends the like, while the card is leaving already. If the like gets lost, the story comes
   * again; if it is refused, it doesn't.
   */
  protected async like(card: StackCard): Promise<boolean> {
    const { identifier, userId, relation } = card.story;
    const isMatch =
      PersonRelation.userLikedMe(relation) || PersonRelation.userSuperLikedMe(relation);
    const { round } = this;
    this.voting.add(userId);
    try {
      const isLiked = await this.whileHere(
        ExploreController.likePerson(
          identifier ?? "",
          userId ?? 0,
          isSmartMatch(card.story),
          isDiscover(),
          isMatch,
        ),
      );
      if (!isLiked) {
        return false;
      }
    } catch (error) {
      console.error("Could not like somebody", error);
      // Refused each time, the story would come again and again.
      if (round === this.round && !isRefusal(error)) {
        this.change({ stack: bringBack(this.state.stack, card) });
      }
      return false;
    } finally {
      this.endVote(userId);
    }
    await this.congratulate(card.story, isMatch);
    this.checkUnlockTriggers();
    return true;
  }

  /**
   * Waits until the member has stopped writing to the next person or dragging their card. Otherwise
   * a dialog would take over the keyboard, and words meant for one person would go to another.
   */
  private readonly untilFree = (): Promise<void> =>
    this.untilInFront(this.navigation, () => hasBusyHands(this.state.pauses));

  private async congratulate(story: Story, isMatch: boolean): Promise<void> {
    if (isMatch || isSmartMatch(story)) {
      await this.whileHere(
        showMatch(story, this.untilFree, (message, source) =>
          this.send(MESSAGE_TYPE_DEFAULT, story, message, source),
        ),
      );
    }
  }

  /**
   * The card of a story, if its buttons count now. They don't while another card is still leaving
   * above it: the second press of a double tap would vote on somebody whom the member hasn't seen.
   * Nor do they during a super-like.
   */
  protected openCardOf(story: Story): StackCard | undefined {
    const { stack, pauses } = this.state;
    const isCovered = stack.cards?.some(({ isLeaving }) => isLeaving);
    return isCovered || pauses.page.includes("superLike") ? undefined : this.cardOf(story);
  }

  /** After a yes the next person comes, but whoever likes a live stream goes on watching. */
  private goOn(card: StackCard): void {
    if (!isLive(card.story)) {
      this.leave(card, "right");
    }
  }

  readonly onPressLike = async (story: Story): Promise<boolean> => {
    const card = this.openCardOf(story);
    if (!card) {
      return false;
    }
    this.goOn(card);
    return this.like(card);
  };

  /** A skip, or in the older game a no. */
  readonly onPressSkip = (story: Story): void => {
    const card = this.openCardOf(story);
    if (card) {
      this.leave(card, "left");
      this.onThrown(card, "left");
    }
  };

  /** True once the other member has been super-liked. */
  readonly superLike = async (story: Story): Promise<boolean> => {
    const card = this.openCardOf(story);
    if (!card) {
      return false;
    }
    this.setPause("superLike", true);
    this.voting.add(story.userId);
    try {
      return (await this.agreesToSuperLike(story)) && (await this.sendSuperLike(card));
    } catch (error) {
      console.error("Could not super-like somebody", error);
      tellFailure(error);
      return false;
    } finally {
      this.hideHeart();
      this.endVote(story.userId);
      this.setPause("superLike", false);
    }
  };

  private hideHeart(): void {
    if (this.state.notice?.kind === "superLiked") {
      this.tell(null);
    }
  }

  private async agreesToSuperLike(story: Story): Promise<boolean> {
    if (this.state.superLikeData?.hasFree) {
      this.tell({ kind: "superLiked" });
      // The free super-like may have been used on a profile since, and credits are never taken
      // unasked.
      this.change({ superLikeData: await this.whileHere(ExploreController.getSuperLikeGetData()) });
    }
    const { hasFree = false, cost = null } = this.state.superLikeData ?? {};
    // Whether this person has been super-liked already, and only the answer got lost.
    const isPaid = () => this.whileHere(ExploreController.hasSuperLiked(story.userId ?? 0));
    if (!BuyDialogRule.shouldShowBuyDialog(hasFree) || (await isPaid())) {
      return true;
    }
    this.hideHeart();
    const dialog = DialogFactory.createSuperLikeBuyDialog(personOf(story), cost);
    await this.untilFree();
    const { action } = await this.whileHere(dialog.show());
    return action === "ok";
  }

  private async sendSuperLike(card: StackCard): Promise<boolean> {
    const { userId, relation: before } = card.story;
    this.tell({ kind: "superLiked" });
    const { success, relation } = await this.whileHere(
      ExploreController.superLikePerson(userId ?? 0),
    );
    this.hideHeart();
    if (success || PersonRelation.iSuperLikedUser(relation)) {
      this.useUpFreeSuperLike();
      this.goOn(card);
      return true;
    }
    if (PersonRelation.iLikedUser(relation)) {
      // Without credits, the server has made a like of it.
      await this.congratulate(card.story, PersonRelation.isMatch(before));
      this.goOn(card);
    }
    return false;
  }

  /**
   * Notes at once that the free super-like is gone: until the server has said so, the next one
   * would be paid for unasked.
   */
  private useUpFreeSuperLike(): void {
    const { superLikeData } = this.state;
    if (superLikeData?.hasFree) {
      const used = Object.assign(superLikeData.clone(), { hasFree: false });
      this.change({ superLikeData: used });
      this.loadSuperLikeData();
    }
  }

  // Messages

  readonly onPhotoIndexChanged = (
    identifier: string | null,
    photoIndex: number,
    isTyping: boolean,
  ): void => {
    const card = this.find(({ story }) => story.identifier === identifier);
    if (card) {
      this.selected = { key: card.key, photoIndex };
      this.setCardPause(card, "morePhotos", photoIndex > 0);
      this.setCardPause(card, "typing", isTyping);
    }
  };

  readonly onDraftChanged = (story: Story, hasDraft: boolean): void =>
    this.setCardPause(this.cardOf(story), "draft", hasDraft);

  readonly onTypingChanged = (story: Story, isTyping: boolean): void =>
    this.setCardPause(this.cardOf(story), "typing", isTyping);

  /** Time runs again, so that the next person can come. */
  readonly onStreamEnded = (story: Story): void =>
    this.setCardPause(this.cardOf(story), "stream", false);

  readonly onPressMorePhotos = (story: Story): void =>
    this.change({ pressedOn: this.cardOf(story)?.key ?? null });

  /** A finger rests on the photo, to see it without what lies over it. */
  readonly onStoryHoldStart = (story: Story): void =>
    this.setCardPause(this.cardOf(story), "look", true);

  readonly onStoryHoldEnd = (story: Story): void =>
    this.setCardPause(this.cardOf(story), "look", false);

  /** True once the message is sent; otherwise its writer still has it, and knows why. */
  readonly sendMessage = async (
    type: MessageType,
    story: Story,
    text: string,
  ): Promise<boolean> => {
    try {
      return await this.send(type, story, text);
    } catch (error) {
      console.error("Could not send a message", error);
      tellFailure(error);
      return false;
    }
  };

  /** Sends one message at a time to each person, but to several people at once. */
  private async send(
    type: MessageType,
    story: Story,
    text: string,
    source: string | null = null,
  ): Promise<boolean> {
    if (this.writtenTo.has(story)) {
      return false;
    }
    this.writtenTo.add(story);
    this.setPause("sending", true);
    // The keyboard closes now: once the message is sent, the member may be writing to the next
    // person.
    dismissKeyboard();
    try {
      switch (type) {
        case MESSAGE_TYPE_PHOTOCOMMENT:
          return await this.sendComment(story, text);
        case MESSAGE_TYPE_STREAMCOMMENT:
          return await this.sendStreamComment(story, text);
        case MESSAGE_TYPE_STREAMMESSAGE:
          return await this.sendToRoom(story, text);
        default:
          return await this.sendPlain(story, text, source);
      }
    } finally {
      this.writtenTo.delete(story);
      this.setPause("sending", this.writtenTo.size > 0);
    }
  }

  private async sendComment(story: Story, text: string): Promise<boolean> {
    const card = this.cardOf(story);
    const index = card?.key === this.selected.key ? this.selected.photoIndex : 0;
    const photo = story.photos?.[index];
    if (!card || !photo) {
      return false;
    }
    const { identifier } = story;
    const userId = story.userId ?? 0;
    const photoId = Number(photo.photoId);
    const { round } = this;
    const words = wordsTo(story);
    const write = async () => {
      const isTaken = await writeOnce({ userId, photoId, text }, () =>
        ExploreController.photoComment(identifier ?? "", userId, photoId, text),
      );
      if (isTaken && words.text === text) {
        // Also when the member has left: the comment would be offered again. What was typed since
        // then is the next one.
        words.text = "";
      }
      return isTaken;
    };
    let isSent = false;
    try {
      isSent = await this.whileHere(write());
    } finally {
      if (!isSent && round === this.round && this.cardOf(story) !== card) {
        // The card was thrown away before the comment failed: the story comes back, with the words.
        giveBack(words, text);
        this.change({ stack: bringBack(this.state.stack, card) });
      }
    }
    if (isSent) {
      this.setCardPause(card, "comment", true);
      this.tell({ kind: "commentSent", card });
    }
    return isSent;
  }

  /** Sends a comment to a streamer whose stream is over, or hasn't begun. */
  private async sendStreamComment(story: Story, text: string): Promise<boolean> {
    const { identifier } = story;
    const userId = story.userId ?? 0;
    const isSent = await this.whileHere(
      writeOnce({ userId, text }, () =>
        ExploreController.liveStreamComment(identifier ?? "", userId, text),
      ),
    );
    const card = this.cardOf(story);
    if (isSent && card) {
      this.setCardPause(card, "comment", true);
      this.tell({ kind: "commentSent", card });
    }
    return isSent;
  }

  /** Sends a message that everybody in the room reads. */
  private async sendToRoom({ identifier }: Story, text: string): Promise<boolean> {
    const answer = await this.whileHere(
      ExploreController.sendLiveStreamMessage(identifier ?? "", text),
    );
    check(answer?.success === true);
    return true;
  }

  private async sendPlain(story: Story, text: string, source: string | null): Promise<boolean> {
    const userId = story.userId ?? 0;
    const isSent = await writeOnce({ userId, text }, async () => {
      const answer = await ExploreController.sendMessage(userId, text, source);
      check(!answer || answer.success === true);
      return answer !== null;
    });
    if (isSent) {
      this.tell({ kind: "messageSent" });
    }
    return isSent;
  }
}
