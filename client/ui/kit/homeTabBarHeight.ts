import { Utils } from "../../core/Utils";

/** Without the room that the phone's own bar takes below it. */
const HEIGHT = 58;

/** How much of the screen the home tabs cover at the bottom. */
export const getHomeTabBarHeight = (): number => HEIGHT + Utils.getFooterPadding();
