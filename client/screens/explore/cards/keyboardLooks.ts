import { Utils } from "../../../core/Utils";
import type { Look } from "../../../platform/Look";
import { type MovingValue, run } from "../../../platform/movement";
import DefaultStyle from "../../../ui/theme";

const { spacing } = DefaultStyle;

const BEGIN_TYPING_MS = 200;
const END_TYPING_MS = 150;

/** Moves from the buttons to the message field that takes their place, or back. */
export const turnToField = (typing: MovingValue, isTyping: boolean) =>
  run(typing, isTyping ? { to: 1, ms: BEGIN_TYPING_MS } : { to: 0, ms: END_TYPING_MS });

/** From here on, the card counts as raised by the keyboard. */
const RAISED = -50;
const FAR = 2000;

/**
 * How the parts of a card follow `animatedKeyboard`, which is less than 0 while the keyboard is
 * open.
 */
export const BELOW_STATUS_BAR: Look = { at: [RAISED, 0], translateY: [spacing.x3, 0] };
export const WITH_KEYBOARD: Look = { at: [-FAR, 0], translateY: [-FAR, 0] };
export const findFillingLook = (): Look => ({
  at: [RAISED, 0],
  scale: [1 + spacing.x5 / Utils.deviceWidth(), 1],
});
