/*
 * Checks which pages a member's photos lead to and in what order, which page the pager shows once
 * those pages change, and what members may do with a photo of their own. Members are built with
 * `fromJson` from small records. Pages are compared by their keys, joined into one string, so a
 * failure shows the whole order at once.
 */
import { Person, User } from "../../../model/members";
import type { Photo } from "../../../model/photos";
import { isAllowed, type OwnPhotoOption } from "./ownPhotoOptions";
import { PhotoPager } from "./PhotoPager";
import { pagesOf, photosOf } from "./viewerPages";

/** "profile@5" was added to the profile in the fifth second. */
function photo(text: string) {
  // `profile@5` gives the type `PROFILE` and the date `5`, with the whole text as id; a text
  // without `@`, like `b`, leaves the date undefined.
  const [type = "", dateAdded] = text.split("@");
  return { photoId: text, type: type.toUpperCase(), dateAdded };
}

function memberWith(kind: typeof Person | typeof User, photos: object, relation: string[] = []) {
  const facts = { details: { relation }, photos };
  return kind === Person ? Person.fromJson(facts) : User.fromJson(facts);
}

const keysOf = (member: Person | User) =>
  pagesOf(member, photosOf(member))
    .map(({ key }) => key)
    .join(" ");

const lists = {
  photosProfile: [photo("profile@5"), photo("profile@2")],
  photosPublic: [photo("public@10"), photo("public@5")],
  photosPrivate: [photo("private@7")],
};
/**
 * `profile@5` and `public@5` have the same date: the sort is stable and profile photos go in
 * first, so they stay ahead.
 */
const visible = "public@10 profile@5 public@5 profile@2";
const all = "public@10 private@7 profile@5 public@5 profile@2";

test.each([
  ["somebody with private photos", Person, {}, [], `private ${visible} superLike`],
  [
    "somebody who shows their private photos to the member",
    Person,
    { hasPrivateAccess: true },
    [],
    `${all} superLike`,
  ],
  ["somebody super-liked", Person, { photoCountPrivate: 0 }, ["isuperlike"], visible],
  [
    "somebody without photos",
    Person,
    { photosProfile: [], photosPublic: [] },
    [],
    "private superLike",
  ],
  ["the member", User, {}, [], all],
])("the right pages are shown for %s", (_who, kind, more, relation, pages) => {
  const photos = { ...lists, photoCountPrivate: 3, ...more };
  expect(keysOf(memberWith(kind, photos, relation))).toBe(pages);
});

const pagesFor = (keys: string) =>
  keys.split(" ").map((key) => ({ kind: "photo" as const, key, photo: photo(key) as Photo }));

// When `b` is deleted, `c` has taken its index 1. When `c` is deleted, its index 2 is past the end
// and is cut to 1, so `b` shows.
test.each([
  ["a new photo comes before it", "a b c", "b", "new a b c", "b", true],
  ["another one is deleted", "a b c", "b", "b c", "b", true],
  ["it is deleted itself", "a b c", "b", "a c", "c", false],
  ["it was the last one", "a b c", "c", "a b", "b", false],
  ["it comes with a fresh record only", "a b", "c", "a b c", "c", false],
])(
  "the member stays on a photo, or gets to the one beside it, when %s",
  (_what, before, opened, after, shown, keepsMenu) => {
    const pager = new PhotoPager();
    // Comes before the first `show`: the key has to be kept until its page is there, which in the
    // last case takes two calls.
    pager.openOn(opened);
    pager.show(pagesFor(before));
    pager.openMenu();
    pager.show(pagesFor(after));
    expect(pager.page?.key).toBe(shown);
    // Otherwise a choice in the menu would act on another photo.
    expect(pager.state.isMenuOpen).toBe(keepsMenu);
  },
);

const allowed = { isAllowedProfile: true, isAllowedPublic: true };

// The flags count only when they are `true`, so the private photo without them can only be
// deleted.
test.each([
  [{ type: "PROFILE", isAvatar: true, ...allowed }, ["PUBLIC", "PRIVATE", "DELETE"]],
  [{ type: "PROFILE", ...allowed }, ["AVATAR", "PUBLIC", "PRIVATE", "DELETE"]],
  [{ type: "PUBLIC", ...allowed }, ["AVATAR", "PRIVATE", "DELETE"]],
  [{ type: "PUBLIC", isAllowedPublic: true }, ["PRIVATE", "DELETE"]],
  [{ type: "PRIVATE" }, ["DELETE"]],
])("of an own photo %j the member can choose %j", (fields, expected) => {
  const options: OwnPhotoOption[] = ["AVATAR", "PUBLIC", "PRIVATE", "DELETE"];
  expect(options.filter((option) => isAllowed(option, fields as Photo))).toEqual(expected);
});
