import type { AppEvents } from "../../core/AppEvents";

export type PickerLaunch = AppEvents["LAUNCH_PICKER"];
export type PickerAnswer = Parameters<PickerLaunch["resolve"]>[0];

/** What the host gives to each picker. */
export interface PickerProps<Request> {
  readonly dialogRequest: Request;
  readonly resolve: (answer: PickerAnswer) => void;
}
