/*
 * Describes photos to the client, with their addresses, sizes and like flags, and finds the
 * picture that stands for a member. Avatars and whole collections both go through the record of a
 * single photo. Plain addresses are made for a given owner and viewer, while the blurred one
 * depends on the picture alone. A single photo or avatar can do without a viewer, but a collection
 * needs one, because it looks up the relation in both directions.
 */
import type * as Records from "../records";
import type { SmallerSize } from "../world/copyPicture";
import type { Member, Photo, PhotoType } from "../world/members";
import { Pictures } from "../world/Pictures";
import type { World } from "../world/World";

/** A photo as `viewer` sees it; null = seen by nobody in particular, as in a live room. */
export function photoRecord(
  world: World,
  viewer: Member | null,
  owner: Member,
  photo: Photo,
): Records.Photo {
  // One blurred picture serves all three sizes below.
  const blurredUrl = world.pictures.blurredUrl(photo.picture);
  const urlOf = (size?: SmallerSize) => world.photoAddresses.of(photo, owner, viewer, size);
  const sizeOf = (size: SmallerSize) => world.pictures.smallerSize(size, photo);
  const [small, thumbnail] = [sizeOf("small"), sizeOf("thumbnail")];
  // Likes belong to the viewer, not to the photo: without a viewer there is no stance, and both
  // like flags fall back to false.
  const stance = viewer ? world.relations.of(viewer, owner) : null;
  return {
    photoId: String(photo.id),
    type: photo.type,
    fullUrl: urlOf(),
    smallUrl: urlOf("small"),
    smallWidth: small.width,
    smallHeight: small.height,
    thumbnailUrl: urlOf("thumbnail"),
    thumbnailWidth: thumbnail.width,
    thumbnailHeight: thumbnail.height,
    fullBlurUrl: blurredUrl,
    smallBlurUrl: blurredUrl,
    thumbnailBlurUrl: blurredUrl,
    fullWidth: photo.width,
    fullHeight: photo.height,
    photoDescription: photo.description,
    isAvatar: owner.avatarId === photo.id,
    liked: stance?.likedPhotos.has(photo.id) ?? false,
    superLiked: stance?.superLikedPhotos.has(photo.id) ?? false,
    isAllowedProfile: photo.isAllowedProfile,
    isAllowedPublic: photo.isAllowedPublic,
    dateAdded: String(photo.addedAt),
    isVideo: photo.video !== null,
  };
}

/**
 * The result is meant to be spread into a larger record, so a member without an avatar adds no
 * `avatar` key at all.
 */
export function avatarRecord(
  world: World,
  viewer: Member | null,
  owner: Member,
): { avatar?: Records.Photo } {
  const avatar = world.photos.avatar(owner);
  return avatar ? { avatar: photoRecord(world, viewer, owner, avatar) } : {};
}

/** The address of the avatar, or of a plain figure for members without a photo. */
export function avatarUrl(world: World, member: Member, isBlurred = false): string {
  const picture = world.photos.avatar(member)?.picture;
  // Without an avatar the plain figure is the answer even where a blurred one is wanted.
  if (picture === undefined) {
    return world.pictures.url(Pictures.nobody);
  }
  return isBlurred
    ? world.pictures.blurredUrl(picture)
    : world.pictures.smallerUrl("small", picture);
}

const ofType = ({ photos }: Member, wanted: PhotoType) =>
  photos.filter(({ type }) => type === wanted);

export const photoCountsRecord = (owner: Member): Records.PhotoCollection => ({
  photoCountProfile: ofType(owner, "PROFILE").length,
  photoCountPublic: ofType(owner, "PUBLIC").length,
  photoCountPrivate: ofType(owner, "PRIVATE").length,
});

/** Private photos are only counted for those who may not see them. */
export function photoCollectionRecord(
  world: World,
  viewer: Member,
  owner: Member,
): Records.PhotoCollection {
  const mine = world.relations.of(viewer, owner);
  // The direction matters: what the viewer has asked for stands in the viewer's relation to the
  // owner, but access is granted in the owner's relation to the viewer. Swapped, private photos
  // would open to whoever gave access instead of whoever received it.
  const hasPrivateAccess = viewer === owner || world.relations.of(owner, viewer).givesPrivateAccess;
  const records = (type: PhotoType) =>
    ofType(owner, type).map((photo) => photoRecord(world, viewer, owner, photo));
  // For a viewer without access to an owner's 3 private photos, `photoCountPrivate` is 3 and
  // `photosPrivate` is empty.
  return {
    hasPrivateAccess,
    hasAskedPrivateAccess: mine.hasAskedPrivateAccess,
    hasAskedUploadProfilePhoto: mine.hasAskedProfilePhoto,
    ...photoCountsRecord(owner),
    photosProfile: records("PROFILE"),
    photosPublic: records("PUBLIC"),
    photosPrivate: hasPrivateAccess ? records("PRIVATE") : [],
  };
}
