import { perSession } from "../../../api/perSession";
import { isRefusedWith } from "../../../api/refusals";
import { SocialProfileController } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";
import type { Photo } from "../../../model/photos";
import { tellFailure } from "../../common/tellFailure";

interface State {
  /** What is being written, by the photo that it is about. */
  readonly texts: { readonly [photoId: string]: string };
  /** The photo whose comment is on its way. */
  readonly sending: string | null;
  readonly isSent: boolean;
}

const known = perSession(() => new Map<number, PhotoComments>());

/**
 * What a member writes about the photos of another. Each photo keeps its text until that was sent, also
 * when the page has been closed meanwhile.
 */
export class PhotoComments extends Presenter<State> {
  static of(userId: number): PhotoComments {
    const comments = known().get(userId) ?? new PhotoComments(userId);
    known().set(userId, comments);
    return comments;
  }

  private constructor(private readonly userId: number) {
    super({ texts: {}, sending: null, isSent: false });
  }

  textFor({ photoId }: Photo): string {
    return this.state.texts[String(photoId)] ?? "";
  }

  readonly write = ({ photoId }: Photo, text: string): void =>
    this.change({ texts: { ...this.state.texts, [String(photoId)]: text } });

  readonly send = async (photo: Photo): Promise<void> => {
    const text = this.textFor(photo);
    if (this.state.sending !== null || text.trim() === "") {
      return;
    }
    this.change({ sending: photo.photoId });
    try {
      const id = Number(photo.photoId);
      const answer = await SocialProfileController.commentOnPhoto(this.userId, id, text);
      if (!answer.success) {
        return;
      }
      // What was typed since then is the next comment.
      if (this.textFor(photo) === text) {
        this.write(photo, "");
      }
      this.change({ isSent: true });
    } catch (error) {
      if (!isRefusedWith(error, "ERROR_MESSAGE_CANNOTCONTACTUSER")) {
        console.error("Could not comment on a photo", error);
        tellFailure(error);
      }
    } finally {
      this.change({ sending: null });
    }
  };

  readonly forgetSent = (): void => this.change({ isSent: false });
}
