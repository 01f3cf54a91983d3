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

/** The price of a super-like in credits, for when the server can't be asked. */
export const USUAL_COST = 100;

/**
 * The likes given, by photo. A record of the other member that was read before them would offer a
 * super-like again, for credits.
 */
const photoMarks = perSession(() => new Changes<string | null, Photo>());

const asLiked = (photo: Photo) => Object.assign(photo.clone(), { liked: true });
const asSuperLiked = (photo: Photo) => Object.assign(asLiked(photo), { superLiked: true });

interface State {
  /** The photos whose super-like is under way. */
  readonly superLiking: readonly (string | null)[];
  /** How many super-likes were given. Each shows a heart. */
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

  /** The photo with the likes given since it was read. */
  readonly markOn = (photo: Photo): Photo => this.marks.over(photo.photoId, photo);

  /**
   * A second press on the same photo does nothing until the first is answered. Another photo can be
   * liked meanwhile.
   */
  readonly like = async (photo: Photo): Promise<void> => {
    const { photoId } = photo;
    if (this.liking.has(photoId)) {
      return;
    }
    this.liking.add(photoId);
    const end = this.marks.show(photoId, asLiked);
    try {
      const attempt = await SocialProfileController.likePhoto(this.userId, Number(photoId));
      if (attempt.success) {
        this.marks.note(photoId, asLiked);
        this.answers.tell("PHOTOLIKE");
      }
      // When no more photos may be liked, the server takes it for a like of the member.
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
   * Works for each photo on its own, as `like` does. While one super-like is on its way, the next
   * one never counts as free: credits aren't taken without a question.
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
      // Asked anew each time: the free super-like may have been used since.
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
    const end = this.marks.show(photoId, asSuperLiked);
    try {
      const attempt = await SocialProfileController.superlikePhoto(this.userId, Number(photoId));
      const { success, hasProfileLiked } = attempt;
      // The answer lacks these two fields when the member has paid in the paywall.
      const superLiked = attempt.hasSuperLiked ?? success === true;
      const liked = attempt.hasLiked ?? success === true;
      if (superLiked) {
        this.marks.note(photoId, asSuperLiked);
        this.change({ hearts: this.state.hearts + 1 });
        this.answers.tell("PHOTOSUPERLIKE");
      } else if (liked) {
        this.marks.note(photoId, asLiked);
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
