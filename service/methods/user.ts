/*
 * Lets a signed-in member read and change the own account. Profile edits go from
 * User.saveProfileDetailEntry to saveFact, which picks the rule for the detail and writes to the
 * account; bad input leaves through invalid with code 700 before the field is written. Long texts
 * are cut instead of refused.
 */
import { filterRecord, userRecord } from "../answers/people";
import { editableProfileRecord } from "../answers/profile";
import { ok } from "../answers/results";
import { type Methods, method } from "../api/method";
import { isMap } from "../api/parameters";
import { refuse } from "../api/refusal";
import { jobs } from "../catalogue/jobs";
import { placeWithId } from "../catalogue/places";
import { type Detail, detailWithId } from "../catalogue/profileDetails";
import type { Account } from "../world/members";
import type { World } from "../world/World";
import { checkFields } from "./registrationFields";
import { startPageOf } from "./start";

const SUGGESTED_JOBS = 10;
const ABOUT_LETTERS = 2000;
const DETAIL_LETTERS = 200;

/** Details that can be changed only once. */
const onceOnly = ["birthdate", "gender", "status_orientation"];

/**
 * It can stand behind ?? in place of a value because refuse doesn't return.
 */
const invalid = () => refuse(700, "This can't be saved");

/** The texts of the chosen options; the client sends them back by their keys. */
function chosenOptions(detail: Detail, selected: unknown): string[] {
  // Option keys count from 1: key "2" reads options[1], while "0" or "x" finds nothing and is
  // refused. Input that isn't a map counts as no choice.
  const keys = isMap(selected) ? Object.keys(selected) : [];
  const texts = keys.map((key) => detail.options[Number(key) - 1] ?? invalid());
  return detail.type === "select_single" ? texts.slice(0, 1) : texts;
}

function saveFact(world: World, me: Account, detail: Detail, entry: Record<string, unknown>): void {
  const { value, selectedOptions } = entry;
  switch (detail.id) {
    case "firstName": {
      const firstName = String(value ?? "").trim();
      // Name and birth date are checked together, each new value with the stored other one, and
      // assigned only afterwards.
      checkFields(world, { firstName, bornAt: me.bornAt });
      me.firstName = firstName;
      return;
    }
    case "birthdate": {
      const bornAt = Number(value);
      if (!Number.isFinite(bornAt)) {
        invalid();
      }
      checkFields(world, { firstName: me.firstName, bornAt });
      me.bornAt = bornAt;
      return;
    }
    case "gender":
      me.gender = chosenOptions(detail, selectedOptions)[0] === "Male" ? "MALE" : "FEMALE";
      return;
    case "city": {
      // Anything but a map becomes id 0 and goes through the same lookup as an unknown place.
      const id = isMap(value) ? Number(value.locationId) : 0;
      me.placeId = (placeWithId(id) ?? invalid()).id;
      return;
    }
    case "status_job": {
      const title = isMap(value) ? String(value.job ?? "") : "";
      // A blank job clears the detail; a longer title keeps its first 200 characters.
      me.details.status_job = title ? [title.slice(0, DETAIL_LETTERS)] : [];
      return;
    }
    default:
      me.details[detail.id] =
        detail.type === "text"
          ? [String(value ?? "").slice(0, DETAIL_LETTERS)]
          : chosenOptions(detail, selectedOptions);
  }
}

export const userMethods: Methods = {
  "user.self": method({}, ({ world, me }) => userRecord(world, me)),

  "user.getFilter": method({}, ({ me }) => filterRecord(me)),

  "User.saveMyInformation": method({ myInformation: "text" }, ({ me, params }) => {
    me.about = params.myInformation.slice(0, ABOUT_LETTERS);
    return ok;
  }),

  "User.getEditProfile": method({}, ({ me }) => editableProfileRecord(me)),

  "User.saveProfileDetailEntry": method({ entry: "map" }, ({ world, me, params }) => {
    const detail = detailWithId(String(params.entry.id)) ?? invalid();
    // The detail is marked below only after saveFact has succeeded, so a refused value doesn't use
    // up the single change.
    if (me.changedOnce.has(detail.id)) {
      refuse(700, "This can be changed only once");
    }
    saveFact(world, me, detail, params.entry);
    if (onceOnly.includes(detail.id)) {
      me.changedOnce.add(detail.id);
    }
    return ok;
  }),

  "User.saveSegmentation": method(
    { segmentation: "text", promoCode: "text?" },
    ({ me, params }) => {
      // indexOf gives -1 for an unknown word, so 0 means invalid and "date", "chat" and "friends"
      // become 1, 2 and 3.
      const hereTo = ["date", "chat", "friends"].indexOf(params.segmentation) + 1;
      if (hereTo === 0) {
        invalid();
      }
      me.hereTo = hereTo;
      return ok;
    },
  ),

  "User.giveOrnuConsent": method(
    { allow: "flag", canOpen: "flag", mood: "text" },
    ({ world, me, params }) => {
      // The step is cleared before startPageOf runs, or the member would be sent to the same step
      // again. This happens whatever allow says.
      if (me.missingStep === "ornu") {
        me.missingStep = null;
        return { success: true, startPage: startPageOf(me) };
      }
      return params.allow
        ? { success: true, url: `${world.addresses.origin}/ornu?standalone` }
        : { success: true };
    },
  ),

  "UserClustering.getJobSuggestions": method({ query: "text", gender: "text?" }, ({ params }) => {
    // Matches anywhere in the title, unlike the place search, which matches only its beginning.
    const typed = params.query.trim().toLowerCase();
    return jobs
      .filter(({ title }) => title.toLowerCase().includes(typed))
      .slice(0, SUGGESTED_JOBS)
      .map(({ id, title }) => ({ jobId: id, job: title }));
  }),

  "payment.setIosStoreCountry": method({ storecountry: "text?" }, () => ok),

  "user.saveAppFeedback": method({ selected: "text?", message: "text?" }, () => ok),
};
