import type { Photo } from "../../model/photos";

/** The widths that a photo's smaller pictures are assumed to have when the server doesn't say. */
const THUMBNAIL_PIXELS = 75;
const SMALL_PIXELS = 320;

/** In device pixels. */
export interface PictureBox {
  readonly width: number;
  readonly height: number;
}

/**
 * The address of the smallest picture of a photo that fills the box without being enlarged, else of
 * the largest; null for none.
 */
export function findPhotoAddress(photo: Photo, box: PictureBox, isBlurred: boolean): string | null {
  if (photo.fullUrl === "") {
    return null;
  }
  const sizes = [
    {
      address: isBlurred ? photo.thumbnailBlurUrl : photo.thumbnailUrl,
      width: photo.thumbnailWidth || THUMBNAIL_PIXELS,
      height: photo.thumbnailHeight,
    },
    {
      address: isBlurred ? photo.smallBlurUrl : photo.smallUrl,
      width: photo.smallWidth || SMALL_PIXELS,
      height: photo.smallHeight,
    },
    {
      // The full address of a video is the video itself, not a picture.
      address: photo.isVideo ? null : isBlurred ? photo.fullBlurUrl : photo.fullUrl,
      width: Number.POSITIVE_INFINITY,
      height: null,
    },
  ].filter(({ address }) => address);
  const fitting = sizes.find(
    ({ width, height }) => width >= box.width && (height || width) >= box.height,
  );
  return (fitting ?? sizes.at(-1))?.address ?? null;
}
