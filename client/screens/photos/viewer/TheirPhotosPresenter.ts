import {
  BuyDialogRule,
  DialogFactory,
  PersonRelationHelper,
  SocialProfileController,
} from "../../../controllers";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import type { Person } from "../../../model/members";
import type { Photo } from "../../../model/photos";
import { answerTo } from "../../../rules/answerTo";
import { tellFailure } from "../../common/tellFailure";
import { PhotoBoxAnswers } from "./PhotoBoxAnswers";
import { PhotoComments } from "./PhotoComments";
import { PhotoPager } from "./PhotoPager";
import { pagesOf, photosOf } from "./viewerPages";

/** Credits, where nobody can tell. */
const USUAL_COST = 100;

type Given = PageProps<typeof Path.PATH_THEIRPROFILE_PHOTOS>;

interface State {
  readonly person: Person | null;
  readonly hasFailed: boolean;
  readonly isAskingAccess: boolean;
  /** Of the member, in credits. */
  readonly superLikeCost: number;
  readonly isSuperLiking: boolean;
  /** Counts the super-likes of photos, each of which shows a heart. */
  readonly hearts: number;
}

/** The member among the photos of another. */
export class TheirPhotosPresenter extends Presenter<State> {
  readonly pager: PhotoPager;
  readonly comments: PhotoComments;
  /** Laid over the record, which may have been read before. */
  private readonly marks = new Map<string | null, Pick<Partial<Photo>, "liked" | "superLiked">>();
  private readonly liking = new Set<string | null>();
  private readonly answers: PhotoBoxAnswers;

  constructor(private readonly given: Given) {
    super({
      person: given.person ?? null,
      hasFailed: false,
      isAskingAccess: false,
      superLikeCost: USUAL_COST,
      isSuperLiking: false,
      hearts: 0,
    });
    this.answers = new PhotoBoxAnswers(given);
    this.pager = new PhotoPager(given.currentPhotoId ?? null);
    this.comments = new PhotoComments(given.userId);
    this.draw();
  }

  protected override onStart(): void {
    this.untilEnd(this.answers.start());
    this.onEachShowing(this.given.navigation, this.ensure);
    this.loadCost();
  }

  private draw(): void {
    const { person } = this.state;
    if (person) {
      const photos = photosOf(person).map((photo) => {
        const marks = this.marks.get(photo.photoId);
        return marks ? Object.assign(photo.clone(), marks) : photo;
      });
      this.pager.show(pagesOf(person, photos));
    }
  }

  private showPerson(person: Person): void {
    this.change({ person, hasFailed: false });
    this.draw();
  }

  /** What the server has taken holds, even if the record can't be read again. */
  private changeRelation(change: typeof PersonRelationHelper.addRelation, token: string): void {
    const { person } = this.state;
    if (person) {
      const relation = change(person.details?.relation, token);
      this.showPerson(PersonRelationHelper.withRelation(person, relation));
    }
  }

  private readonly ensure = (): void => {
    const { person } = this.state;
    const { hasAskedPrivateAccess, hasPrivateAccess } = person?.photos ?? {};
    const mayHaveAccessNow = hasAskedPrivateAccess === true && !hasPrivateAccess;
    if (!person || mayHaveAccessNow) {
      this.load(mayHaveAccessNow);
    }
  };

  readonly load = async (force = false): Promise<void> => {
    try {
      const person = await SocialProfileController.getPerson(this.given.userId, force);
      if (person) {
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

  // Likes

  private mark({ photoId }: Photo, marks: { liked?: boolean; superLiked?: boolean }): void {
    this.marks.set(photoId, { ...this.marks.get(photoId), ...marks });
    this.draw();
  }

  /** Each photo for itself: the next one may be liked while the answer for the first is on its way. */
  readonly likePhoto = async (photo: Photo): Promise<void> => {
    const { photoId, liked } = photo;
    if (this.liking.has(photoId)) {
      return;
    }
    this.liking.add(photoId);
    this.mark(photo, { liked: true });
    try {
      const attempt = await SocialProfileController.likePhoto(this.given.userId, Number(photoId));
      if (attempt.success) {
        this.answers.tell("PHOTOLIKE");
      } else {
        this.mark(photo, { liked: liked === true });
      }
      // Where no more photos may be liked, it has become a like of the member.
      if (attempt.likedUser) {
        this.answers.vote("LIKE");
      }
    } catch (error) {
      console.error("Could not like a photo", error);
      this.mark(photo, { liked: liked === true });
      tellFailure(error);
    } finally {
      this.liking.delete(photoId);
    }
  };

  /** One at a time: the second may cost credits where the first was free. */
  readonly superLikePhoto = this.action("super-like a photo", async (photo: Photo) => {
    const { person } = this.state;
    if (!person || photo.superLiked) {
      return;
    }
    // Asked anew each time: the free one may have gone since, and credits are never taken without a word.
    const { hasFree, cost } = await this.whileHere(this.askForPhotoOffer());
    if (BuyDialogRule.shouldShowBuyDialog(hasFree)) {
      const dialog = DialogFactory.createSuperPhotoLikeBuyDialog(person, cost);
      if ((await answerTo(dialog)) !== "ok") {
        return;
      }
    }
    try {
      await this.sendPhotoSuperLike(photo);
    } catch (error) {
      tellFailure(error);
      throw error;
    }
  });

  private async askForPhotoOffer(): Promise<{ hasFree: boolean | null; cost: number | null }> {
    try {
      return await SocialProfileController.getSuperLikePhotoData();
    } catch (error) {
      console.error("Could not tell what the super-like of a photo costs", error);
      return { hasFree: false, cost: USUAL_COST };
    }
  }

  private async sendPhotoSuperLike(photo: Photo): Promise<void> {
    const id = Number(photo.photoId);
    const attempt = await SocialProfileController.superlikePhoto(this.given.userId, id);
    const { success, hasProfileLiked } = attempt;
    // What was paid in the paywall is answered without them.
    const superLiked = attempt.hasSuperLiked ?? success === true;
    const liked = attempt.hasLiked ?? success === true;
    if (superLiked) {
      this.answers.tell("PHOTOSUPERLIKE");
    } else if (liked) {
      this.answers.tell("PHOTOLIKE");
    }
    if (success) {
      this.mark(photo, { liked, superLiked });
      this.change({ hearts: this.state.hearts + (superLiked ? 1 : 0) });
    }
    if (hasProfileLiked) {
      this.answers.vote("LIKE");
    }
  }

  private async loadCost(): Promise<void> {
    try {
      if (await SocialProfileController.getHasSuperLike()) {
        const { cost } = await SocialProfileController.getSuperLikePersonData();
        this.change({ superLikeCost: cost ?? USUAL_COST });
      }
    } catch (error) {
      console.error("Could not tell what a super-like costs", error);
    }
  }

  readonly superLikePerson = this.action("super-like a member", async () => {
    this.change({ isSuperLiking: true });
    try {
      const attempt = await SocialProfileController.superLikePerson(this.given.userId);
      if (attempt.success) {
        this.changeRelation(PersonRelationHelper.addRelation, "isuperlike");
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
      if (answer?.success) {
        this.noteAccessAsked();
      } else {
        tellFailure(null);
      }
    } catch (error) {
      tellFailure(error);
      throw error;
    } finally {
      this.change({ isAskingAccess: false });
    }
  });

  private noteAccessAsked(): void {
    const { person } = this.state;
    if (person?.photos) {
      const photos = Object.assign(person.photos.clone(), { hasAskedPrivateAccess: true });
      this.showPerson(Object.assign(person.clone(), { photos }));
    }
  }

  /** Only who has written to the member may ask for private photos. */
  readonly startChat = (): void => {
    this.given.navigation.navigate(Path.PATH_CONVERSATION, {
      threadId: this.given.userId,
      handleResponse: ({ action }) => {
        if (action === "SENT_MESSAGE" && !this.state.person?.hasConversation) {
          this.load(true);
        }
      },
    });
  };

  // The menu

  readonly hide = this.action("hide a member", async () => {
    this.pager.closeMenu();
    if (await this.isTaken(SocialProfileController.hidePerson(this.given.userId))) {
      this.answers.leave();
      this.given.onHidden?.();
      this.answers.tell("HIDE");
    }
  });

  readonly block = this.action("block or unblock a member", async () => {
    this.pager.closeMenu();
    const { userId, onBlocked } = this.given;
    if (PersonRelationHelper.iBlockedUser(this.state.person?.details?.relation)) {
      if (await this.isTaken(SocialProfileController.unblockPerson(userId))) {
        this.changeRelation(PersonRelationHelper.removeRelation, "blocked");
        await this.load();
      }
    } else if (await this.isTaken(SocialProfileController.blockPerson(userId))) {
      this.answers.leave();
      onBlocked?.();
      this.answers.tell("BLOCK");
    }
  });

  /** Without a photo it is the member who is reported. */
  readonly report = (photo: Photo | null): void => {
    this.pager.closeMenu();
    this.given.navigation.navigate(Path.PATH_REPORT_ABUSE, {
      userId: this.given.userId,
      photoId: photo?.photoId ?? null,
    });
  };

  private async isTaken(write: Promise<boolean>): Promise<boolean> {
    try {
      const isTaken = await write;
      if (!isTaken) {
        tellFailure(null);
      }
      return isTaken;
    } catch (error) {
      tellFailure(error);
      throw error;
    }
  }
}
