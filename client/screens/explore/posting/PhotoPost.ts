import { isRefusedWith } from "../../../api/refusals";
import { UserModule } from "../../../api/UserModule";
import { ExploreController } from "../../../controllers";
import { isRefusal } from "../../../model/isRefusal";
import type { User } from "../../../model/members";
import { type ChosenPhoto, Photo } from "../../../model/photos";
import { storePhotos } from "../../common/storePhotos";
import { trackPosting } from "./trackPosting";

const publicPhotosOf = (member: User | null) => member?.photos?.photosPublic ?? [];

const timeOf = ({ dateAdded }: Photo) => Number(dateAdded);

/** A photo on its way to explore. What the server has taken once is never sent again. */
export class PhotoPost {
  private isStored = false;
  private photoId: string | null = null;
  /** As the server has it. */
  private caption = "";
  /** A try has ended without an answer that can be read, so the server may have the photo. */
  private mayBeStored = false;
  /** What the member had before. Null until it is sent: none of these may get its caption. */
  private olderIds: readonly (string | null)[] | null = null;

  constructor(private readonly photo: ChosenPhoto | Photo) {
    if (photo instanceof Photo) {
      this.isStored = true;
      this.photoId = photo.photoId;
      this.caption = photo.photoDescription ?? "";
    }
  }

  /**
   * True once photo and caption are stored. Of a failure the member has been told. The caption is read
   * again after each answer: they may go on writing meanwhile.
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
    this.olderIds ??= publicPhotosOf(await UserModule.getSelf()).map(({ photoId }) => photoId);
    trackPosting("EXPLORE", "PHOTO_UPLOAD", source);
    try {
      const attempt = await ExploreController.uploadPhoto(path, "PUBLIC", source);
      this.photoId = attempt?.photo?.photoId ?? null;
      return attempt;
    } catch (error) {
      if (this.mayBeStored && isRefusedWith(error, "ERROR_UPLOAD_ALREADYUPLOADED")) {
        // An earlier one whose answer got lost may be as new to the app: the last one is meant.
        const last = publicPhotosOf(await UserModule.getSelf(true))
          .filter(({ photoId }) => !this.olderIds?.includes(photoId))
          .sort((a, b) => timeOf(a) - timeOf(b))
          .at(-1);
        this.photoId = last?.photoId ?? null;
        return { success: true };
      }
      this.mayBeStored ||= !isRefusal(error);
      throw error;
    }
  }
}
