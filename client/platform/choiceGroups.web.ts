/*
 * Lets the keyboard move through radio buttons and tabs in a browser. The groups handle the arrow
 * keys, and each choice gets a tab index that keeps all but one out of the Tab order.
 */
import type { KeyboardEvent } from "react";
import type { ViewProps } from "react-native";

const STEPS = new Map([
  ["ArrowLeft", -1],
  ["ArrowUp", -1],
  ["ArrowRight", 1],
  ["ArrowDown", 1],
]);

/** The arrow keys choose the next one; after the last comes the first again. */
function moveChoice(event: KeyboardEvent<HTMLElement>): void {
  const step = STEPS.get(event.key);
  const choices = [
    ...event.currentTarget.querySelectorAll<HTMLElement>("[role=radio], [role=tab]"),
  ];
  const current = choices.indexOf(document.activeElement as HTMLElement);
  if (step === undefined || current < 0) {
    return;
  }
  event.preventDefault();
  // Adding the length keeps the index from going negative: with three choices, left from the first
  // gives (0 - 1 + 3) % 3 = 2, the last.
  const next = choices[(current + step + choices.length) % choices.length];
  next?.focus();
  next?.click();
}

export const choiceGroup = { role: "radiogroup", onKeyDown: moveChoice } as ViewProps;

export const tabGroup = { role: "tablist", onKeyDown: moveChoice } as ViewProps;

export function choiceStop(isStop: boolean): Pick<ViewProps, "tabIndex"> {
  return { tabIndex: isStop ? 0 : -1 };
}
