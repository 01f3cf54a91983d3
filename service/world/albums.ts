import type { Identity } from "../catalogue/identities";
import { Pictures } from "./Pictures";

/** A photo in somebody's album at Facebook or Instagram. */
interface AlbumPhoto {
  id: string;
  picture: string;
  description: string | null;
}

const descriptions = ["By the sea", null, "Our street", "Spring!", "Sunday morning", null];
const FIRST_ID = 90_001;

/** A few photos of the person, and more of what the person has seen. */
export function albumOf({ gender }: Identity): AlbumPhoto[] {
  const portraits = Pictures.sparePortraits(gender).map((picture) => ({
    picture,
    description: null,
  }));
  const views = Pictures.views().map((picture, index) => ({
    picture,
    description: descriptions[index % descriptions.length] ?? null,
  }));
  return [...portraits, ...views].map((photo, index) => ({
    ...photo,
    id: String(FIRST_ID + index),
  }));
}

/** What Facebook shows beside the person's name. */
export const facebookPicture = (person: Identity): string => albumOf(person)[0]?.picture ?? "";

export const isInAlbum = (picture: string): boolean =>
  [
    ...Pictures.views(),
    ...Pictures.sparePortraits("FEMALE"),
    ...Pictures.sparePortraits("MALE"),
  ].includes(picture);
