/*
 * Signs members in by password, remembered token, link, Facebook or Apple, signs them out, and
 * replaces their passwords. The password, link, Facebook and Apple calls find an account and hand
 * it to admit, which turns refused accounts away, then to letIn, which opens the session, and
 * signedIn, which builds the answer. A remembered token goes straight to signedIn with the session
 * it resumes. Failures leave through refuse or refuseByName, and the code behind those calls
 * relies on their not returning.
 */
import { userRecord } from "../answers/people";
import { notDone, ok } from "../answers/results";
import { type Methods, method, openMethod } from "../api/method";
import { refuse, refuseByName } from "../api/refusal";
import {
  appleIdentities,
  facebookIdentities,
  type Identity,
  staleFacebookTokens,
} from "../catalogue/identities";
import type * as Records from "../records";
import { facebookPicture } from "../world/albums";
import type { Account } from "../world/members";
import { hashPassword, isPassword } from "../world/passwords";
import type { Session } from "../world/Sessions";
import type { World } from "../world/World";
import {
  birthDate,
  checkFields,
  isEmail,
  needsPhoneCheck,
  PASSWORD_LETTERS,
} from "./registrationFields";
import { startPageOf } from "./start";

/** Stands for a birthday that Facebook doesn't tell. */
const NO_BIRTHDAY = "01/01/1800";

/** The answer that signs a client in. */
export function signedIn(world: World, session: Session): Records.LoginSuccess {
  // The welcomePage of the account wins over startPageOf, so a member with both a welcomePage and
  // a missing step is sent to the welcomePage first.
  const me = session.account;
  return {
    success: true,
    token: session.token,
    rememberToken: session.rememberToken,
    startPage: me.welcomePage ?? startPageOf(me),
    user: userRecord(world, me),
  };
}

/**
 * Signs in, and adds the account to the world if it is new. Whoever still has to prove a phone
 * number gets a session that can do nothing else.
 */
export function letIn(world: World, me: Account): Records.LoginSuccess {
  // This test must come before world.admit: an account with the phone step open stays out of the
  // world, and its answer has success false and a token, but no user or rememberToken.
  if (me.missingStep === "phone") {
    const { token } = world.sessions.open(me, false);
    return { success: false, token, startPage: startPageOf(me) };
  }
  if (!world.member(me.id)) {
    world.admit(me);
  }
  return signedIn(world, world.sessions.open(me));
}

/**
 * Signs in, unless the account is refused. A deleted account comes back if its member asks for it.
 */
function admit(world: World, me: Account, reactivates: boolean): Records.LoginSuccess {
  // Clearing the code has to come before the next test. With reactivates true, 105 becomes null
  // and the sign-in goes on; with false, the same account is refused with 105.
  if (me.loginRefusal === 105 && reactivates) {
    me.loginRefusal = null;
  }
  if (me.loginRefusal !== null) {
    refuse(me.loginRefusal, "This account can't sign in");
  }
  // Settling and opening a session both stand behind the refusal check, so a refused account gets
  // neither.
  world.crowd.settle(me);
  return letIn(world, me);
}

/**
 * Takes the first account whose identities hold the id, or null. Facebook and Apple ids sit in the
 * same list, so one lookup serves both.
 */
const accountOf = (world: World, identity: Identity): Account | null =>
  world.accounts().find(({ identities }) => identities.includes(identity.id)) ?? null;

/**
 * Stale tokens are tested first, so a token that is also a key of facebookIdentities is still
 * refused with 109.
 */
function facebookIdentity(accessToken: string): Identity {
  if (staleFacebookTokens.includes(accessToken)) {
    refuse(109, "The Facebook token is too old");
  }
  // Only own keys count: a plain lookup of "toString" would find what the object inherits and take
  // it for an identity.
  return Object.hasOwn(facebookIdentities, accessToken)
    ? (facebookIdentities[accessToken] as Identity)
    : refuse(108, "Not a Facebook token");
}

/**
 * A missing name, or a value of another type such as 5, gives the fallback text, so the callers
 * can use split, trim and toUpperCase without failing.
 */
const textIn = (map: Record<string, unknown>, name: string): string =>
  typeof map[name] === "string" ? map[name] : "";

/**
 * The offer to the client and the comparison in registerWithFacebook must both use this function,
 * or an unchanged avatar wouldn't compare equal.
 */
const avatarOf = (world: World, identity: Identity): string =>
  world.pictures.url(facebookPicture(identity));

/** A new member with what Facebook knows and what the member has corrected. */
function registerWithFacebook(
  world: World,
  identity: Identity,
  data: Record<string, unknown>,
  hasMarketingConsent: boolean,
): Account {
  // The order is month, day, year: "02/14/1990" gives 2, 14 and 1990. The zeros fill only absent
  // parts, so "02/14" has year 0, while "x" becomes NaN; both go on to birthDate and checkFields.
  const [month = 0, day = 0, year = 0] = textIn(data, "birthday").split("/").map(Number);
  // The offer carries the gender in lower case; this turns "female" back into "FEMALE" before the
  // test.
  const gender = textIn(data, "gender").toUpperCase();
  const firstName = textIn(data, "first_name").trim();
  if (gender !== "MALE" && gender !== "FEMALE") {
    refuse(113, "The gender is missing");
  }
  const bornAt = birthDate(year, month, day);
  checkFields(world, { firstName, bornAt });
  // The address comes from the identity. An email in the client's data isn't read.
  const { email } = identity;
  if (world.accountWithEmail(email)) {
    refuse(135, "There is an account with this address");
  }
  const facts = { firstName, gender, bornAt: bornAt as number } as const;
  // The refusals of this function all stand above this line, so nothing is prepared for a sign-up
  // that is turned away. With a null password, auth.logInByUserPass answers 103 for this account.
  const me = world.prepare(facts, { email, password: null });
  me.missingStep = needsPhoneCheck(email) ? "phone" : null;
  // Without this id, accountOf couldn't match the account at a later Facebook sign-in.
  me.identities.push(identity.id);
  me.hasMarketingConsent = hasMarketingConsent;
  const avatar = textIn(data, "avatar");
  // The import runs only if the client sends back exactly the address that was offered; with any
  // other text the member starts without this picture.
  if (avatar === avatarOf(world, identity)) {
    world.photos.import(me, [avatar], "PROFILE", true);
  }
  return me;
}

/**
 * The mismatch is tested first, so two different texts that are also too short get the mismatch
 * error. Lengths equal to least or most are accepted.
 */
function checkNewPassword(password: string, repeated: string): void {
  if (password !== repeated) {
    refuseByName("ERROR_CHANGEPASSWORD_MISMATCH", "The passwords differ");
  }
  if (password.length < PASSWORD_LETTERS.least || password.length > PASSWORD_LETTERS.most) {
    refuseByName("ERROR_CHANGEPASSWORD_INCORRECT_LENGTH", "The password is too short or too long");
  }
}

/**
 * An unknown address and a refused account get the same answer, and no mail is sent for either.
 */
const recoverPassword = openMethod({ email: "text" }, ({ world, params, mail }) => {
  const account = world.accountWithEmail(params.email);
  if (!account || account.loginRefusal !== null) {
    return notDone("No such account");
  }
  const { email } = account;
  const code = world.passKeys.issue(account, "recovery");
  // Only members can open the page, and this one can't sign in: the keys do it.
  const keys = { ...world.sessions.keysForLink(account), auid: String(account.id) };
  // URLSearchParams escapes the values: a plus sign in the address becomes %2B instead of being
  // read back as a space.
  const query = new URLSearchParams({ email, code, ...keys });
  const page = `${world.addresses.origin}/#/changepassword?${query}`;
  mail(`Mail to ${email}: choose a new password at ${page}`);
  return ok;
});

export const signInMethods: Methods = {
  "auth.logInByUserPass": openMethod(
    { email: "text", password: "text?", hash: "text?", reactivate: "flag?", adjustId: "text?" },
    async ({ world, params }) => {
      if (!isEmail(params.email)) {
        refuse(101, "Not an e-mail address");
      }
      const me = world.accountWithEmail(params.email) ?? refuse(100, "Unknown e-mail address");
      // A hash in place of the password is never enough: it would be as good as the password.
      const isRight = me.password && (await isPassword(params.password ?? "", me.password));
      // An account without a password ends here too, since isPassword isn't even called for it.
      if (!isRight) {
        refuse(103, "Wrong password");
      }
      // The refusal code is told only after the password was right, because admit runs last.
      return admit(world, me, params.reactivate ?? false);
    },
  ),

  "auth.loginByRememberToken": openMethod({ rememberToken: "text" }, ({ world, params }) =>
    signedIn(
      world,
      world.sessions.resume(params.rememberToken) ?? refuse(107, "Please sign in again"),
    ),
  ),

  "auth.loginByAutoLoginToken": openMethod({ lk: "text", rk: "text" }, ({ world, params }) =>
    admit(world, world.sessions.useLinkKeys(params) ?? refuse(107, "The link is too old"), false),
  ),

  "auth.logInOrRegisterByFacebook": openMethod(
    { accesstoken: "text", permissionType: "text?" },
    ({ world, params }): Records.LoginOrRegisterByFacebookResponse => {
      const identity = facebookIdentity(params.accesstoken);
      if (accountOf(world, identity)) {
        return { exists: true };
      }
      // The names in fbUser are those that registerWithFacebook reads from userData. A silent
      // identity gets NO_BIRTHDAY and no gender, and registering with that gender unchanged is
      // refused with 113.
      return {
        exists: false,
        startPage: "vandu://facebookregistrationcomplete",
        fbUser: {
          id: identity.id.replace(/\D/g, ""),
          first_name: identity.firstName,
          email: identity.email,
          birthday: identity.isSilent ? NO_BIRTHDAY : identity.birthday,
          gender: identity.isSilent ? "" : identity.gender.toLowerCase(),
          avatar: avatarOf(world, identity),
          access_token: params.accesstoken,
        },
      };
    },
  ),

  "auth.logInByFacebook": openMethod(
    {
      accesstoken: "text",
      adjustid: "text?",
      permissionType: "text?",
      userData: "map?",
      hasGivenGdprConsent: "flag?",
    },
    ({ world, params }) => {
      const identity = facebookIdentity(params.accesstoken);
      const hasConsent = params.hasGivenGdprConsent ?? false;
      // For an existing account the right side isn't evaluated, so userData and the consent flag
      // change nothing there.
      const me =
        accountOf(world, identity) ??
        registerWithFacebook(world, identity, params.userData ?? {}, hasConsent);
      return admit(world, me, false);
    },
  ),

  "auth.loginByApple": openMethod(
    {
      userIdentifier: "text?",
      identityToken: "text",
      authorisationCode: "text?",
      nonce: "text?",
      realUserStatus: "number?",
      firstName: "text?",
      lastName: "text?",
      email: "text?",
    },
    ({ world, params }): Records.LoginSuccess => {
      const identity = Object.hasOwn(appleIdentities, params.identityToken)
        ? (appleIdentities[params.identityToken] as Identity)
        : refuse(107, "Not an Apple sign-in");
      // Apple sign-in makes no account: an identity without one gets success false, with extraData
      // taken from the identity and not from the email or userIdentifier parameters.
      const me = accountOf(world, identity);
      if (me) {
        return admit(world, me, false);
      }
      const extraData = {
        email: identity.email,
        appleId: identity.id,
        refreshToken: params.identityToken,
      };
      return { success: false, extraData };
    },
  ),

  "Auth.logout": openMethod({}, ({ world, session }) => {
    if (session) {
      world.sessions.close(session);
    }
    return ok;
  }),

  "auth.recoverpassword": recoverPassword,
  "Auth.recoverpassword": recoverPassword,

  "Auth.changePasswordWithConfirmation": method(
    { currentPassword: "text", newPassword: "text", confirmPassword: "text" },
    async ({ world, me, session, params }) => {
      // An account without a password fails like a wrong one, so this call can replace a password
      // but not set a first one.
      if (!me.password || !(await isPassword(params.currentPassword, me.password))) {
        refuseByName("ERROR_CHANGEPASSWORD_INCORRECT_CURRENTPASSWORD", "Wrong password");
      }
      checkNewPassword(params.newPassword, params.confirmPassword);
      me.password = hashPassword(params.newPassword);
      world.sessions.closeAll(me, session);
      return ok;
    },
  ),

  "Auth.changePasswordWithCodeWithConfirmation": openMethod(
    {
      code: "text",
      email: "text",
      newPassword: "text",
      confirmPassword: "text",
      noEncrypt: "flag?",
    },
    ({ world, session, params }) => {
      const me = world.accountWithEmail(params.email);
      // The code must belong to the very account found by the address; an unknown address gets the
      // same answer as a wrong code.
      if (!me || world.passKeys.accountOf(params.code, "recovery") !== me) {
        refuseByName("ERROR_CHANGEPASSWORD_INVALID_CODE", "The code is wrong or too old");
      }
      checkNewPassword(params.newPassword, params.confirmPassword);
      // Revoking waits until the new password has passed its checks, so a mistyped repetition
      // doesn't use up the code.
      world.passKeys.revoke(params.code);
      me.password = hashPassword(params.newPassword);
      world.sessions.closeAll(me, session);
      return ok;
    },
  ),
};
