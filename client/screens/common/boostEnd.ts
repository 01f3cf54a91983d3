import type { BoostAssignments } from "../../model/boosts";

/**
 * When the running boost ends, in Unix seconds; 0 when none runs. `endTime` alone isn't enough: the
 * server may have ended the boost before.
 */
export const boostEnd = ({ isBoost, endTime }: BoostAssignments): number =>
  isBoost === false ? 0 : Number(endTime) || 0;
