import type { Person } from "../../model/members";

/** A copy that was asked for earlier doesn't know what the member has asked the other one for since. */
export function keepRequests(copy: Person, shown: Person): Person {
  const details = copy.details?.clone() ?? null;
  const photos = copy.photos?.clone() ?? null;
  if (details && shown.details) {
    details.hasAskedMoreInformation = shown.details.hasAskedMoreInformation;
  }
  if (photos && shown.photos) {
    photos.hasAskedUploadProfilePhoto = shown.photos.hasAskedUploadProfilePhoto;
  }
  return Object.assign(copy.clone(), { details, photos });
}
