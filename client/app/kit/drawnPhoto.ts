/*
 * Builds a Photo whose picture is an SVG held in its own address, with fields that state the
 * picture's true size.
 */
import { Photo } from "../../model/photos";

const LONG_SIDE = 320;

/** A landscape in one colour. Drawn here: the kit page has no server to ask. */
export function drawnPhoto(color: string, shape = 1, fields: Partial<Photo> = {}): Photo {
  // The shape is width over height: 2 gives 320 by 160, and 0.5 gives 160 by 320.
  const width = Math.round(LONG_SIDE * Math.min(1, shape));
  const height = Math.round(LONG_SIDE / Math.max(1, shape));
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="${color}"/><circle cx="50%" cy="40%" r="${Math.min(width, height) / 4}" fill="#fff"/><rect y="80%" width="100%" height="20%" fill="#0004"/></svg>`;
  const url = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  // The caller's fields come last and win. Without a photoId among them, photos of one colour
  // share an id.
  return Object.assign(
    new Photo(),
    {
      photoId: color,
      fullUrl: url,
      smallUrl: url,
      smallWidth: width,
      smallHeight: height,
      thumbnailUrl: url,
    },
    fields,
  );
}
