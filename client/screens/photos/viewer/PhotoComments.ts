import { perSession } from "../../../api/perSession";
import { isRefusedWith } from "../../../api/refusals";
import { SocialProfileController } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";
import type { Photo } from "../../../model/photos";
import { tellFailure } from "../../common/tellFailure";

/** What was begun and not sent, by the photo that it is about: the member may close the photos meanwhile. */
const begunTexts = perSession(() => new Map<string | null, string>());

interface State {
  /** The photo whose comment is on its way. */
  readonly sending: string | null;
  readonly isSent: boolean;
}

/** What a member writes about the photos of another. Each photo keeps its text until that was sent. */
export class PhotoComments extends Presenter<State> {
  private readonly texts = begunTexts();

  constructor(private readonly userId: number) {
    super({ sending: null, isSent: false });
  }

  textFor({ photoId }: Photo): string {
    return this.texts.get(photoId) ?? "";
  }

  readonly write = ({ photoId }: Photo, text: string): void => {
    this.texts.set(photoId, text);
    this.change({});
  };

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
