import { perSession } from "../../../api/perSession";
import { BuyDialogRule, DialogFactory, SocialProfileController } from "../../../controllers";
import { Changes } from "../../../core/Changes";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import type { Person } from "../../../model/members";
import type { Photo } from "../../../model/photos";
import { answerTo } from "../../../rules/answerTo";
import { tellFailure } from "../../common/tellFailure";
import type { PhotoBoxAnswers } from "./PhotoBoxAnswers";

/** Of a super-like in credits, where nobody can tell. */
export const USUAL_COST = 100;

/** By photo. A copy of the member that was read before would offer a super-like again, for credits. */
const photoMarks = perSession(() => new Changes<string | null, Photo>());

const isLiked = (photo: Photo) => Object.assign(photo.clone(), { liked: true });
const isSuperLiked = (photo: Photo) => Object.assign(isLiked(photo), { superLiked: true });

interface State {
  /** The photos whose super-like is under way. */
  readonly superLiking: readonly (string | null)[];
  /** Counts the super-likes, each of which shows a heart. */
  readonly hearts: number;
}

/** The likes that a member gives to the photos of another. */
export class PhotoLikes extends Presenter<State> {
  private readonly liking = new Set<string | null>();
  private readonly marks = photoMarks();

  constructor(
    private readonly userId: number,
    private readonly answers: PhotoBoxAnswers,
    private readonly navigation: Navigation,
  ) {
    super({ superLiking: [], hearts: 0 });
  }

  protected override onStart(): void {
    this.untilEnd(this.marks.watch(() => this.change({})));
  }

  /** The photo as it shows now. */
  readonly markOn = (photo: Photo): Photo => this.marks.over(photo.photoId, photo);

  /** Each photo for itself: the next one may be liked while the answer for the first is on its way. */
  readonly like = async (photo: Photo): Promise<void> => {
    const { photoId } = photo;
    if (this.liking.has(photoId)) {
      return;
    }
    this.liking.add(photoId);
    const end = this.marks.show(photoId, isLiked);
    try {
      const attempt = await SocialProfileController.likePhoto(this.userId, Number(photoId));
      if (attempt.success) {
        this.marks.note(photoId, isLiked);
        this.answers.tell("PHOTOLIKE");
      }
      // Where no more photos may be liked, it has become a like of the member.
      if (attempt.likedUser) {
        this.answers.vote("LIKE");
      }
    } catch (error) {
      console.error("Could not like a photo", error);
      tellFailure(error);
    } finally {
      end();
      this.liking.delete(photoId);
    }
  };

  /**
   * Each photo for itself, too. While one is on its way the next is never taken for free: credits aren't
   * taken without a word.
   */
  readonly superLike = async (photo: Photo, person: Person): Promise<void> => {
    const { photoId } = photo;
    const { superLiking } = this.state;
    if (photo.superLiked || superLiking.includes(photoId)) {
      return;
    }
    const mayBeFree = superLiking.length === 0;
    this.change({ superLiking: [...superLiking, photoId] });
    try {
      // Asked anew each time: the free one may have gone since.
      const { hasFree, cost } = await this.askForOffer(photo);
      if (BuyDialogRule.shouldShowBuyDialog(mayBeFree && hasFree)) {
        await this.untilInFront(this.navigation);
        const dialog = DialogFactory.createSuperPhotoLikeBuyDialog(person, cost);
        if ((await answerTo(dialog)) !== "ok") {
          return;
        }
      }
      await this.sendSuperLike(photo);
    } catch (error) {
      console.error("Could not super-like a photo", error);
      tellFailure(error);
    } finally {
      this.change({ superLiking: this.state.superLiking.filter((id) => id !== photoId) });
    }
  };

  private async askForOffer({
    photoId,
  }: Photo): Promise<{ hasFree: boolean | null; cost: number | null }> {
    try {
      return await SocialProfileController.getSuperLikePhotoData(this.userId, Number(photoId));
    } catch (error) {
      console.error("Could not tell what the super-like of a photo costs", error);
      return { hasFree: false, cost: USUAL_COST };
    }
  }

  private async sendSuperLike({ photoId }: Photo): Promise<void> {
    const end = this.marks.show(photoId, isSuperLiked);
    try {
      const attempt = await SocialProfileController.superlikePhoto(this.userId, Number(photoId));
      const { success, hasProfileLiked } = attempt;
      // What was paid in the paywall is answered without them.
      const superLiked = attempt.hasSuperLiked ?? success === true;
      const liked = attempt.hasLiked ?? success === true;
      if (superLiked) {
        this.marks.note(photoId, isSuperLiked);
        this.change({ hearts: this.state.hearts + 1 });
        this.answers.tell("PHOTOSUPERLIKE");
      } else if (liked) {
        this.marks.note(photoId, isLiked);
        this.answers.tell("PHOTOLIKE");
      }
      if (hasProfileLiked) {
        this.answers.vote("LIKE");
      }
    } finally {
      end();
    }
  }
}
