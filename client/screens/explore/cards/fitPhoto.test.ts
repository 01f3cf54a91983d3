import { Photo } from "../../../model/photos";
import { fitPhoto } from "./fitPhoto";

const page = { width: 400, height: 800 };

test.each<[string, width: number | null, height: number | null, shown: string]>([
  ["nearly the page's shape", 1000, 1700, "400x800"],
  ["much wider", 1600, 800, "400x200"],
  ["much taller", 500, 2000, "200x800"],
  ["unknown", null, null, "400x800"],
])("%s", (_name, fullWidth, fullHeight, shown) => {
  const { width, height } = fitPhoto(Object.assign(new Photo(), { fullWidth, fullHeight }), page);
  expect(`${width}x${height}`).toBe(shown);
});
