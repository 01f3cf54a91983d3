/*
 * Titles the page for a new photo by its type: PROFILE has a text of its own, which a missing or
 * unknown type gets too, while PUBLIC and PRIVATE share the other.
 */
import { Translation } from "../../core/texts/Translation";
import { photoTypeOf } from "./photoTypeOf";

/** What the page for a new photo is called. */
export const uploadTitle = (photoType: unknown): string => {
  const isProfile = photoTypeOf(photoType) === "PROFILE";
  return Translation.get(
    `socialprofile.screen_uploadphotoselector_title${isProfile ? "_profile" : ""}`,
  );
};

export const uploadOptions = {
  title: ({ photoType }: { readonly photoType?: unknown }) => uploadTitle(photoType),
};
