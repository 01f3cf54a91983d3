/**
 * The longest side of a photo. No screen shows more, and the server keeps photos at this size, too.
 */
export const MAX_SIDE_PX = 1920;
export const JPEG_QUALITY = 0.7;
