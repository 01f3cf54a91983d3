import { Translation } from "../../../core/texts/Translation";
import type { ImporterName } from "../../../model/photos";

type Subject = "title" | "fetching" | "empty" | "importing";

/** A text of the import, of which there is one for Facebook and one for Instagram. */
export const importText = (subject: Subject, importer: ImporterName): string =>
  Translation.get(`socialprofile.screen_importphoto_${subject}_${importer.toLowerCase()}`);
