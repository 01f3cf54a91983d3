/*
 * Fetches one page of a member's Instagram photos and turns the JSON into an AlbumPage. The `next`
 * of one answer can be passed as `maxId` to get the page after it.
 */
import { InstagramAlbum } from "../../../model/albums";
import { BuildSettings } from "../../../platform/constants";
import { getText } from "../../../platform/http";
import { type AlbumPage, albumPhoto } from "./AlbumPage";

export function readInstagramAlbum(answer: unknown): AlbumPage {
  const { data, pagination } = InstagramAlbum.fromJson(answer) ?? new InstagramAlbum();
  // An error answer has no data. Throwing keeps it apart from an empty list, which passes as an
  // album without photos.
  if (!data) {
    throw new Error("Instagram answered without photos");
  }
  // The owner's id is cut from the photo's: "123_456" of user 456 becomes "123".
  const photos = data.map(({ id, user, caption, images }) =>
    albumPhoto({
      photoId: id?.replace(`_${user?.id}`, "") ?? null,
      fullUrl: images?.standard_resolution?.url ?? null,
      smallUrl: images?.low_resolution?.url ?? null,
      photoDescription: caption?.text ?? "",
    }),
  );
  // A missing or empty next_max_id becomes null.
  return { photos, next: pagination?.next_max_id || null };
}

/** The photos that a member has put on Instagram. */
export class InstagramPhotoFetcher {
  static async getPhotos(accessToken: string, maxId: string | null = null) {
    const next = maxId === null ? "" : `&max_id=${encodeURIComponent(maxId)}`;
    const query = `?access_token=${encodeURIComponent(accessToken)}${next}`;
    const address = `${BuildSettings.instagramUrl}/v1/users/self/media/recent/${query}`;
    const { text } = await getText(address);
    return readInstagramAlbum(JSON.parse(text));
  }
}
