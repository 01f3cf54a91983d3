import { Photo } from "../../../model/photos";

/** A page of the photos that a member has at another service. */
export interface AlbumPage {
  readonly photos: readonly Photo[];
  /** The mark that the service wants for the following page; null when there is none. */
  readonly next: string | null;
}

type AlbumPhoto = Pick<Photo, "photoId" | "fullUrl" | "smallUrl" | "photoDescription">;

export const albumPhoto = (facts: AlbumPhoto): Photo => Object.assign(new Photo(), facts);
