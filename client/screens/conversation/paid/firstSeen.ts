import { Utils } from "../../../core/Utils";

/** The index of the leftmost page, which is the last one where the language runs to the left. */
export const firstSeen = (total: number): number => (Utils.isRtl() ? Math.max(0, total - 1) : 0);
