/*
 * Turns a stored member into the records the app shows: a location, a read-only list of profile
 * details, and the same details as a form to edit. Both lists group the catalogue's details by
 * section and take their wording from detailText. The form goes through editableValue first, which
 * swaps that wording for raw values where a detail is a date, a place or a job.
 */
import { jobWithTitle } from "../catalogue/jobs";
import { type Place, places, placeWithId } from "../catalogue/places";
import { type Detail, detailSections, details } from "../catalogue/profileDetails";
import type * as Records from "../records";
import type { Member } from "../world/members";

/**
 * The flag shows only when the viewer's own place is known and lies in another country. Without a
 * viewer, or with a place id that finds nothing, it stays false.
 */
export function locationRecord(place: Place, viewer: Member | null = null): Records.Location {
  const home = viewer ? placeWithId(viewer.placeId) : null;
  return {
    locationId: place.id,
    name: place.name,
    country: place.country,
    countryiso: place.iso,
    showCountryFlag: home !== null && home.iso !== place.iso,
  };
}

export function placeOf(member: Member): Place {
  // An unknown place id falls back to the first place of the catalogue, so callers needn't handle
  // null. The cast relies on that list not being empty.
  return placeWithId(member.placeId) ?? (places[0] as Place);
}

/** The form in which the app writes a birthday where the member can change it. */
const birthdayFormat = new Intl.DateTimeFormat("en-US", { dateStyle: "long", timeZone: "UTC" });

/** The value of a detail in words; an empty text = not filled in. */
function detailText(member: Member, detail: Detail): string {
  switch (detail.id) {
    case "firstName":
      return member.firstName;
    case "birthdate":
      // bornAt counts seconds and the formatter takes milliseconds: 0 gives "January 1, 1970". The
      // fixed UTC zone keeps the day the same wherever the service runs.
      return birthdayFormat.format(member.bornAt * 1000);
    case "gender":
      return member.gender === "MALE" ? "Male" : "Female";
    case "city":
      return placeOf(member).name;
    default:
      return (member.details[detail.id] ?? []).join(", ");
  }
}

export function profileDetailsRecord(member: Member): Records.ProfileDetails {
  return {
    lastOnline: String(member.lastOnlineAt),
    myInformation: member.about,
    totalQuestions: details.length,
    details: detailSections.map((section) => ({
      details: Object.fromEntries(
        details
          .filter((detail) => detail.section === section)
          .map((detail) => [detail.id, { label: detail.label, value: detailText(member, detail) }]),
      ),
    })),
  };
}

function editableValue(member: Member, detail: Detail): unknown {
  if (detail.type === "date") {
    return member.bornAt;
  }
  if (detail.type === "location") {
    return locationRecord(placeOf(member));
  }
  if (detail.type === "job") {
    const title = detailText(member, detail);
    // A title that the catalogue doesn't have keeps its words but gets an empty jobId.
    return { jobId: jobWithTitle(title)?.id ?? "", job: title };
  }
  return detailText(member, detail);
}

function editableRecord(member: Member, detail: Detail): Records.ProfileDetailEditEntry {
  const value = editableValue(member, detail);
  const options = Object.fromEntries(detail.options.map((text, index) => [`${index + 1}`, text]));
  // Undoes the join in detailText, so an option text must not contain ", " itself. With the
  // options Cat, Dog and Bird, a value of "Cat, Bird" selects { "1": "Cat", "3": "Bird" }. Dates,
  // places and jobs are no strings here and select nothing.
  const chosen = typeof value === "string" ? value.split(", ") : [];
  const selectedOptions =
    detail.type === "text"
      ? { [detail.id]: String(value) }
      : Object.fromEntries(Object.entries(options).filter(([, text]) => chosen.includes(text)));
  return {
    id: detail.id,
    label: detail.label,
    type: detail.type,
    value,
    selectedOptions,
    possibleOptions: options,
  };
}

export function editableProfileRecord(member: Member): Records.ProfileDetailsEdit[] {
  return detailSections.map((section) => ({
    id: section,
    details: Object.fromEntries(
      details
        .filter((detail) => detail.section === section)
        .map((detail) => [detail.id, editableRecord(member, detail)]),
    ),
  }));
}
