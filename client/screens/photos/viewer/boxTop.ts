import { Utils } from "../../../core/Utils";

/** Where the photos begin: on iOS they go on behind the status bar. */
export const BOX_TOP = Utils.isIos() ? 0 : Utils.getHeaderPadding();
