import { Translation } from "../../core/texts/Translation";
import type { Photo } from "../../model/photos";

/** The name of a photo in a grid, for screen readers. The first photo has the place 1. */
export const photoName = ({ photoDescription }: Photo, place: number): string =>
  [`${Translation.get("explore.screen_photopicker_tab_photo")} ${place}`, photoDescription]
    .filter(Boolean)
    .join(", ");
