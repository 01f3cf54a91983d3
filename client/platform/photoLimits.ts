/** More than any screen shows of a photo. The server keeps it at this size too. */
export const MAX_SIDE_PX = 1920;
export const JPEG_QUALITY = 0.7;
