import { Utils } from "../../../core/Utils";

/**
 * The index of the page that the member sees first: the leftmost one, also where pages run to the
 * left.
 */
export const firstSeen = (total: number): number => (Utils.isRtl() ? Math.max(0, total - 1) : 0);
