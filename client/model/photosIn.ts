import type { Photo, PhotoCollection } from "./photos";

/** All photos of a profile that the signed-in member may see. */
export const photosIn = (collection: PhotoCollection | null | undefined): Photo[] => {
  const { photosProfile, photosPublic, photosPrivate } = collection ?? {};
  return [photosProfile, photosPublic, photosPrivate].flatMap((some) => some ?? []);
};
