/*
 * Checks which tiles a set of photos gives, in which order, and whether the grid was cut. Each
 * case changes only a few fields of an empty collection and of the default wishes, and the
 * resulting tiles are compared as one line of short names. A second group checks that the number
 * of tiles foretold from the counts matches the grid drawn later.
 */
import { Photo, PhotoCollection } from "../../../model/photos";
import { expectedTiles, type PhotoTile, photoTiles } from "./photoTiles";

/** Photos by the time they were added. */
const added = (...times: number[]) =>
  times.map((time) => Object.assign(new Photo(), { photoId: String(time), dateAdded: `${time}` }));
/**
 * The oldest comes first, the reverse of what the grid shows, so the cases fail if sorting is
 * lost.
 */
const upTo = (last: number) => added(...Array.from({ length: last }, (_, index) => index + 1));

const collection = (fields: Partial<PhotoCollection>) =>
  Object.assign(new PhotoCollection(), fields);

/**
 * Gives a photo its id, hidden photos their count and an upload its progress; the other tiles go
 * by their kind.
 */
const nameOf = (tile: PhotoTile) => {
  switch (tile.kind) {
    case "photo":
      return tile.photo.photoId;
    case "private":
      return `private ${tile.count}`;
    case "loading":
      return tile.progress;
    default:
      return tile.kind;
  }
};

const OWN = { uploads: { totalStarted: 0, totalDone: 0, finished: true }, showPrivatePhotos: true };
/**
 * One of three uploads is done, so the tile reads 1 + 1 of 3, "2/3".
 */
const SENDING = { uploads: { totalStarted: 3, totalDone: 1, finished: false } };
/**
 * Ten photos and the private tile make eleven; cut to nine, the private tile and photos 10 to 3
 * remain.
 */
const hidden = { photosPublic: upTo(10), photoCountPrivate: 2 };

test.each<[string, Partial<PhotoCollection>, object, string, boolean]>([
  ["a profile without photos has no tiles", {}, {}, "", false],
  ["a member without photos sees places for them", {}, OWN, "add placeholder placeholder", false],
  [
    "a member sees eight photos of their own",
    { photosProfile: upTo(8) },
    OWN,
    "add 8 7 6 5 4 3 2 1",
    false,
  ],
  [
    "a member's ninth photo is on the full list only",
    { photosProfile: upTo(9) },
    OWN,
    "add 9 8 7 6 5 4 3 2",
    true,
  ],
  ["a tile shows how many uploads are done", { photosProfile: upTo(2) }, SENDING, "2/3 2 1", false],
  [
    "without access, one tile stands for all private photos",
    hidden,
    {},
    "private 2 10 9 8 7 6 5 4 3",
    true,
  ],
  [
    // Compared as texts, "9" would be the newest date.
    "with access, private photos stand among the others, the newest first",
    {
      photosPublic: added(9, 30),
      photosPrivate: added(10),
      photoCountPrivate: 1,
      hasPrivateAccess: true,
    },
    {},
    "30 10 9",
    false,
  ],
  [
    "without access, private photos are hidden even if the server sends them",
    { photosPublic: added(1), photosPrivate: added(2), photoCountPrivate: 1 },
    {},
    "private 1 1 placeholder",
    false,
  ],
  [
    "the full list has all photos",
    { photosPublic: upTo(11) },
    { fullList: true },
    "11 10 9 8 7 6 5 4 3 2 1 placeholder",
    false,
  ],
])("%s", (_name, photos, wishes, tiles, isCut) => {
  const grid = photoTiles({
    photos: collection(photos),
    uploads: null,
    showPrivatePhotos: false,
    fullList: false,
    ...wishes,
  });
  expect({ tiles: grid.tiles.map(nameOf).join(" "), isCut: grid.isCut }).toEqual({ tiles, isCut });
});

// The columns are the profile, public and private counts. 1, 2 and 4 make four tiles, as the
// private ones share one, and fill up to six. 2, 12 and 0 make fourteen, cut to nine.
test.each([
  [1, 0, 0],
  [1, 2, 4],
  [2, 12, 0],
])(
  "%d profile photos, %d public and %d private ones take the room that was kept for them",
  (...counts) => {
    const [photoCountProfile, photoCountPublic, photoCountPrivate] = counts;
    const numbers = { photoCountProfile, photoCountPublic, photoCountPrivate };
    const photos = collection({
      ...numbers,
      photosProfile: upTo(photoCountProfile),
      photosPublic: upTo(photoCountPublic),
    });
    const { tiles } = photoTiles({
      photos,
      uploads: null,
      showPrivatePhotos: false,
      fullList: false,
    });
    // This collection has the counts without any photos, as before the photos arrive.
    expect(expectedTiles(collection(numbers))).toBe(tiles.length);
  },
);
