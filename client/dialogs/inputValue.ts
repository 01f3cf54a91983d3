import type { GenericDialogRequest } from "../model/dialogs";

export type InputValue = string | number | boolean | null;

/** Whether a button still waits for a value. Blanks count as one; no star and no tick don't. */
export function isWaitingForInput(
  { input }: GenericDialogRequest,
  buttonKey: string | null,
  value: InputValue,
): boolean {
  const keys = input?.buttonKeysThatRequireInput ?? [];
  return buttonKey !== null && keys.includes(buttonKey) && !value;
}
