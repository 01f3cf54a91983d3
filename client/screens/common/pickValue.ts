import { PickerModule } from "../../core/PickerModule";
import { Translation } from "../../core/texts/Translation";
import {
  DatePickerDialogRequest,
  DialogAction,
  MultipleChoiceInputDialogRequest,
  SingleChoiceInputDialogRequest,
} from "../../model/pickers";

interface Choice {
  readonly title: string | null;
  readonly options: readonly { readonly key: string | null; readonly value: string | null }[];
  /** The keys of the options that are chosen at first. */
  readonly chosen: readonly string[];
}

const buttons = () => ({
  okButton: Translation.get("shared.filterrow_apply"),
  cancelButton: Translation.get("shared.filterrow_cancel"),
});

const textsOf = ({ title, options }: Choice) => ({
  title,
  options: options.map(({ value }) => value ?? ""),
  ...buttons(),
});

const chosenPlaces = ({ options, chosen }: Choice): number[] =>
  chosen.map((wanted) => options.findIndex(({ key }) => key === wanted)).filter((at) => at >= 0);

/** Answers the key of the option that the member applies; null when there is none. */
export async function pickOption(choice: Choice): Promise<string | null> {
  const [value = -1] = chosenPlaces(choice);
  const request = Object.assign(new SingleChoiceInputDialogRequest(), textsOf(choice), { value });
  const answer = await PickerModule.showSingleChoiceInputDialog(request);
  const applied = answer.action === DialogAction.POSITIVE ? answer.value : null;
  return choice.options[applied ?? -1]?.key ?? null;
}

/** Answers the keys of the options that the member applies; null when the picker was dismissed. */
export async function pickOptions(choice: Choice): Promise<string[] | null> {
  const request = Object.assign(new MultipleChoiceInputDialogRequest(), textsOf(choice), {
    selectedOptions: chosenPlaces(choice),
  });
  const { action, value = [] } = await PickerModule.showMultipleChoiceInputDialog(request);
  return action === DialogAction.POSITIVE
    ? value.flatMap((at) => choice.options[at]?.key ?? [])
    : null;
}

/**
 * The day to begin with, and the answer, are in Unix seconds; null when the picker was dismissed.
 */
export async function pickDate(initialTimestamp: number): Promise<number | null> {
  const request = Object.assign(new DatePickerDialogRequest(), buttons(), { initialTimestamp });
  const { action, value } = await PickerModule.showDatePickerDialog(request);
  return action === DialogAction.POSITIVE ? (value ?? null) : null;
}
