import { type BirthDay, birthDayOf, dateOf } from "../../../core/birthDay";
import { Utils } from "../../../core/Utils";
import { pickDate } from "../../common/pickValue";

/** The age at which the picker opens when no date has been chosen yet. */
const USUAL_AGE = 35;

/** Null when the member closes the picker without choosing. */
export async function askForBirthDay(chosen: BirthDay | null): Promise<BirthDay | null> {
  const today = birthDayOf(new Date());
  const start = dateOf(chosen ?? { ...today, year: today.year - USUAL_AGE });
  const picked = await pickDate(Utils.dateToUnixTimestamp(start));
  return picked === null ? null : birthDayOf(new Date(picked * 1000));
}
