import { Utils } from "../../core/Utils";

/** Without the room that the phone's own bar takes below it. */
export const HOME_TAB_BAR_HEIGHT = 58;

/** How much of the screen the home tabs cover at the bottom. */
export const getHomeTabBarHeight = (): number => HOME_TAB_BAR_HEIGHT + Utils.getFooterPadding();
