/*
 * Turns the registration form into an account, finishes accounts that still lack something, and
 * takes the proof of a phone number. Both register.create and register.complete read the form
 * through readProfile and then apply the search and consent choices with takeChoices. What an
 * account still lacks is held in missingStep; each completing call clears only the step that it
 * deals with. A member gets in through letIn, or through signedIn if the session is signed in
 * already.
 */
import { locationRecord, placeOf } from "../answers/profile";
import { type Methods, method, openMethod } from "../api/method";
import { refuse, refuseFields } from "../api/refusal";
import { appleIdentities } from "../catalogue/identities";
import { placeWithId } from "../catalogue/places";
import type * as Records from "../records";
import type { Account, Member } from "../world/members";
import { hashPassword } from "../world/passwords";
import { firstFilter, isOrientation, orientations } from "../world/searchFilter";
import type { World } from "../world/World";
import { birthDate, checkFields, isEmail, needsPhoneCheck } from "./registrationFields";
import { letIn, signedIn } from "./signIn";
import { startPageOf } from "./start";

/**
 * The order matters: a member's hereTo is the position in this list plus 1, so "chat" is kept as 2
 * and read back as hereToChoices[2 - 1]. Moving an entry would change what stored members are here
 * for.
 */
const hereToChoices = ["date", "chat", "friends"];

/**
 * The three search options are repeated for each of the three genders, which makes nine entries.
 */
const stepDetails: Records.RegistrationStepDetails = {
  genderOptions: { MALE: "Man", FEMALE: "Woman" },
  hereToOptions: { date: "Date", chat: "Chat", friends: "Make friends" },
  lookingToMeetOptions: (["MALE", "FEMALE", "BOTH"] as const).flatMap((gender) => [
    { gender, id: orientations.men, string: "Men" },
    { gender, id: orientations.women, string: "Women" },
    { gender, id: orientations.everyone, string: "Everyone" },
  ]),
};

/**
 * Every field is optional, so a missing one gets as far as the checks below and is refused there
 * with the code for that field.
 */
const form = {
  firstname: "text?",
  gender: "text?",
  birthyear: "number?",
  birthmonth: "number?",
  birthday: "number?",
  hereFor: "text?",
  email: "text?",
  password: "text?",
  locationid: "number?",
  searchorientation: "number?",
  adjustid: "text?",
  hasavatarintent: "flag?",
  hasGivenGdprConsent: "flag?",
  appleId: "text?",
  appleRefreshToken: "text?",
} as const;

/**
 * Taken from the handler type that openMethod derives from the form, so a field added to the form
 * appears here by itself.
 */
type Form = Parameters<Parameters<typeof openMethod<typeof form>>[1]>[0]["params"];

type Profile = Pick<Member, "firstName" | "gender" | "bornAt" | "hereTo" | "placeId">;

/** Reads the profile part of the form, or refuses it. */
function readProfile(world: World, sent: Form, password?: string): Profile {
  // Missing parts of the date become 0 and are left to the checks to refuse.
  const bornAt = birthDate(sent.birthyear ?? 0, sent.birthmonth ?? 0, sent.birthday ?? 0);
  const firstName = sent.firstname ?? "";
  // Name, birth date and password are checked together, so one refusal can list several codes.
  // Gender and place come afterwards and are refused one at a time.
  checkFields(world, { firstName, bornAt, password });
  const gender = sent.gender?.toUpperCase();
  if (gender !== "MALE" && gender !== "FEMALE") {
    refuseFields([129]);
  }
  const place = placeWithId(sent.locationid ?? 0) ?? refuseFields([133]);
  // An unknown or missing choice gives -1 + 1 = 0, which the next check refuses.
  const hereTo = hereToChoices.indexOf(sent.hereFor ?? "") + 1;
  if (!isOrientation(sent.searchorientation) || hereTo === 0) {
    refuse(113, "Not one of the choices");
  }
  // The cast of bornAt relies on checkFields having refused a date that doesn't exist, such as 30
  // February.
  return {
    firstName: firstName.trim(),
    gender,
    bornAt: bornAt as number,
    hereTo,
    placeId: place.id,
  };
}

function takeChoices(me: Account, sent: Form): void {
  // The filter is built from the member's place, so the profile has to be stored before this is
  // called.
  me.filter = firstFilter(me.placeId, sent.searchorientation ?? orientations.everyone);
  me.hasMarketingConsent = sent.hasGivenGdprConsent ?? false;
}

export const registrationMethods: Methods = {
  "register.getRegistrationStepDetails": openMethod({}, () => stepDetails),

  "register.getCompleteProfileDetails": openMethod(
    { signupVersion: "number?" },
    ({ world, me }): Records.RegistrationCompleteProfile => {
      if (!me) {
        return {};
      }
      const avatar = world.photos.avatar(me);
      return {
        gender: me.gender,
        firstName: me.firstName,
        dateOfBirth: me.bornAt,
        location: locationRecord(placeOf(me)),
        hereFor: hereToChoices[me.hereTo - 1],
        ...(avatar ? { avatar: world.pictures.url(avatar.picture) } : {}),
      };
    },
  ),

  "register.getMarketingConsentSettings": openMethod(
    {},
    ({ me }): Records.MarketingConsentResponse => ({
      version: "optin",
      hasConsent: me?.hasMarketingConsent ?? false,
      visible: true,
    }),
  ),

  "register.create": openMethod(form, ({ world, params }): Records.RegistrationSignupResponse => {
    const email = (params.email ?? "").trim();
    // The Apple id and the token must lead to the same entry. With either missing or belonging to
    // another entry, this is an ordinary sign-up that needs a password.
    const identity = Object.values(appleIdentities).find(({ id }) => id === params.appleId);
    const isApple =
      identity !== undefined && appleIdentities[params.appleRefreshToken ?? ""] === identity;
    if (!isEmail(email)) {
      refuse(113, "Not an e-mail address");
    }
    // For an Apple sign-up undefined means that there is no password, and null is stored.
    // Otherwise a missing password becomes an empty text, which the checks then refuse.
    const password = isApple ? undefined : (params.password ?? "");
    const profile = readProfile(world, params, password);
    // Comes after the form has been read, so wrong fields are reported before a taken address. No
    // account is made until both have passed.
    if (world.accountWithEmail(email)) {
      refuse(135, "There is an account with this address");
    }

    const login = { email, password: password === undefined ? null : hashPassword(password) };
    const me = world.prepare(profile, login);
    // Has to be set before letIn, because a member with a step still missing gets a different
    // answer and start page.
    me.missingStep = needsPhoneCheck(email) ? "phone" : null;
    takeChoices(me, params);
    if (isApple) {
      me.identities.push(identity.id);
    }
    return letIn(world, me);
  }),

  "register.complete": method(form, ({ world, me, session, params }) => {
    // The form is read in full before anything is assigned, so a refused form leaves the account
    // as it was. The e-mail address and password in the form are not used here.
    Object.assign<Account, Profile>(me, readProfile(world, params));
    takeChoices(me, params);
    // Another missing step, such as "phone", stays in place.
    if (me.missingStep === "profile") {
      me.missingStep = null;
    }
    return signedIn(world, session);
  }),

  "register.completeEmail": method(
    { email: "text" },
    ({ world, me, params }): Records.SuccessStartPage => {
      const email = params.email.trim();
      const owner = world.accountWithEmail(email);
      // Sending one's own current address is allowed. A malformed or taken one is answered with
      // success false and not with a refusal.
      if (!isEmail(email) || (owner && owner !== me)) {
        return { success: false };
      }
      world.setEmail(me, email);
      if (me.missingStep === "email") {
        me.missingStep = null;
      }
      return { success: true, startPage: startPageOf(me) };
    },
  ),

  "verification.verifyPhoneNumber": openMethod(
    { verificationId: "text", firebaseUserId: "text" },
    ({ world, session, params }): Records.VerificationVerifyPhoneNumberResponse => {
      const { verificationId, firebaseUserId } = params;
      const phoneNumber = world.phoneChecks.provenNumber(verificationId, firebaseUserId);
      if (!session || !phoneNumber) {
        return { success: false };
      }
      const me = session.account;
      // The e-mail address is looked up as well as the number, since either may belong to another
      // account by now. Null means that nobody has it, and finding the member themselves is fine,
      // so the same proof can be sent twice.
      const owners = [world.accountWithPhone(phoneNumber), world.accountWithEmail(me.email)];
      if (owners.some((owner) => owner !== null && owner !== me)) {
        refuse(135, "This number has an account");
      }
      me.phoneNumber = phoneNumber;
      // The Set keeps "phone" from being listed twice when the proof is repeated.
      me.verifiedBy = [...new Set([...me.verifiedBy, "phone"])];
      if (me.missingStep === "phone") {
        me.missingStep = null;
      }
      if (session.isSignedIn) {
        return signedIn(world, session);
      }
      // The session of the unfinished registration stays: a client that doesn't get this answer
      // asks again with its token.
      return letIn(world, me);
    },
  ),
};
