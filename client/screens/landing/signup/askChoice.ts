/*
 * Opens a picker for one of several texts or for a birth date and turns its answer into a plain
 * value. Both functions fill a request with a start value and the shared buttons, and count the
 * answer only if the action is "POSITIVE".
 */
import { type BirthDay, birthDayOf, dateOf } from "../../../core/birthDay";
import { PickerModule } from "../../../core/PickerModule";
import { Translation } from "../../../core/Translation";
import { Utils } from "../../../core/Utils";
import { DatePickerDialogRequest, SingleChoiceInputDialogRequest } from "../../../model/pickers";

/** Where the wheels stand for whoever hasn't chosen yet. */
const USUAL_AGE = 35;

/**
 * A function, so that the texts are looked up when a picker opens and not when the module loads.
 */
const buttons = () => ({
  okButton: Translation.get("shared.filterrow_apply"),
  cancelButton: Translation.get("shared.filterrow_cancel"),
});

/** Lets the member choose one of the texts. Null when they keep what they had. */
export async function askForOption(
  title: string,
  options: readonly string[],
  chosen: number | null,
): Promise<number | null> {
  const request = Object.assign(new SingleChoiceInputDialogRequest(), buttons(), {
    title,
    options,
    value: chosen ?? 0,
  });
  const { action, value } = await PickerModule.showSingleChoiceInputDialog(request);
  // `??` and not `||`, since 0 is a valid choice.
  return action === "POSITIVE" ? (value ?? null) : null;
}

/**
 * Null when the picker is closed without confirming.
 */
export async function askForBirthDay(chosen: BirthDay | null): Promise<BirthDay | null> {
  const today = birthDayOf(new Date());
  const start = dateOf(chosen ?? { ...today, year: today.year - USUAL_AGE });
  const request = Object.assign(new DatePickerDialogRequest(), buttons(), {
    initialTimestamp: Utils.dateToUnixTimestamp(start),
  });
  const { action, value } = await PickerModule.showDatePickerDialog(request);
  // The picker counts in seconds, `Date` in milliseconds.
  return action === "POSITIVE" && value !== undefined ? birthDayOf(new Date(value * 1000)) : null;
}
