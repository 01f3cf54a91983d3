import { Utils } from "../../../core/Utils";

/** The index of the leftmost page, which the member sees first in any language. */
export const firstSeen = (total: number): number => (Utils.isRtl() ? Math.max(0, total - 1) : 0);
