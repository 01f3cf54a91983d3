/*
 * Makes the search filter a member starts with and merges later changes from a client into it.
 * Both ways derive the two gender flags from the orientation code through gendersOf, so the three
 * fields can't disagree. Input from a client is taken field by field: an impossible number rejects
 * the whole change, while an unknown place or a flag that isn't boolean leaves the old value
 * standing.
 */
import { isMap } from "../api/parameters";
import { type Place, places, placeWithId } from "../catalogue/places";
import type * as Records from "../records";

/** The codes of the choice "looking to meet". */
export const orientations = { men: 13, women: 14, everyone: 15 } as const;

/** Search distances with a meaning other than kilometres. */
export const radiusCodes = { city: 0, world: 9997, state: 9998, country: 9999 };

/**
 * Compares strictly, so the text "13" is no orientation; changedFilter converts to a number before
 * it asks.
 */
export const isOrientation = (code: unknown): boolean =>
  Object.values<unknown>(orientations).includes(code);

const languages: Records.FilterEntry = {
  id: 1,
  name: "language",
  label: "Languages",
  possibleOptions: [
    { key: "en", value: "English" },
    { key: "nl", value: "Dutch" },
    { key: "fr", value: "French" },
    { key: "de", value: "German" },
  ],
  selectedOptions: [],
  maxSelectedOptions: 4,
};

const order: Records.FilterEntry = {
  id: 2,
  name: "orderBy",
  label: "Order",
  possibleOptions: [
    { key: "default", value: "Recommended" },
    { key: "matchscore", value: "Best match" },
  ],
  selectedOptions: ["default"],
  maxSelectedOptions: 1,
};

const locationOf = ({ id, name, country, iso }: Place): Records.Location => ({
  locationId: id,
  name,
  country,
  countryiso: iso,
  showCountryFlag: false,
});

/**
 * Each gender is on unless the code asks for the other one alone: 13 gives men only, 14 women
 * only, and 15 leaves both on.
 */
const gendersOf = (orientation: number): Records.SearchFilter => ({
  genderOrientation: orientation,
  genderMale: orientation !== orientations.women,
  genderFemale: orientation !== orientations.men,
});

/**
 * The filter with which a member starts: everybody in the world of the gender they hope to meet.
 */
export function firstFilter(placeId: number, orientation: number): Records.SearchFilter {
  return {
    minAge: 18,
    maxAge: 90,
    radius: radiusCodes.world,
    ...gendersOf(orientation),
    location: locationOf(placeWithId(placeId) ?? (places[0] as Place)),
    language: languages,
    orderBy: order,
    onlyonline: false,
    onlyverified: false,
    onlynewpeople: false,
    onlyrecommended: false,
    singlesOnly: false,
  };
}

/** The options of an entry that were really offered. */
function chosen(entry: Records.FilterEntry | undefined, sent: unknown): Records.FilterEntry {
  const keys = isMap(sent) && Array.isArray(sent.selectedOptions) ? sent.selectedOptions : [];
  const offered = (entry?.possibleOptions ?? []).flatMap(({ key }) => (key ? [key] : []));
  // Goes through the offered keys rather than the sent ones, which drops unknown keys and
  // duplicates and keeps the catalogue's order: "de", "xx", "en", "de" becomes "en", "de".
  // Anything but a list counts as an empty choice.
  return { ...entry, selectedOptions: offered.filter((key) => keys.map(String).includes(key)) };
}

/** Takes over what a client sent back changed; null when it makes no sense. */
export function changedFilter(
  old: Records.SearchFilter,
  sent: Record<string, unknown>,
): Records.SearchFilter | null {
  const number = (name: "minAge" | "maxAge" | "radius" | "genderOrientation") =>
    sent[name] === undefined ? Number(old[name]) : Number(sent[name]);
  const flag = (name: "onlyonline" | "onlyverified" | "onlynewpeople") =>
    typeof sent[name] === "boolean" ? sent[name] : old[name];
  const { location } = sent;
  const place = isMap(location) ? placeWithId(Number(location.locationId)) : null;
  const [minAge, maxAge, radius] = [number("minAge"), number("maxAge"), number("radius")];
  const orientation = number("genderOrientation");
  // Phrased as what must hold, because comparisons with NaN are false: a minAge of "abc" becomes
  // NaN and fails here, where a test for minAge < 18 would let it through.
  if (!(minAge >= 18 && maxAge >= minAge && radius >= 0 && isOrientation(orientation))) {
    return null;
  }
  // Starts from the old filter, so fields not named below, such as singlesOnly, survive and can't
  // be changed by what was sent.
  return {
    ...old,
    minAge,
    maxAge,
    radius,
    ...gendersOf(orientation),
    ...(place ? { location: locationOf(place) } : {}),
    language: chosen(old.language, sent.language),
    orderBy: chosen(old.orderBy, sent.orderBy),
    onlyonline: flag("onlyonline"),
    onlyverified: flag("onlyverified"),
    onlynewpeople: flag("onlynewpeople"),
  };
}
