import type { GenericDialogRequest } from "../model/dialogs";

export type InputValue = string | number | boolean | null;

/** Whether a button waits until there is a value: blanks are one, no star and no tick are none. */
export function isWaitingForInput(
  { input }: GenericDialogRequest,
  buttonKey: string | null,
  value: InputValue,
): boolean {
  const keys = input?.buttonKeysThatRequireInput ?? [];
  return buttonKey !== null && keys.includes(buttonKey) && !value;
}
