import type { BoostAssignments } from "../../model/boosts";

/** In unix seconds; 0 when none runs. The server may have ended it before its time. */
export const boostEnd = ({ isBoost, endTime }: BoostAssignments): number =>
  isBoost === false ? 0 : Number(endTime) || 0;
