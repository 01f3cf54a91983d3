import { Person, type User } from "../../../model/members";
import { PersonRelation } from "../../../model/PersonRelation";
import type { Photo } from "../../../model/photos";

/**
 * A page of the viewer: a photo, the offer to ask for private photos, or the offer of a super-like.
 */
export type ViewerPage =
  | { readonly kind: "photo"; readonly key: string; readonly photo: Photo }
  | { readonly kind: "private" | "superLike"; readonly key: string };

const TYPES: readonly (string | null)[] = ["PROFILE", "PUBLIC", "PRIVATE"];

/** All photos of a member, newest first. */
export function photosOf({ photos }: User | Person): Photo[] {
  const all = [photos?.photosProfile, photos?.photosPublic, photos?.photosPrivate];
  return all
    .flatMap((list) => list ?? [])
    .sort((a, b) => Number(b.dateAdded) - Number(a.dateAdded));
}

/** The pages for a member's photos. `photos` may be changed copies of those in the record. */
export function pagesOf(member: User | Person, photos: readonly Photo[]): ViewerPage[] {
  const { hasPrivateAccess, photoCountPrivate } = member.photos ?? {};
  const isOther = member instanceof Person;
  const maySeeAll = !isOther || hasPrivateAccess === true;
  const pages: ViewerPage[] = photos
    .filter(({ type }) => TYPES.includes(type) && (maySeeAll || type !== "PRIVATE"))
    .map((photo) => ({ kind: "photo", key: String(photo.photoId), photo }));
  if (!maySeeAll && (photoCountPrivate ?? 0) > 0) {
    pages.unshift({ kind: "private", key: "private" });
  }
  if (isOther && !PersonRelation.iSuperLikedUser(member.details?.relation)) {
    pages.push({ kind: "superLike", key: "superLike" });
  }
  return pages;
}

/**
 * The index to show once the pages have changed: that of the same page, or of the one that has
 * taken its place.
 */
export function findPlace(
  pages: readonly ViewerPage[],
  key: string | null,
  before: number,
): number {
  const place = pages.findIndex((page) => page.key === key);
  return place >= 0 ? place : Math.max(0, Math.min(before, pages.length - 1));
}
