// Every picture drawn for this project, by the name that the table gives it.
// Each takes the table's row and answers its SVG, or {svg, fullColour, opaque}.

import { adverts } from "./adverts.js";
import { illustrations } from "./illustrations.js";
import { logos } from "./logos.js";
import { parts } from "./parts.js";
import { portraits } from "./portraits.js";

export const scenes = { ...logos, ...parts, ...portraits, ...illustrations, ...adverts };
