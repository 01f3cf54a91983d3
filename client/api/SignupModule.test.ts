/*
 * Registers new members against the embedded service, starting with nobody signed in. An accepted
 * registration starts a session right away; one that needs a proven phone number only leaves a
 * token, and the session starts once VerificationModule has delivered the proof.
 */
import { SessionEndedError } from "../model/SessionEndedError";
import { AuthCache } from "./cache/AuthCache";
import { SignupModule } from "./SignupModule";
import { ReduxStore } from "./store/ReduxStore";
import { NEW_MEMBER, serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";
import { VerificationModule } from "./VerificationModule";

const isLoggedIn = () => ReduxStore.getState().CACHE_IS_LOGGED_IN;

const service = serviceForTests(null);

test("a new member is signed in at once", async () => {
  const answer = await SignupModule.signup(NEW_MEMBER, false);
  expect(answer).toMatchObject({ success: true });
  expect(isLoggedIn()).toBe(true);
  expect(await UserModule.getSelf()).toMatchObject({ firstName: NEW_MEMBER.firstname });
});

test("a registration that is answered late doesn't replace the member who has signed in since", async () => {
  const answer = await service.hold("register.create");
  // The rejection is turned into a value at once, since it may come before anything awaits this
  // promise and would then count as unhandled.
  const late = SignupModule.signup(NEW_MEMBER, false).catch((error) => error);
  await answer.isKept();
  // The server has already made the account here, so the login overtakes only the answer, not the
  // call.
  const login = await service.signIn();
  await answer.release();
  expect(await late).toBeInstanceOf(SessionEndedError);
  expect(await UserModule.getSelf()).toEqual(login?.user);
});

test("a new member who has to prove their phone number is signed in after that", async () => {
  const { email } = NEW_MEMBER;
  const answer = await SignupModule.signup({ ...NEW_MEMBER, email: `phone-${email}` }, false);
  expect(answer).toMatchObject({ success: false, startPage: expect.stringContaining("phone") });
  expect(isLoggedIn()).toBe(false);

  const proof = await service.provePhone("+31 6 2222 3333");
  const refused = await VerificationModule.verifyPhoneNumber(proof[0], "somebody");
  // A proof with the wrong user id must leave the member signed out, and the right one still works
  // afterwards.
  expect([refused?.success, isLoggedIn()]).toEqual([false, false]);
  await VerificationModule.verifyPhoneNumber(...proof);
  expect(isLoggedIn()).toBe(true);
  expect(await UserModule.getSelf(true)).toMatchObject({ firstName: NEW_MEMBER.firstname });
  expect(await AuthCache.logoutToken.get()).toBeNull();
});
