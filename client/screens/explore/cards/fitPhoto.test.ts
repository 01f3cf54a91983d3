/*
 * Checks the drawn size of a photo, written as "widthxheight", for photos that fill the page, are
 * shown whole or lack a size.
 */
import { Photo } from "../../../model/photos";
import { fitPhoto } from "./fitPhoto";

/**
 * For 1600 by 800 the scale is min(0.25, 1), hence 400x200.
 */
const page = { width: 400, height: 800 };

test.each<[string, width: number | null, height: number | null, shown: string]>([
  ["a photo of nearly the page's shape fills it", 1000, 1700, "400x800"],
  ["a much wider photo is shown whole", 1600, 800, "400x200"],
  ["a much taller photo is shown whole", 500, 2000, "200x800"],
  ["a photo of unknown size fills the page", null, null, "400x800"],
])("%s", (_name, fullWidth, fullHeight, shown) => {
  const { width, height } = fitPhoto(Object.assign(new Photo(), { fullWidth, fullHeight }), page);
  expect(`${width}x${height}`).toBe(shown);
});
