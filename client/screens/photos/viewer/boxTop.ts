import { Utils } from "../../../core/Utils";

/** The room above the photos. On iOS they reach up behind the status bar. */
export const BOX_TOP = Utils.isIos() ? 0 : Utils.getHeaderPadding();
