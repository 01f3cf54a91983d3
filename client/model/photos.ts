import { record } from "./BaseModel";
import { listOf } from "./fieldTypes";

/**
 * The album of the profile that holds a photo. Only those whom the member has given access see the
 * private one.
 */
export type PhotoType = "PROFILE" | "PUBLIC" | "PRIVATE";

/** A picture on the phone that the member wants to show. */
export interface ChosenPhoto {
  readonly path: string;
  readonly type: PhotoType;
  readonly source: "LIBRARY" | "CAMERA";
}

/** Another service that holds photos of the member. */
export type ImporterName = "FACEBOOK" | "INSTAGRAM";

/** A photo or a video. */
export class Photo extends record("Photo", () => ({
  /** Digits; the methods of the server take it as a number. */
  photoId: String,
  /** One of `PhotoType`. */
  type: String,
  smallUrl: String,
  smallWidth: Number,
  smallHeight: Number,
  thumbnailUrl: String,
  thumbnailWidth: Number,
  thumbnailHeight: Number,
  /** An avatar whose address is empty counts as no picture. */
  fullUrl: String,
  fullWidth: Number,
  fullHeight: Number,
  fullBlurUrl: String,
  smallBlurUrl: String,
  thumbnailBlurUrl: String,
  isAvatar: Boolean,
  likesCount: Number,
  photoDescription: String,
  liked: Boolean,
  superLiked: Boolean,
  isAllowedProfile: Boolean,
  isAllowedPublic: Boolean,
  canMove: Boolean,
  /** Unix seconds. */
  dateAdded: String,
  isVideo: Boolean,
})) {}

export class PhotoCollection extends record("PhotoCollection", () => ({
  hasPrivateAccess: Boolean,
  hasAskedPrivateAccess: Boolean,
  hasAskedUploadProfilePhoto: Boolean,
  photoCountProfile: Number,
  photoCountPublic: Number,
  /** Also counts the photos that `photosPrivate` lacks without access. */
  photoCountPrivate: Number,
  photosProfile: listOf(Photo),
  photosPublic: listOf(Photo),
  photosPrivate: listOf(Photo),
})) {}

export class PhotoUploadAttempt extends record("PhotoUploadAttempt", () => ({
  success: Boolean,
  photo: Photo,
})) {}

/** Several uploads in a row, summed up on the device. */
export class PhotoMultiUploadAttempt extends record("PhotoMultiUploadAttempt", () => ({
  /** At least one photo was stored. */
  success: Boolean,
  photos: listOf(Photo),
})) {}

export class PhotoLikeAttempt extends record("PhotoLikeAttempt", () => ({
  success: Boolean,
  /** The like also counts as a like of the member. */
  likedUser: Boolean,
  /** Tokens as in `PersonDetail`. */
  relation: listOf(String),
})) {}

export class PhotoCommentAttempt extends record("PhotoCommentAttempt", () => ({
  success: Boolean,
  rule: String,
  isPending: Boolean,
  /** Set on the device when the server names the limit of the day. */
  chatLimitReached: Boolean,
})) {}
