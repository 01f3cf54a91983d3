/**
 * Recognises pictures and videos by their leading bytes and reads a picture's size from its
 * header, without decoding the image. pictureFacts picks the format and hands JPEG and WebP to
 * helpers of their own, because their size has no single fixed position. What it can't recognise
 * or measure comes out as null.
 */
interface PictureFacts {
  type: "image/jpeg" | "image/png" | "image/webp" | "image/gif";
  width: number;
  height: number;
}

/**
 * Latin-1 maps each byte to one character, so "\x89" in a signature matches the byte 0x89.
 */
const startsWith = (bytes: Buffer, text: string, at = 0) =>
  bytes.toString("latin1", at, at + text.length) === text;

function jpegSize(bytes: Buffer): { width: number; height: number } | null {
  let at = 2;
  while (at + 9 < bytes.length && bytes[at] === 0xff) {
    const marker = bytes[at + 1] as number;
    // These markers begin the part that holds the size. Three others in the same range don't.
    if (marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker)) {
      return { height: bytes.readUInt16BE(at + 5), width: bytes.readUInt16BE(at + 7) };
    }
    // A segment's length counts its own two bytes but not the two of the marker. At 2 with a
    // length of 16, the next marker is at 20.
    at += 2 + bytes.readUInt16BE(at + 2);
  }
  return null;
}

function webpSize(bytes: Buffer): { width: number; height: number } | null {
  if (startsWith(bytes, "VP8X", 12)) {
    // This form stores each side less one in three bytes: 1919 means 1920 pixels.
    return { width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1 };
  }
  if (startsWith(bytes, "VP8L", 12)) {
    const packed = bytes.readUInt32LE(21);
    // Both sides share one number, 14 bits each and again less one, with the width in the lowest
    // bits.
    return { width: (packed & 0x3fff) + 1, height: ((packed >> 14) & 0x3fff) + 1 };
  }
  return { width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff };
}

/** Reads kind and size from the picture itself; null when it is no picture. */
export function pictureFacts(bytes: Buffer): PictureFacts | null {
  // The fixed positions read below end before byte 32, so this one check covers them; jpegSize
  // keeps its own bounds.
  if (bytes.length < 32) {
    return null;
  }
  let facts: PictureFacts | null = null;
  if (bytes[0] === 0xff && bytes[1] === 0xd8) {
    const size = jpegSize(bytes);
    facts = size && { type: "image/jpeg", ...size };
  } else if (startsWith(bytes, "\x89PNG")) {
    facts = { type: "image/png", width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
  } else if (startsWith(bytes, "GIF8")) {
    facts = { type: "image/gif", width: bytes.readUInt16LE(6), height: bytes.readUInt16LE(8) };
  } else if (startsWith(bytes, "RIFF") && startsWith(bytes, "WEBP", 8)) {
    const size = webpSize(bytes);
    facts = size && { type: "image/webp", ...size };
  }
  return facts && facts.width > 0 && facts.height > 0 ? facts : null;
}

export function isVideo(bytes: Buffer): boolean {
  const isMp4 = startsWith(bytes, "ftyp", 4);
  const isWebm = bytes.length > 4 && bytes.readUInt32BE(0) === 0x1a45dfa3;
  return isMp4 || isWebm;
}
