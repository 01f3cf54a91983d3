import type { PhotoCounts } from "../../../api/store/PhotoCounts";
import type { Photo, PhotoCollection } from "../../../model/photos";

export const COLUMNS = 3;
/** The most tiles of a grid that isn't the full list, including the one that adds photos. */
const CUT_TO = 9;

export type UploadStatus = Pick<PhotoCounts, "totalStarted" | "totalDone" | "finished">;

/**
 * One square of the grid: a photo, or something that stands for hidden private photos, for photos
 * on their way, for a new one, or for nothing at the end of the last row.
 */
export type PhotoTile =
  | { readonly kind: "photo"; readonly photo: Photo }
  | { readonly kind: "private"; readonly count: number }
  | { readonly kind: "loading"; readonly progress: string }
  | { readonly kind: "add" | "placeholder" };

interface Wishes {
  readonly photos: PhotoCollection;
  /** The progress of the photos that the member is adding; null for the photos of others. */
  readonly uploads: UploadStatus | null;
  readonly showPrivatePhotos: boolean;
  readonly fullList: boolean;
}

/**
 * How many tiles a cut grid will have, by the numbers of photos alone: private ones share a tile.
 */
export function expectedTiles(counts: PhotoCollection): number {
  const { photoCountProfile, photoCountPublic, photoCountPrivate } = counts;
  const count = (photoCountProfile ?? 0) + (photoCountPublic ?? 0) + (photoCountPrivate ? 1 : 0);
  return Math.min(CUT_TO, Math.ceil(count / COLUMNS) * COLUMNS);
}

const timeOf = ({ dateAdded }: Photo) => Number(dateAdded) || 0;

/** The tiles of a grid of photos, the newest first, in whole rows. */
export function photoTiles(wishes: Wishes): { tiles: readonly PhotoTile[]; isCut: boolean } {
  const { photos, uploads, showPrivatePhotos, fullList } = wishes;
  const { photosProfile, photosPublic } = photos;
  const isOpen = showPrivatePhotos || photos.hasPrivateAccess;
  const photosPrivate = (isOpen && photos.photosPrivate) || [];
  const count = photos.photoCountPrivate ?? 0;

  const found: PhotoTile[] = [...photosPrivate, ...(photosProfile ?? []), ...(photosPublic ?? [])]
    .sort((one, other) => timeOf(other) - timeOf(one))
    .map((photo) => ({ kind: "photo", photo }));
  if (photosPrivate.length === 0 && count > 0) {
    found.unshift({ kind: "private", count });
  }

  const limit = uploads ? CUT_TO - 1 : CUT_TO;
  const isCut = !fullList && found.length > limit;
  const tiles = isCut ? found.slice(0, limit) : found;
  if (uploads) {
    const { finished, totalDone, totalStarted } = uploads;
    tiles.unshift(
      finished
        ? { kind: "add" }
        : { kind: "loading", progress: `${totalDone + 1}/${totalStarted}` },
    );
  }
  while (tiles.length % COLUMNS !== 0) {
    tiles.push({ kind: "placeholder" });
  }
  return { tiles, isCut };
}
