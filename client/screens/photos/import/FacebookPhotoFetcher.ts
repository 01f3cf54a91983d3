import { FacebookAlbum, type FacebookRendition } from "../../../model/albums";
import { FacebookModule } from "../../../platform/host";
import { type AlbumPage, albumPhoto } from "./AlbumPage";

/** In pixels. A smaller picture would be blurred in the grid. */
const SMALL_HEIGHT = 225;

const heightOf = ({ height }: FacebookRendition) => height ?? 0;

const highest = (images: readonly FacebookRendition[]) =>
  images.reduce((best, image) => (heightOf(image) > heightOf(best) ? image : best));

/**
 * The smallest picture that is sharp in the grid. Facebook sends the largest one first, which
 * serves when no other is large enough.
 */
const lowestForGrid = (images: readonly FacebookRendition[]) =>
  images.reduce((best, image) =>
    heightOf(image) >= SMALL_HEIGHT && heightOf(image) < heightOf(best) ? image : best,
  );

export function readFacebookAlbum(answer: unknown): AlbumPage {
  const { data, paging } = FacebookAlbum.fromJson(answer) ?? new FacebookAlbum();
  if (!data) {
    throw new Error("Facebook answered without photos");
  }
  const photos = data.flatMap(({ id, name, images }) =>
    images?.length
      ? albumPhoto({
          photoId: id,
          fullUrl: highest(images).source,
          smallUrl: lowestForGrid(images).source,
          photoDescription: name,
        })
      : [],
  );
  // Facebook names a next page after the last one too.
  const next = data.length > 0 ? paging?.cursors?.after : null;
  return { photos, next: next || null };
}

/** The photos that a member has put on Facebook. */
export class FacebookPhotoFetcher {
  static async getPhotos(accessToken: string, limit: number, after: string | null = null) {
    const next = after === null ? "" : `&after=${encodeURIComponent(after)}`;
    const path = `/me/photos/uploaded?fields=name,images&limit=${limit}${next}`;
    return readFacebookAlbum(await FacebookModule.request(path, accessToken));
  }
}
