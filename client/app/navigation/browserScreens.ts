import { dragStripsByMouse } from "../../platform/dragStrips";

// The kit page shares nearly all of its code with the screens of members, so it comes with them.
export { KitPage } from "../kit/KitPage";
export * from "./memberScreens";

dragStripsByMouse();
