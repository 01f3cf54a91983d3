/*
 * Checks how answers of Facebook and Instagram become photos of one common form with a mark for
 * the next page, and that an answer without data throws.
 */
import { readFacebookAlbum } from "./FacebookPhotoFetcher";
import { readInstagramAlbum } from "./InstagramPhotoFetcher";

/**
 * The address ends in the height, which tells the renditions apart.
 */
const renditions = (...heights: number[]) =>
  heights.map((height) => ({ height, width: 1, source: `http://elsewhere/${height}` }));

// The tallest is kept wherever it stands. For the small one the order counts: in the last row 130
// is taken, as it comes before 300.
test.each([
  [[960, 720, 480, 320, 130], 960, 320],
  [[200, 150], 200, 200],
  [[130, 960, 300], 960, 130],
])("of a photo at Facebook in the heights %j, %i is kept and %i shown", (heights, full, small) => {
  // Photo 7 has no images and is left out, hence the one photo below.
  const data = [
    { id: 7, images: [] },
    { id: 8, name: "Spring!", images: renditions(...heights) },
  ];
  // The next page goes by the cursor `after`, not by the whole address in `next`.
  const paging = { cursors: { before: "a", after: "b" }, next: "http://elsewhere/more" };
  const { photos, next } = readFacebookAlbum({ data, paging });
  expect(photos).toHaveLength(1);
  expect(photos[0]).toMatchObject({
    photoId: "8",
    fullUrl: `http://elsewhere/${full}`,
    smallUrl: `http://elsewhere/${small}`,
    photoDescription: "Spring!",
  });
  expect(next).toBe("b");
});

test("a photo at Instagram goes by its own id, without that of its owner", () => {
  const images = { standard_resolution: { url: "large" }, low_resolution: { url: "small" } };
  // Only "_456" is cut from the id, and a null caption becomes an empty description.
  const data = [{ id: "123_456", user: { id: "456" }, caption: null, images }];
  expect(readInstagramAlbum({ data, pagination: {} })).toMatchObject({
    photos: [{ photoId: "123", fullUrl: "large", smallUrl: "small", photoDescription: "" }],
    next: null,
  });
});

test("a refused album isn't taken for an empty one", () => {
  const refusal = { error: { message: "Invalid access token" } };
  expect(() => readFacebookAlbum(refusal)).toThrow("without photos");
  expect(() => readInstagramAlbum(refusal)).toThrow("without photos");
});
