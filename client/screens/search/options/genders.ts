import { Translation } from "../../../core/texts/Translation";
import type { Settings } from "../../../model/memberSettings";
import type { SearchFilter } from "../../../model/searches";

/** Whom members may want to meet: the number that the filter holds, and its text. */
const GENDERS = new Map([
  ["13", "men"],
  ["14", "women"],
  ["15", "everyone"],
]);

/** Not every member is offered all of them. */
export const offeredGenders = (settings: Settings | null) =>
  [...GENDERS]
    .filter(([value]) => !settings?.genderSettings || value in settings.genderSettings)
    .map(([value, name]) => ({
      value,
      label: Translation.get(`socialprofile.profile_searchoptions_with_${name}`),
    }));

/** The filter holds the choice in three fields, which have to agree. */
export const gendersOf = (orientation: string): Partial<SearchFilter> => ({
  genderOrientation: Number(orientation),
  genderMale: GENDERS.get(orientation) !== "women",
  genderFemale: GENDERS.get(orientation) !== "men",
});
