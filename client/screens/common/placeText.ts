import type { Location } from "../../model/profiles";

/** City and country, as far as they are known. */
export const placeText = (place?: Location | null): string =>
  [place?.name, place?.country].filter(Boolean).join(", ");
