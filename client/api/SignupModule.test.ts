import { SessionEndedError } from "../model/SessionEndedError";
import { AuthCache } from "./cache/AuthCache";
import { Session } from "./Session";
import { type SignupDetails, SignupModule } from "./SignupModule";
import { ReduxStore } from "./store/ReduxStore";
import { serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";
import { VerificationModule } from "./VerificationModule";

const details: SignupDetails = {
  firstname: "Nora",
  gender: "FEMALE",
  birthyear: 1995,
  birthmonth: 4,
  birthday: 30,
  hereFor: "date",
  email: "nora@demo.example",
  password: "a long password",
  locationid: 1,
  searchorientation: 13,
  hasGivenGdprConsent: false,
  appleId: null,
  appleRefreshToken: null,
  avatar: null,
};

const isLoggedIn = () => ReduxStore.getState().CACHE_IS_LOGGED_IN;

const service = serviceForTests(null);
beforeEach(() => Session.end());

test("a new member is signed in at once", async () => {
  const answer = await SignupModule.signup(details, false);
  expect(answer).toMatchObject({ success: true });
  expect(isLoggedIn()).toBe(true);
  expect(await UserModule.getSelf()).toMatchObject({ firstName: "Nora" });
});

test("a registration that answers late leaves whoever has signed in since where they are", async () => {
  const answer = await service.hold("register.create");
  const late = SignupModule.signup(details, false).catch((error) => error);
  await answer.isKept();
  const login = await service.signIn();
  await answer.release();
  expect(await late).toBeInstanceOf(SessionEndedError);
  expect(await UserModule.getSelf()).toEqual(login?.user);
});

test("whoever has to prove their phone number is signed in after that", async () => {
  const { email } = details;
  const answer = await SignupModule.signup({ ...details, email: `phone-${email}` }, false);
  expect(answer).toMatchObject({ success: false, startPage: expect.stringContaining("phone") });
  expect(isLoggedIn()).toBe(false);

  const proof = await service.provePhone("+31 6 2222 3333");
  const refused = await VerificationModule.verifyPhoneNumber(proof[0], "somebody");
  expect([refused?.success, isLoggedIn()]).toEqual([false, false]);
  await VerificationModule.verifyPhoneNumber(...proof);
  expect(isLoggedIn()).toBe(true);
  expect(await UserModule.getSelf(true)).toMatchObject({ firstName: "Nora" });
  expect(await AuthCache.logoutToken.get()).toBeNull();
});
