/** The width of a picture in pixels, by the density that the server names it after. */
const SIZES: { readonly [density: string]: number } = {
  "1,5x": 96,
  "2x": 128,
  "3x": 192,
  "4x": 256,
};
const PLAIN_SIZE = 64;

/** The address of a campaign's smallest picture that is still sharp at a width of `pixels`. */
export function campaignPicture(imageUrls: unknown, pixels: number): string | null {
  const pictures = Object.entries(imageUrls ?? {})
    .flatMap(([density, url]) =>
      typeof url === "string" ? [{ url, size: SIZES[density] ?? PLAIN_SIZE }] : [],
    )
    .sort((one, other) => one.size - other.size);
  return (pictures.find(({ size }) => size >= pixels) ?? pictures.at(-1))?.url ?? null;
}
