/*
 * Defines what goes into and comes out of the pickers and dialogs. A request carries the texts and
 * the values to start with; its response brings back the new value and, except for jobs, locations
 * and languages, the `DialogAction` that closed it. Choices from a list travel as indexes into
 * `options`, not as texts, so the caller must keep the same list in the same order until the
 * response is read.
 */
import { enumeration } from "./BaseEnum";
import { localOnly, record } from "./BaseModel";
import { listOf, type ValueOf } from "./fieldTypes";

/** The button that closed a picker. */
export const DialogAction = enumeration("DialogAction", [
  "POSITIVE",
  "NEGATIVE",
  "NEUTRAL",
  "ITEM_SELECT",
]);
export type DialogAction = ValueOf<typeof DialogAction>;

export class SingleChoiceInputDialogRequest extends record(
  "SingleChoiceInputDialogRequest",
  () => ({
    title: String,
    message: String,
    options: listOf(String),
    /** Index of the option chosen at first; -1 for none. */
    value: Number,
    okButton: String,
    cancelButton: String,
    neutralButton: String,
  }),
) {}

/**
 * With the options "A", "B" and "C", a `value` of 1 means "B". Check `action` before using it,
 * since the dialog can also be closed by a button other than the positive one.
 */
export class SingleChoiceInputDialogResponse extends record(
  "SingleChoiceInputDialogResponse",
  () => ({
    action: DialogAction,
    /** Index of the chosen option. */
    value: Number,
  }),
) {}

export class MultipleChoiceInputDialogRequest extends record(
  "MultipleChoiceInputDialogRequest",
  () => ({
    title: String,
    message: String,
    options: listOf(String),
    /** Indexes of the options ticked at first. */
    selectedOptions: listOf(Number),
    /** Missing or 0 for no limit. */
    maxOptions: Number,
    okButton: String,
    cancelButton: String,
    neutralButton: String,
  }),
) {}

/**
 * The indexes refer to `options` of the request: with "A", "B" and "C", a `value` of [0, 2] means
 * "A" and "C".
 */
export class MultipleChoiceInputDialogResponse extends record(
  "MultipleChoiceInputDialogResponse",
  () => ({
    action: DialogAction,
    /** Indexes of the ticked options. */
    value: listOf(Number),
  }),
) {}

/**
 * The button texts are declared through `localOnly`, apart from the record's fields, whereas the
 * other requests with buttons list them among the fields.
 */
export class DatePickerDialogRequest extends record(
  "DatePickerDialogRequest",
  () => ({
    /** Unix seconds. */
    initialTimestamp: Number,
    value: Number,
  }),
  localOnly<{ okButton: string; cancelButton: string }>(),
) {}

/**
 * `value` is a text here but a number in the request, so it can't be passed back as the next start
 * without converting it.
 */
export class DatePickerResponse extends record("DatePickerResponse", () => ({
  action: DialogAction,
  value: String,
})) {}

export class RangeDialogRequest extends record("RangeDialogRequest", () => ({
  title: String,
  totalMin: Number,
  totalMax: Number,
  minValue: Number,
  maxValue: Number,
  okButton: String,
  cancelButton: String,
})) {}

/**
 * Brings back the chosen part only; the limits `totalMin` and `totalMax` have to be taken from the
 * request.
 */
export class RangeDialogResponse extends record("RangeDialogResponse", () => ({
  action: DialogAction,
  minValue: Number,
  maxValue: Number,
})) {}

export class TextInputDialogRequest extends record("TextInputDialogRequest", () => ({
  title: String,
  message: String,
  placeholder: String,
  value: String,
  okButton: String,
  cancelButton: String,
  neutralButton: String,
})) {}

export class TextInputDialogResponse extends record("TextInputDialogResponse", () => ({
  action: DialogAction,
  value: String,
})) {}

/**
 * Without an `action`, this record can't say which button closed the picker; the same holds for
 * the location and language responses.
 */
export class JobPickerResponse extends record("JobPickerResponse", () => ({
  value: listOf(Number),
})) {}

export class LocationPickerResponse extends record("LocationPickerResponse", () => ({
  value: listOf(Number),
})) {}

export class LanguageDialogResponse extends record("LanguageDialogResponse", () => ({
  selectedOptions: listOf(Number),
})) {}

export const DialogType = enumeration("DialogType", [
  "DEFAULTDIALOG",
  "PREMIUM",
  "BOOST",
  "SPOTLIGHT",
  "FIS",
  "PICKME",
  "INPUT_TEXT",
  "CLIP_REPLAY",
  "NOTINTERESTED",
  "VIP",
  "SUPERLIKE",
]);
export type DialogType = ValueOf<typeof DialogType>;

export class DialogRequest extends record("DialogRequest", () => ({
  type: DialogType,
  id: Number,
  title: String,
  message: String,
  placeholder: String,
  value: String,
  okButton: String,
  cancelButton: String,
  neutralButton: String,
  cost: String,
})) {}

/**
 * `id` is also a field of `DialogRequest`, so an answer can be matched to its dialog. There is no
 * field for an entered text; `TextInputDialogResponse` has one.
 */
export class DialogResponse extends record("DialogResponse", () => ({
  action: DialogAction,
  id: Number,
})) {}
