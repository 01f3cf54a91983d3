import type { Path } from "../../../core";
import type { PageProps } from "../../../core/pageParams";
import { OwnPhotos } from "./OwnPhotos";
import { TheirPhotos } from "./TheirPhotos";

type Given = PageProps<typeof Path.PATH_MYPROFILE_PHOTOS> & { readonly userId?: number };

/**
 * Photos and videos over the whole screen: those of the member with `userId`, or else the signed-in
 * member's own.
 */
export function PhotoBox({ userId, ...given }: Given) {
  return userId ? <TheirPhotos {...given} userId={userId} /> : <OwnPhotos {...given} />;
}
