import { Utils } from "./Utils";

/** `equalDeep` overlooks what only the second value has, so it has to be asked both ways. */
export const isSame = (a: unknown, b: unknown): boolean =>
  a === b || (Utils.equalDeep(a, b) && Utils.equalDeep(b, a));
