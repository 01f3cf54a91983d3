import { Utils } from "../../../core/Utils";
import type { Photo } from "../../../model/photos";

export interface Size {
  readonly width: number;
  readonly height: number;
}

/** How large a photo is drawn on a page: over all of it where little is cut off, else whole. */
export function fitPhoto({ fullWidth, fullHeight }: Photo, page: Size): Size {
  const { width, height } = page;
  if (
    !fullWidth ||
    !fullHeight ||
    Utils.getShouldPhotoCover(width, height, fullWidth, fullHeight)
  ) {
    return page;
  }
  const scale = Math.min(width / fullWidth, height / fullHeight);
  return { width: scale * fullWidth, height: scale * fullHeight };
}
