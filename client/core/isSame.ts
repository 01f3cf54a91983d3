import { Utils } from "./Utils";

/** `equalDeep` ignores fields that only the second value has: so it compares both ways. */
export const isSame = (a: unknown, b: unknown): boolean =>
  a === b || (Utils.equalDeep(a, b) && Utils.equalDeep(b, a));
