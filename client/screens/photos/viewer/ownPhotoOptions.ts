import type { Photo, PhotoType } from "../../../model/photos";

/**
 * What members can do with a photo of their own: "AVATAR" makes it the profile photo, "PUBLIC"
 * shows it to everybody, "PRIVATE" only to those whom they allow.
 */
export type OwnPhotoOption = "AVATAR" | Exclude<PhotoType, "PROFILE"> | "DELETE";

/** Whether the option can be chosen for this photo now. */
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
