/*
 * Lets the member tick several options, up to a maximum if the request sets one. The ticks live in
 * this component's state, and the request isn't changed until it is answered.
 */
import { useState } from "react";
import { Translation } from "../../core/texts/Translation";
import type { MultipleChoiceInputDialogRequest } from "../../model/pickers";
import { PopupFactory } from "../PopupFactory";
import { ChoiceList } from "./ChoiceList";
import { PickerCard } from "./PickerCard";
import type { PickerProps } from "./pickerAnswer";

/** A long list would cover the toast that tells the maximum. */
const TOAST_ROOM = 124;

function tellMaximum(count: number): void {
  // The toast isn't waited for. If it fails, that is logged and the choice goes on.
  PopupFactory.createToastPopup(Translation.get("shared.max_selected_options", { count }))
    .show()
    .catch((error) => console.error("Could not tell how many options may be chosen", error));
}

/** Answers with the indexes of the ticked options, those ticked first in front. */
export function MultipleChoiceInputDialog({
  dialogRequest,
  resolve,
}: PickerProps<MultipleChoiceInputDialogRequest>) {
  const { title, options, selectedOptions, maxOptions, okButton, cancelButton } = dialogRequest;
  // Options ticked beforehand keep their order and come before those ticked later.
  const [chosen, setChosen] = useState<readonly number[]>(selectedOptions ?? []);

  const toggle = (index: number) => {
    // Unticking is tested first, so it works at the maximum too. With a maximum of 2 and [4, 0]
    // chosen, pressing 5 only shows the toast; pressing 0 leaves [4], and then 5 gives [4, 5]. A
    // maximum of null or 0 means no limit.
    if (chosen.includes(index)) {
      setChosen(chosen.filter((other) => other !== index));
    } else if (maxOptions && chosen.length >= maxOptions) {
      tellMaximum(maxOptions);
    } else {
      setChosen([...chosen, index]);
    }
  };

  return (
    <PickerCard
      title={title}
      cancelButton={cancelButton}
      okButton={okButton}
      roomBelow={maxOptions ? TOAST_ROOM : undefined}
      onCancel={() => resolve({ action: "NEGATIVE" })}
      onOk={() => resolve({ action: "POSITIVE", value: [...chosen] })}
    >
      <ChoiceList role="checkbox" options={options ?? []} chosen={chosen} onPress={toggle} />
    </PickerCard>
  );
}
