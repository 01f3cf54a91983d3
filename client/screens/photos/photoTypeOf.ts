import type { PhotoType } from "../../model/photos";

const TYPES: readonly PhotoType[] = ["PROFILE", "PUBLIC", "PRIVATE"];

/** Reads the type of a photo. A link may bring any text, or none. */
export const photoTypeOf = (text: unknown): PhotoType =>
  TYPES.find((type) => type === text) ?? "PROFILE";
