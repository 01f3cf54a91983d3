/*
 * Returns a male or a female avatar picture, required when its function is called.
 */
import type { Picture } from "./Picture";

export const AvatarResources = {
  images: {
    male: (): Picture => require("../../../resources/images/wholikesyou/ic_avatar_male.png"),
    female: (): Picture => require("../../../resources/images/wholikesyou/ic_avatar_female.png"),
  },
};
