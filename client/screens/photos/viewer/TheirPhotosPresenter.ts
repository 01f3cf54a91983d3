import { asDecided, decisions } from "../../../api/members/decisions";
import { DialogFactory, PersonRelation, SocialProfileController } from "../../../controllers";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import type { Person } from "../../../model/members";
import type { Photo } from "../../../model/photos";
import { answerTo } from "../../../rules/answerTo";
import { check } from "../../common/check";
import { tellFailure } from "../../common/tellFailure";
import { PhotoBoxAnswers } from "./PhotoBoxAnswers";
import { PhotoComments } from "./PhotoComments";
import { PhotoLikes, USUAL_COST } from "./PhotoLikes";
import { PhotoPager } from "./PhotoPager";
import { pagesOf, photosOf } from "./viewerPages";

type Given = PageProps<typeof Path.PATH_THEIRPROFILE_PHOTOS>;

interface State {
  readonly person: Person | null;
  readonly hasFailed: boolean;
  readonly isAskingAccess: boolean;
  /** What a super-like of this member costs, in credits; 0 while there is a free one. */
  readonly superLikeCost: number;
  readonly isSuperLiking: boolean;
}

/** The photos of another member, and all that the signed-in member does there. */
export class TheirPhotosPresenter extends Presenter<State> {
  readonly pager = new PhotoPager();
  readonly likes: PhotoLikes;
  readonly comments: PhotoComments;
  private readonly answers: PhotoBoxAnswers;
  /**
   * The record of the other member that was read last. `askedAt` is what `decisions().now` was when
   * it was asked for, or 0 for the record that the opener has handed on.
   */
  private copy: Person | null;
  private askedAt = 0;

  constructor(private readonly given: Given) {
    super({
      person: null,
      hasFailed: false,
      isAskingAccess: false,
      superLikeCost: USUAL_COST,
      isSuperLiking: false,
    });
    this.copy = given.person ?? null;
    this.answers = new PhotoBoxAnswers(given);
    this.pager.openOn(given.currentPhotoId);
    this.likes = new PhotoLikes(given.userId, this.answers, given.navigation);
    this.comments = PhotoComments.of(given.userId);
    this.draw();
  }

  protected override onStart(): void {
    this.untilEnd(this.answers.start());
    this.untilEnd(this.likes.start());
    this.comments.forgetSent();
    this.untilEnd(this.likes.watch(() => this.draw()));
    this.untilEnd(decisions().watch((userId) => userId === this.given.userId && this.draw()));
    this.untilEnd(this.comments.watch(this.noteConversation));
    this.onEachShowing(this.given.navigation, this.ensure);
    this.onEachShowing(this.given.navigation, this.comments.dropSent);
    this.loadCost();
  }

  private draw(): void {
    const { currentPhotoId, boxStyle } = this.given;
    if (this.copy) {
      const person = asDecided(this.copy, this.askedAt);
      this.change({ person });
      if (!this.pager.page && !currentPhotoId && boxStyle === "DISCOVER") {
        // The card of the explore game shows the profile photo, but doesn't know its id.
        this.pager.openOn(person.avatar?.photoId);
      }
      this.pager.show(pagesOf(person, photosOf(person).map(this.likes.markOn)));
    }
  }

  private showPerson(copy: Person): void {
    this.copy = copy;
    this.draw();
  }

  /**
   * Loads the other member again if they may have given or ended access to their private photos
   * meanwhile.
   */
  private readonly ensure = (): void => {
    const { person } = this.state;
    const { hasAskedPrivateAccess, hasPrivateAccess } = person?.photos ?? {};
    const mayHaveChanged = hasAskedPrivateAccess === true || hasPrivateAccess === true;
    if (!person || mayHaveChanged) {
      this.load(mayHaveChanged);
    }
  };

  readonly load = async (force = false): Promise<void> => {
    this.change({ hasFailed: false });
    const asked = decisions().now;
    try {
      const person = await SocialProfileController.getPerson(this.given.userId, force);
      if (person) {
        this.askedAt = asked;
        this.showPerson(person);
        return;
      }
    } catch (error) {
      console.error("Could not load the member whose photos are shown", error);
    }
    this.change({ hasFailed: true });
  };

  readonly close = (): void => this.answers.close();

  readonly voteYes = (): void => this.answers.vote("LIKE");

  readonly voteNo = (): void => this.answers.vote("DISLIKE");

  private async loadCost(): Promise<void> {
    try {
      if (await SocialProfileController.getHasSuperLike()) {
        const { cost, hasFree } = await SocialProfileController.getSuperLikePersonData(
          this.given.userId,
        );
        this.change({ superLikeCost: hasFree ? 0 : (cost ?? USUAL_COST) });
      }
    } catch (error) {
      console.error("Could not tell what a super-like costs", error);
      this.change({ superLikeCost: USUAL_COST });
    }
  }

  /**
   * The page shows the price. If that has gone up since, as by a super-like of a photo that took
   * the free one, the member is asked.
   */
  private async isAgreed(): Promise<boolean> {
    const { superLikeCost: shown } = this.state;
    await this.loadCost();
    const { person, superLikeCost } = this.state;
    if (!person || superLikeCost <= shown) {
      return person !== null;
    }
    await this.untilInFront(this.given.navigation);
    const dialog = DialogFactory.createSuperLikeBuyDialog(person, superLikeCost);
    return (await answerTo(dialog)) === "ok";
  }

  readonly superLikePerson = this.action("super-like a member", async () => {
    this.change({ isSuperLiking: true });
    try {
      if (!(await this.isAgreed())) {
        return;
      }
      const attempt = await SocialProfileController.superLikePerson(this.given.userId);
      if (attempt.success) {
        this.answers.vote("SUPERLIKE");
      } else if (attempt.hasLiked) {
        this.answers.vote("LIKE");
      }
    } catch (error) {
      tellFailure(error);
      throw error;
    } finally {
      this.change({ isSuperLiking: false });
    }
  });

  // Private photos

  readonly askForAccess = this.action("ask for private photos", async () => {
    this.change({ isAskingAccess: true });
    try {
      const answer = await SocialProfileController.requestPrivatePhotoAccess(this.given.userId);
      check(answer?.success === true);
      this.noteAccessAsked();
    } catch (error) {
      tellFailure(error);
      throw error;
    } finally {
      this.change({ isAskingAccess: false });
    }
  });

  private noteAccessAsked(): void {
    const { copy } = this;
    if (copy?.photos) {
      const photos = Object.assign(copy.photos.clone(), { hasAskedPrivateAccess: true });
      this.showPerson(Object.assign(copy.clone(), { photos }));
    }
  }

  /** A comment begins a conversation. */
  private readonly noteConversation = (): void => {
    const { copy } = this;
    if (this.comments.state.isSent && copy && !copy.hasConversation) {
      this.showPerson(Object.assign(copy.clone(), { hasConversation: true }));
    }
  };

  /** Only members who have written to the other one may ask for private photos. */
  readonly startChat = (): void => {
    this.given.navigation.navigate(Path.PATH_CONVERSATION, {
      threadId: this.given.userId,
      otherUser: this.state.person,
      handleResponse: ({ action }) => {
        if (action === "SENT_MESSAGE" && !this.state.person?.hasConversation) {
          this.load(true);
        }
      },
    });
  };

  // The menu

  readonly hide = this.action("hide a member", async () => {
    await this.ensureTaken(SocialProfileController.hidePerson(this.given.userId));
    this.answers.leave();
    this.given.onHidden?.();
    this.answers.tell("HIDE");
  });

  readonly block = this.action("block or unblock a member", async () => {
    const { userId, onBlocked } = this.given;
    if (PersonRelation.iBlockedUser(this.state.person?.details?.relation)) {
      await this.ensureTaken(SocialProfileController.unblockPerson(userId));
      await this.load();
    } else {
      await this.ensureTaken(SocialProfileController.blockPerson(userId));
      this.answers.leave();
      onBlocked?.();
      this.answers.tell("BLOCK");
    }
  });

  /** Reports a photo, or without one the member. */
  readonly report = (photo: Photo | null): void => {
    this.given.navigation.navigate(Path.PATH_REPORT_ABUSE, {
      userId: this.given.userId,
      photoId: photo?.photoId ?? null,
    });
  };

  /** After a failure the member is told, and the action ends. */
  private async ensureTaken(write: Promise<boolean>): Promise<void> {
    try {
      check(await write);
    } catch (error) {
      tellFailure(error);
      throw error;
    }
  }
}
