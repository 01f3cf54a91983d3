import type { Photo, PhotoType } from "../../../model/photos";

/** What members do with a photo of their own: "AVATAR" shows it first, a type moves it there. */
export type OwnPhotoOption = "AVATAR" | Exclude<PhotoType, "PROFILE"> | "DELETE";

/** Whether the photo allows it now. */
export function isAllowed(option: OwnPhotoOption, photo: Photo): boolean {
  const { type, isAvatar, isAllowedProfile, isAllowedPublic } = photo;
  switch (option) {
    case "AVATAR":
      return type === "PROFILE" ? !isAvatar : isAllowedProfile === true;
    case "PUBLIC":
      return type !== "PUBLIC" && isAllowedPublic === true;
    case "PRIVATE":
      return type !== "PRIVATE";
    case "DELETE":
      return true;
  }
}
