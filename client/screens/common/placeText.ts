import { listed } from "../../core/texts/isolate";
import type { Location } from "../../model/profiles";

/** City and country, as far as they are known. */
export const placeText = (place?: Location | null): string => listed(place?.name, place?.country);
