import { PhotoModule } from "../api/PhotoModule";
import { Permissions } from "../core/Permissions";
import type { ChosenPhoto, ImporterName, Photo, PhotoType } from "../model/photos";
import { AnalyticsController } from "./AnalyticsController";

/** Adds photos to the member's own. */
export class UploadController {
  /** The first profile photo becomes the avatar. The answer holds why a photo was not stored. */
  static uploadPhotos(photos: readonly ChosenPhoto[]) {
    return UploadController.reported(PhotoModule.uploadMultiple(photos));
  }

  /** The avatar stays. */
  static uploadPhoto({ path, type, source }: ChosenPhoto) {
    return UploadController.reported(PhotoModule.upload(path, type, source));
  }

  private static async reported<Answer extends { success: boolean | null } | null>(
    upload: Promise<Answer>,
  ): Promise<Answer> {
    const answer = await upload;
    if (answer?.success) {
      AnalyticsController.logFirebaseEvent(AnalyticsController.EVENT_AVATAR_UPLOAD);
    }
    return answer;
  }

  /** The server fetches the photos later. Of profile photos, the first one becomes the avatar. */
  static importPhotos(
    importer: ImporterName,
    accessToken: string,
    type: PhotoType,
    photos: Photo[],
  ) {
    return PhotoModule.import({ name: importer, accessToken }, type, photos, type === "PROFILE");
  }

  /** The same, waiting for each photo. The answer holds why one was not stored. */
  static importPhotosOneByOne(
    importer: ImporterName,
    accessToken: string,
    type: PhotoType,
    photos: readonly Photo[],
  ) {
    return PhotoModule.importOneByOne({ name: importer, accessToken }, type, photos);
  }

  static async requestPermissionsCamera(): Promise<boolean> {
    const status = await Permissions.request(Permissions.PERMISSION_CAMERA);
    return status === Permissions.STATUS_AUTHORIZED;
  }

  static async requestPermissionsLibrary(): Promise<boolean> {
    const status = await Permissions.request(Permissions.PERMISSION_PHOTOS);
    return status === Permissions.STATUS_AUTHORIZED;
  }
}
