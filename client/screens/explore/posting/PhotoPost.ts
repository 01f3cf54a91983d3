import { ExploreController } from "../../../controllers";
import { type ChosenPhoto, Photo } from "../../../model/photos";
import { storePhotos } from "../../common/storePhotos";
import { trackPosting } from "./trackPosting";

/** A photo on its way to explore. What the server has taken is never sent again. */
export class PhotoPost {
  private isStored = false;
  private photoId: string | null = null;
  /** The caption that the server has. */
  private caption = "";

  constructor(private readonly photo: ChosenPhoto | Photo) {
    if (photo instanceof Photo) {
      this.isStored = true;
      this.photoId = photo.photoId;
      this.caption = photo.photoDescription ?? "";
    }
  }

  /**
   * True once photo and caption are stored; false after a failure, of which the member has been
   * told. The caption is read again after each answer, since they may go on writing meanwhile.
   */
  async store(readCaption: () => string): Promise<boolean> {
    this.isStored ||= await storePhotos(this.upload());
    while (this.isStored && this.photoId !== null && readCaption() !== this.caption) {
      const caption = readCaption();
      const change = ExploreController.updatePhotoDescription(Number(this.photoId), caption);
      if (!(await storePhotos(change))) {
        return false;
      }
      this.caption = caption;
    }
    return this.isStored;
  }

  private async upload(): Promise<{ success: boolean | null } | null> {
    if (this.photo instanceof Photo) {
      return null;
    }
    const { path, source } = this.photo;
    trackPosting("EXPLORE", "PHOTO_UPLOAD", source);
    const attempt = await ExploreController.uploadPhoto(path, "PUBLIC", source);
    this.photoId = attempt?.photo?.photoId ?? null;
    return attempt;
  }
}
