import { Translation } from "../../../core/texts/Translation";
import type { ImporterName } from "../../../model/photos";

type Subject = "title" | "fetching" | "empty" | "importing";

/** Facebook and Instagram have sentences of their own. */
export const importText = (subject: Subject, importer: ImporterName): string =>
  Translation.get(`socialprofile.screen_importphoto_${subject}_${importer.toLowerCase()}`);
