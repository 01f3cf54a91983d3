/*
 * Lets the member choose one option and answers only when a button is pressed, so the choice can
 * still be changed until then.
 */
import { useState } from "react";
import type { SingleChoiceInputDialogRequest } from "../../model/pickers";
import { ChoiceList } from "./ChoiceList";
import { PickerCard } from "./PickerCard";
import type { PickerProps } from "./pickerAnswer";

/** Answers with the index of the chosen option. */
export function SingleChoiceInputDialog({
  dialogRequest,
  resolve,
}: PickerProps<SingleChoiceInputDialogRequest>) {
  const { title, options, value, okButton, cancelButton } = dialogRequest;
  // Stays null until a row is pressed if the request has no value; OK then answers "POSITIVE" with
  // null.
  const [chosen, setChosen] = useState(value);
  return (
    <PickerCard
      title={title}
      cancelButton={cancelButton}
      okButton={okButton}
      onCancel={() => resolve({ action: "NEGATIVE" })}
      onOk={() => resolve({ action: "POSITIVE", value: chosen })}
    >
      <ChoiceList
        role="radio"
        options={options ?? []}
        chosen={chosen === null ? [] : [chosen]}
        onPress={setChosen}
      />
    </PickerCard>
  );
}
