import type {
  DatePickerDialogRequest,
  DialogAction,
  MultipleChoiceInputDialogRequest,
  SingleChoiceInputDialogRequest,
} from "../model/pickers";
import type { AppEvents } from "./AppEvents";
import { EventHandler } from "./EventHandler";

/** There is a value only with the action "POSITIVE". */
interface PickerAnswer<Value> {
  readonly action: DialogAction;
  readonly value?: Value;
}

type PickerRequest = AppEvents["LAUNCH_PICKER"]["dialogRequest"];

/** The kind of the request decides which picker shows, and what it answers. */
function pick<Value>(dialogRequest: PickerRequest): Promise<PickerAnswer<Value>> {
  return new Promise((resolve, reject) => {
    EventHandler.emit("LAUNCH_PICKER", {
      dialogRequest,
      resolve: (answer) => resolve(answer as PickerAnswer<Value>),
      reject,
    });
  });
}

/** Lets the member choose in a picker over the screen. Callers ignore presses while it is open. */
export class PickerModule {
  /** Answers the index of the option. */
  static showSingleChoiceInputDialog(request: SingleChoiceInputDialogRequest) {
    return pick<number>(request);
  }

  /** Answers the indexes of the ticked options. */
  static showMultipleChoiceInputDialog(request: MultipleChoiceInputDialogRequest) {
    return pick<number[]>(request);
  }

  /** Answers the day in Unix seconds. */
  static showDatePickerDialog(request: DatePickerDialogRequest) {
    return pick<number>(request);
  }
}
