import { isRefusedWith } from "../../../api/refusals";
import { UserModule } from "../../../api/UserModule";
import { ExploreController } from "../../../controllers";
import { isConnectionFailure } from "../../../model/isConnectionFailure";
import type { User } from "../../../model/members";
import { NativeError } from "../../../model/NativeError";
import { type ChosenPhoto, Photo } from "../../../model/photos";
import { storePhotos } from "../../common/storePhotos";
import { trackPosting } from "./trackPosting";

const publicIdsOf = (member: User | null) =>
  (member?.photos?.photosPublic ?? []).map(({ photoId }) => photoId);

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
   * when the photo is there: they may go on writing meanwhile.
   */
  async store(readCaption: () => string): Promise<boolean> {
    this.isStored ||= await storePhotos(this.upload());
    const caption = readCaption();
    if (!this.isStored || this.photoId === null || caption === this.caption) {
      return this.isStored;
    }
    const change = ExploreController.updatePhotoDescription(Number(this.photoId), caption);
    const isChanged = await storePhotos(change);
    if (isChanged) {
      this.caption = caption;
    }
    return isChanged;
  }

  private async upload(): Promise<{ success: boolean | null } | null> {
    if (this.photo instanceof Photo) {
      return null;
    }
    const { path, source } = this.photo;
    this.olderIds ??= publicIdsOf(await UserModule.getSelf());
    trackPosting("EXPLORE", "PHOTO_UPLOAD", source);
    try {
      const attempt = await ExploreController.uploadPhoto(path, "PUBLIC", source);
      this.photoId = attempt?.photo?.photoId ?? null;
      return attempt;
    } catch (error) {
      if (this.mayBeStored && isRefusedWith(error, "ERROR_UPLOAD_ALREADYUPLOADED")) {
        const ids = publicIdsOf(await UserModule.getSelf(true));
        this.photoId = ids.find((id) => !this.olderIds?.includes(id)) ?? null;
        return { success: true };
      }
      this.mayBeStored ||= !(error instanceof NativeError) || isConnectionFailure(error);
      throw error;
    }
  }
}
