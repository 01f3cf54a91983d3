import { ownUserSlice } from "../../api/store/slices";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";

/** The first photo of a member becomes their profile photo. */
export function addPhoto(navigation: Navigation): void {
  const photoType = ownUserSlice.last?.photos?.photoCountProfile ? "PUBLIC" : "PROFILE";
  navigation.navigate(Path.PATH_UPLOAD, { photoType });
}
