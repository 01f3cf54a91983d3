import { LiveMeApiModule } from "../api/LiveMeApiModule";
import type { SearchFilter } from "../model/searches";

/** The live partner's codes of whom the member wants to see. */
const EVERYBODY = 1;
const MEN = 2;
const WOMEN = 3;

export function liveGenderOf(filter: SearchFilter | null | undefined): number {
  const [men, women] = [filter?.genderMale === true, filter?.genderFemale === true];
  if (men === women) {
    return EVERYBODY;
  }
  return men ? MEN : WOMEN;
}

/** Live video, which a partner's part of the host application plays. */
export class LiveMeController {
  static async setFilterGender(filter: SearchFilter | null): Promise<void> {
    await LiveMeApiModule.setFilterGender(liveGenderOf(filter));
  }
}
