import { Utils } from "../../core/Utils";

/** In points, without the space for the phone's own bar below it. */
const HEIGHT = 58;

/** How much of the screen the home tabs cover at the bottom. */
export const getHomeTabBarHeight = (): number => HEIGHT + Utils.getFooterPadding();
