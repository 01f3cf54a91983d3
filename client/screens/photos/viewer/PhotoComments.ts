import { UnsentTexts } from "../../../api/cache/UnsentTexts";
import { perSession } from "../../../api/perSession";
import { isRefusedWith } from "../../../api/refusals";
import { SocialProfileController } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";
import type { Photo } from "../../../model/photos";
import { tellFailure } from "../../common/tellFailure";
import { haveArrivedAfterAll, writeOnce } from "../../common/writeOnce";

interface State {
  /** The unsent texts, by the id of their photo. */
  readonly texts: { readonly [photoId: string]: string };
  /** The photos whose comments are on their way. */
  readonly sending: readonly (string | null)[];
  readonly isSent: boolean;
}

const known = perSession(() => new Map<number, PhotoComments>());

/**
 * The comments on the photos of one member. Each photo keeps its text until that is sent, also when
 * the page or the app was closed meanwhile.
 */
export class PhotoComments extends Presenter<State> {
  static of(userId: number): PhotoComments {
    const comments = known().get(userId) ?? new PhotoComments(userId);
    known().set(userId, comments);
    return comments;
  }

  private readonly unsent: UnsentTexts;
  private readonly names: string;

  private constructor(private readonly userId: number) {
    const unsent = new UnsentTexts();
    const names = `comment_${userId}_`;
    const texts = unsent.names(names).map((name) => [name.slice(names.length), unsent.get(name)]);
    super({ texts: Object.fromEntries(texts), sending: [], isSent: false });
    this.unsent = unsent;
    this.names = names;
  }

  textFor({ photoId }: Photo): string {
    return this.state.texts[String(photoId)] ?? "";
  }

  readonly write = ({ photoId }: Photo, text: string): void => this.keep(String(photoId), text);

  private keep(photoId: string, text: string): void {
    this.unsent.set(this.names + photoId, text);
    this.change({ texts: { ...this.state.texts, [photoId]: text } });
  }

  /** Takes away the texts that have arrived although sending them has failed. */
  readonly dropSent = async (): Promise<void> => {
    const { userId } = this;
    for (const [photoId, text] of Object.entries(this.state.texts)) {
      const isOpen = text !== "" && !this.state.sending.includes(photoId);
      const isSent =
        isOpen && (await haveArrivedAfterAll({ userId, photoId: Number(photoId), text }));
      if (isSent && this.state.texts[photoId] === text) {
        this.keep(photoId, "");
        this.change({ isSent });
      }
    }
  };

  /**
   * A second press for the same photo does nothing; a comment on another one can be sent meanwhile.
   */
  readonly send = async (photo: Photo): Promise<void> => {
    const { photoId } = photo;
    const text = this.textFor(photo);
    if (this.state.sending.includes(photoId) || text.trim() === "") {
      return;
    }
    this.change({ sending: [...this.state.sending, photoId] });
    try {
      if (!(await this.comment(Number(photoId), text))) {
        return;
      }
      // A text that was changed meanwhile is the next comment.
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
      this.change({ sending: this.state.sending.filter((id) => id !== photoId) });
    }
  };

  private comment(photoId: number, text: string): Promise<boolean> {
    const { userId } = this;
    return writeOnce({ userId, photoId, text }, async () => {
      const { success } = await SocialProfileController.commentOnPhoto(userId, photoId, text);
      return success === true;
    });
  }

  readonly forgetSent = (): void => this.change({ isSent: false });
}
