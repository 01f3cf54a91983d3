// The details of a profile, in the sections and the order in which the editor shows them.

export const detailSections = ["id", "body", "lifestyle", "personality", "favorites"] as const;
/**
 * Derived from the list above, so a new section is added there and nowhere else.
 */
type DetailSection = (typeof detailSections)[number];

export interface Detail {
  /**
   * Unique across all sections, because `detailWithId` searches without regard to the section.
   */
  id: string;
  section: DetailSection;
  label: string;
  /**
   * Only the two select types offer options; for the others the list stays empty.
   */
  type: "select_single" | "select_multiple" | "text" | "date" | "location" | "job";
  /** Offered texts; the key of an option is its place, counted from 1. */
  options: string[];
}

const one = (section: DetailSection, id: string, label: string, options: string[]): Detail => ({
  id,
  section,
  label,
  type: "select_single",
  options,
});
/**
 * The new type must come after the spread, or the "select_single" from `one` would win.
 */
const several = (section: DetailSection, id: string, label: string, options: string[]): Detail => ({
  ...one(section, id, label, options),
  type: "select_multiple",
});
const text = (section: DetailSection, id: string, label: string): Detail => ({
  id,
  section,
  label,
  type: "text",
  options: [],
});

/**
 * Since a key is a place, a new option belongs at the end of its list: put in the middle, it would
 * give the later options other keys. A key means something only within its own detail: "Grey" is 5
 * for hair and 4 for eyes.
 */
export const details: Detail[] = [
  text("id", "firstName", "First name"),
  { id: "birthdate", section: "id", label: "Birthday", type: "date", options: [] },
  one("id", "gender", "Gender", ["Male", "Female"]),
  { id: "city", section: "id", label: "City", type: "location", options: [] },
  several("id", "locale", "Languages", ["English", "Dutch", "French", "German", "Spanish"]),
  one("id", "status_orientation", "Orientation", ["Straight", "Gay", "Bisexual", "Rather not say"]),
  one("id", "status_education", "Education", ["School", "Vocational training", "University"]),
  { id: "status_job", section: "id", label: "Job", type: "job", options: [] },
  one("id", "lovestate", "Relationship", ["Single", "Separated", "It's complicated"]),
  one("body", "silhouette", "Build", ["Slim", "Athletic", "Average", "A little more to hug"]),
  one("body", "hairColor", "Hair", ["Black", "Brown", "Blond", "Red", "Grey", "Bald"]),
  one("body", "eyeColor", "Eyes", ["Brown", "Blue", "Green", "Grey"]),
  one("body", "length", "Height", [
    "Up to 160 cm",
    "161 to 175 cm",
    "176 to 190 cm",
    "Over 190 cm",
  ]),
  one("lifestyle", "living", "I live", ["Alone", "With friends", "With family", "With my pets"]),
  one("lifestyle", "smoking", "Smoking", ["Never", "Sometimes", "Regularly"]),
  one("lifestyle", "drinking", "Drinking", ["Never", "Socially", "I enjoy a good wine"]),
  several("lifestyle", "sports", "Sports", ["Running", "Cycling", "Swimming", "Yoga", "Climbing"]),
  several("personality", "character", "Character", ["Calm", "Funny", "Curious", "Direct", "Warm"]),
  one("personality", "children", "Children", ["None", "Someday", "Living with me", "Grown up"]),
  several("personality", "pets", "Pets", ["Dog", "Cat", "Fish", "Plants count too"]),
  several("favorites", "favoMusic", "Music", ["Jazz", "Pop", "Classical", "Indie", "Soul"]),
  text("favorites", "favoFood", "Food"),
  text("favorites", "favoBook", "Book"),
  text("favorites", "favoMovie", "Film"),
];

/**
 * Compares exactly, capitals included: "hairColor" is found, "haircolor" gives null. On a miss it
 * has walked the whole list, which is short enough for that.
 */
export function detailWithId(id: string): Detail | null {
  return details.find((each) => each.id === id) ?? null;
}
