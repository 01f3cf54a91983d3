/*
 * Chooses the picker by the class of the request and hands it the request and `resolve` unchanged,
 * so each picker gives its own kind of answer.
 */
import {
  DatePickerDialogRequest,
  MultipleChoiceInputDialogRequest,
  SingleChoiceInputDialogRequest,
} from "../../model/pickers";
import { DatePickerDialog } from "./DatePickerDialog";
import { MultipleChoiceInputDialog } from "./MultipleChoiceInputDialog";
import type { PickerLaunch, PickerProps } from "./pickerAnswer";
import { SingleChoiceInputDialog } from "./SingleChoiceInputDialog";

/** The picker for the kind of request; none for a kind that nobody knows. */
export function PickerDialog({
  dialogRequest,
  resolve,
}: PickerProps<PickerLaunch["dialogRequest"]>) {
  // `instanceof` needs a real instance: a plain object with the same fields matches none of the
  // three classes.
  if (dialogRequest instanceof SingleChoiceInputDialogRequest) {
    return <SingleChoiceInputDialog dialogRequest={dialogRequest} resolve={resolve} />;
  }
  if (dialogRequest instanceof MultipleChoiceInputDialogRequest) {
    return <MultipleChoiceInputDialog dialogRequest={dialogRequest} resolve={resolve} />;
  }
  if (dialogRequest instanceof DatePickerDialogRequest) {
    return <DatePickerDialog dialogRequest={dialogRequest} resolve={resolve} />;
  }
  // Nothing is drawn and `resolve` isn't called, so such a request gets no answer from here.
  return null;
}
