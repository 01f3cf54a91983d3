/*
 * Shows a date on wheels and answers with the one they were last turned to, or with the preset if
 * nobody touched them.
 */
import { useRef, useState } from "react";
import { Translation } from "../../core/texts/Translation";
import type { DatePickerDialogRequest } from "../../model/pickers";
import { DateWheels } from "./DateWheels";
import { dateOf, earliestDate, selectionOf } from "./dateSelection";
import { PickerCard } from "./PickerCard";
import type { PickerProps } from "./pickerAnswer";

/** Answers with Unix seconds. */
export function DatePickerDialog({ dialogRequest, resolve }: PickerProps<DatePickerDialogRequest>) {
  // Kept in state so that the limit stays the same object while the dialog is open.
  const [earliest] = useState(() => earliestDate());
  const [preset] = useState(() => {
    // The request counts in seconds and `Date` in milliseconds, hence the factor here and the
    // division in the answer.
    const date = new Date(Number(dialogRequest.initialTimestamp) * 1000);
    return dateOf(selectionOf(date), date, earliest);
  });
  // A ref is enough: the wheels draw themselves, and only the OK button reads this.
  const date = useRef(preset);
  return (
    <PickerCard
      title={Translation.get("shared.title_datepicker")}
      cancelButton={dialogRequest.cancelButton}
      okButton={dialogRequest.okButton}
      onCancel={() => resolve({ action: "NEGATIVE" })}
      onOk={() => resolve({ action: "POSITIVE", value: date.current.getTime() / 1000 })}
    >
      <DateWheels
        date={preset}
        earliest={earliest}
        onChange={(changed) => {
          date.current = changed;
        }}
      />
    </PickerCard>
  );
}
