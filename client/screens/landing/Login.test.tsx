/*
 * Drives the log-in page by its visible labels and buttons, and checks what the member is told and
 * where the navigation leads. The answers are prepared before a button is pressed, by the shared
 * test service or by spies on the controllers and the phone's host, because a press starts the
 * call at once. Results come later, so they are awaited with `findBy` queries or `waitFor`. The
 * navigation is a fake whose recorded calls show the page that was reached.
 */
import "../reachService";
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { serviceForTests } from "../../api/TestService";
import { AppleController } from "../../controllers/AppleController";
import { LoginController } from "../../controllers/LoginController";
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Utils } from "../../core/Utils";
import { DialogHost } from "../../dialogs/DialogHost";
import { ErrorCode } from "../../model/ErrorCode";
import { NativeError } from "../../model/NativeError";
import { LoginSuccess } from "../../model/signIns";
import { FacebookModule } from "../../platform/host";
import { fakeNavigation } from "../fakeNavigation";
import { Login } from "./Login";

const PASSWORD = "welcome-back";
const HOME = "vandu://discover";
const LOGIN_METHOD = "auth.logInByUserPass";

let navigation = fakeNavigation();

const service = serviceForTests(null);
// Has to come before the tests, because the page takes its texts from Translation and the queries
// look for them in English.
beforeAll(() => TranslationHelper.start());

beforeEach(() => {
  // A new fake has no recorded calls. Otherwise checks such as `toHaveBeenCalledTimes(1)` would
  // count the navigation of earlier tests too.
  navigation = fakeNavigation();
});

/**
 * Without the address of the last log-in, which would come into the field in the middle of a test.
 */
async function open(props: { email?: string } = {}) {
  jest.spyOn(LoginController, "getLastLoginEmail").mockResolvedValue(null);
  // The dialogs appear in DialogHost. Without it, the queries for a refusal told by a dialog would
  // find nothing.
  render(
    <>
      <Login navigation={navigation} {...props} />
      <DialogHost />
    </>,
  );
  // Lets the promise of the last address settle, with the state change that follows it, before a
  // test begins to type.
  await act(async () => {});
}

const field = (name: string) => screen.getByLabelText(name);
/**
 * Throws when no button has that name, so pressing "Logging in..." also proves that the label has
 * changed.
 */
const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

/**
 * Returns right after the press, without waiting for an answer, so a test can act while the call
 * is under way. It opens a page of its own: a second attempt in the same test presses the button
 * directly.
 */
async function logIn(email: string, password = PASSWORD) {
  await open();
  fireEvent.changeText(field("E-mail"), email);
  fireEvent.changeText(field("Password"), password);
  press("Log in");
}

async function closeFailure() {
  press("OK");
  // Waits until the dialog is gone, so that a later query for an error can't match the old one.
  // The presenter waits for the dialog too, and its log-in ends after that.
  await waitFor(() => expect(screen.queryByRole("button", { name: "OK" })).toBeNull());
}

// The service's codes and the numbers in the dialog are two different series: code 110 is told as
// 112 and code 112 as 113, while 500 has no number of its own and falls back to 107. The password
// with spaces around it is refused, since the presenter doesn't trim it. A string has to match a
// whole text, a pattern just a part of it.
describe("after a refusal, the member is told why, and the typed texts stay:", () => {
  // Where a code is given, the service refuses everybody with it.
  test.each<[email: string, password: string, code: number | null, told: string | RegExp]>([
    ["", "", null, "Please enter an e-mail address"],
    ["", "", null, "Please enter a password"],
    ["emma", PASSWORD, null, "Invalid e-mail address"],
    ["emma@", PASSWORD, null, "Invalid e-mail address"],
    ["nobody@demo.example", PASSWORD, null, "Unknown e-mail address"],
    ["member@demo.example", "wrong", null, "The password you entered is incorrect"],
    ["member@demo.example", ` ${PASSWORD} `, null, "The password you entered is incorrect"],
    ["blocked-email@demo.example", PASSWORD, null, "Account blocked"],
    ["blocked@demo.example", PASSWORD, null, "Account blocked"],
    ["deleted@demo.example", PASSWORD, null, "Account deleted"],
    ["flood@demo.example", PASSWORD, null, /Error code: 106/],
    ["member@demo.example", PASSWORD, 107, /Error code: 107/],
    ["member@demo.example", PASSWORD, 110, /Error code: 112/],
    ["member@demo.example", PASSWORD, 112, /Error code: 113/],
    ["member@demo.example", PASSWORD, 500, /Error code: 107/],
  ])("%s, %s, %s: %s", async (email, password, code, told) => {
    // With null, the address and the password themselves decide. "emma" already fails in
    // `findEmailErrors`, whereas "emma@" contains an @ and gets as far as the service.
    if (code) {
      await service.fail(LOGIN_METHOD, { kind: "code", code });
    }
    await logIn(email, password);
    expect(await screen.findByText(told)).toBeTruthy();
    // A refusal changes the lists of errors or opens a dialog, but leaves `email` and `password`
    // in the presenter's state alone.
    expect(field("E-mail").props.value).toBe(email);
    expect(field("Password").props.value).toBe(password);
    expect(navigation.navigate).not.toHaveBeenCalled();
  });
});

// A dropped connection gets the offline dialog. Broken JSON is neither a connection failure nor a
// NativeError, so `attempt` falls back to the number that a log-in by password gives it, 1000. The
// failure is used up by the first call, hence the second press succeeds.
test.each([
  ["a lost connection", "drop", /You’re offline/],
  ["an answer that nobody understands", "brokenJson", /Error code: 1000/],
] as const)(
  "the member is told of %s, and the next press tries again",
  async (_what, kind, told) => {
    await service.fail(LOGIN_METHOD, { kind });
    await logIn("member@demo.example");
    expect(await screen.findByText(told)).toBeTruthy();
    await closeFailure();
    press("Log in");
    await waitFor(() => expect(navigation.navigate).toHaveBeenCalledWith(HOME, {}));
  },
);

test("presses and the return key start one call, which leads to the start page", async () => {
  // Settings that can't be read don't keep the member out: the start page opens all the same.
  await service.fail("settings.get", { kind: "code", code: 500 }, 5);
  await logIn("member@demo.example");
  // By now the button carries its loading text. This press and the return key both reach
  // `login.logIn` while the first call is still running.
  press("Logging in...");
  fireEvent(field("Password"), "submitEditing");
  await waitFor(() => expect(navigation.navigate).toHaveBeenCalledWith(HOME, {}));
  // Counts what reached the service, so a second call would show even if its answer changed
  // nothing on the page.
  expect(await service.paramsOf(LOGIN_METHOD)).toHaveLength(1);
  expect(screen.getByRole("button", { name: "Log in" })).toBeTruthy();
});

test("a refusal is told only when the member comes back from the registration", async () => {
  // The promise runs its function at once, so `refuse` is already the real `reject` when the page
  // opens.
  let refuse = (_reason: Error) => {};
  const answer = new Promise<never>((_resolve, reject) => {
    refuse = reject;
  });
  jest.spyOn(LoginController, "logInByUserPass").mockReturnValueOnce(answer);
  await logIn("blocked@demo.example");
  navigation.cover();
  refuse(new NativeError(ErrorCode.ERROR_LOGIN_ACCOUNT_BLOCKED, "Blocked"));
  // The flag is cleared before `attempt` waits for the page to be in front. The button's old label
  // therefore shows that the refusal has arrived, and the dialog is missing because the page is
  // covered.
  await screen.findByRole("button", { name: "Log in" });
  expect(screen.queryByText("Account blocked")).toBeNull();
  navigation.uncover();
  expect(await screen.findByText("Account blocked")).toBeTruthy();
});

test("the late answer to a log-in isn't shown to a member who has signed in since", async () => {
  const answer = await service.hold(LOGIN_METHOD);
  await logIn("member@demo.example");
  // The friend has to sign in after the call has been made, not before it.
  await answer.isKept();
  await service.signIn("friend");
  await answer.release();
  // The label is back once `attempt` has dealt with the late answer. Checked earlier, the absences
  // below would prove nothing.
  expect(await screen.findByRole("button", { name: "Log in" })).toBeTruthy();
  expect(screen.queryByText(/Error code/)).toBeNull();
  expect(navigation.navigate).not.toHaveBeenCalled();
});

test("a deleted account comes back when its member wants it to", async () => {
  await logIn("deleted@demo.example");
  await screen.findByText("Account deleted");
  // Leads through `offerReactivation` to `logInByPassword(true)`, which sends the typed texts
  // again.
  press("Reactivate");
  await waitFor(() => expect(navigation.navigate).toHaveBeenCalledWith(HOME, {}));
});

test("a member whose address is unknown can sign up", async () => {
  await logIn("nobody@demo.example");
  await screen.findByText("Unknown e-mail address");
  press("Sign up now");
  await waitFor(() => expect(navigation.navigate).toHaveBeenCalledWith(Path.PATH_SIGNUP));
});

test("somebody too young is sent to the page that says so", async () => {
  // The service's 111 means somebody under age. It has nothing to do with the app's own 111, which
  // a dialog shows when Facebook fails.
  await service.fail(LOGIN_METHOD, { kind: "code", code: 111 });
  await logIn("member@demo.example");
  await waitFor(() => expect(navigation.navigate).toHaveBeenCalledWith(Path.PATH_UNDERAGED));
  // The presenter stores this before it navigates, so it can be read here without further waiting.
  await expect(LoginController.getIsUnderAged()).resolves.toBe(true);
});

/**
 * Starts from a real LoginSuccess, so fields that a test doesn't give keep the values of the
 * class.
 */
const answer = (values: Partial<LoginSuccess>) => Object.assign(new LoginSuccess(), values);

// The first answer has a start page but no success, so `goOn` opens the check. The second, meant
// for the last press, has neither and ends as ERROR_LOGIN_FAILED, which is told as 107.
test("a log-in that needs a phone number goes on after its check", async () => {
  const checkPage = Path.PATH_SIGNUP_VERIFICATION_PHONE_NUMBER;
  jest
    .spyOn(LoginController, "logInByUserPass")
    .mockResolvedValueOnce(answer({ success: false, startPage: checkPage }))
    .mockResolvedValueOnce(answer({ success: false }));
  // Counted to show that nothing is preloaded until the phone number has been checked.
  const preload = jest.spyOn(LoginController, "preloadAfterLogin").mockResolvedValue();

  await logIn("member@demo.example");
  const onVerified = expect.any(Function);
  await waitFor(() =>
    expect(navigation.navigate).toHaveBeenLastCalledWith(checkPage, { onVerified }),
  );
  expect(preload).not.toHaveBeenCalled();

  // Takes the callback out of the last navigation and plays the part of the check page, which
  // reports its outcome through it.
  const [, params] = navigation.navigate.mock.lastCall ?? [];
  const verify = params?.onVerified as (outcome: LoginSuccess) => Promise<void>;
  await act(() => verify(answer({ success: true, startPage: HOME })));
  expect(navigation.navigate).toHaveBeenLastCalledWith(HOME, {});
  expect(preload).toHaveBeenCalledTimes(1);

  press("Log in");
  expect(await screen.findByText(/Error code: 107/)).toBeTruthy();
});

describe("Facebook", () => {
  /** What the phone's host tells of Facebook. */
  function withFacebook(accessToken: string | null, isCancelled = false) {
    // Calling this again in the same test replaces the earlier answers.
    jest.spyOn(FacebookModule, "logOut").mockResolvedValue(undefined);
    jest.spyOn(FacebookModule, "logInWithPermissions").mockResolvedValue({ isCancelled });
    jest
      .spyOn(FacebookModule, "getCurrentAccessToken")
      .mockResolvedValue(accessToken === null ? null : { accessToken, permissions: [] });
  }

  test("leads a member in, and somebody new to the registration", async () => {
    withFacebook("facebook-member");
    await open();
    press("Continue with Facebook");
    await waitFor(() => expect(navigation.navigate).toHaveBeenLastCalledWith(HOME, {}));

    withFacebook("facebook-new");
    press("Continue with Facebook");
    await waitFor(() =>
      expect(navigation.navigate).toHaveBeenLastCalledWith(
        Path.PATH_FACEBOOK_REGISTRATION_COMPLETE,
        {
          fbUser: expect.objectContaining({ access_token: "facebook-new" }),
        },
      ),
    );
  });

  // Nothing is mocked at first, so the phone's host fails and `askFacebook` answers 111. A missing
  // token gives 110. The stale token does reach the server, whose refusal is told as 109.
  test("tells what went wrong, but not that the member cancelled", async () => {
    await open();
    press("Continue with Facebook");
    expect(await screen.findByText(/Error code: 111/)).toBeTruthy();
    await closeFailure();

    withFacebook("facebook-member", true);
    // The async `act` lets the cancelled log-in finish, so the error isn't merely one that hasn't
    // come yet.
    await act(async () => press("Continue with Facebook"));
    expect(screen.queryByText(/Error code/)).toBeNull();

    withFacebook(null);
    press("Continue with Facebook");
    expect(await screen.findByText(/Error code: 110/)).toBeTruthy();
    await closeFailure();

    withFacebook("facebook-stale");
    press("Continue with Facebook");
    expect(await screen.findByText(/Error code: 109/)).toBeTruthy();
    expect(navigation.navigate).not.toHaveBeenCalled();
  });
});

test("Sign in with Apple leads a member in, and somebody new to the registration", async () => {
  const details = {
    userIdentifier: "apple-user",
    identityToken: "apple-member",
    authorisationCode: "code",
    nonce: "nonce",
    realUserStatus: 2,
    firstName: "Ada",
    lastName: null,
    email: "ada@apple.example",
  };
  // The page draws the button only when this is true.
  jest.spyOn(Utils, "hasSignInWithApple").mockReturnValue(true);
  const signIn = jest.spyOn(AppleController, "signIn").mockResolvedValueOnce(details);
  await open();
  press("Sign in with Apple");
  await waitFor(() => expect(navigation.navigate).toHaveBeenLastCalledWith(HOME, {}));

  // The presenter turns this failure into null and stops, so the count stays at the one navigation
  // of the first log-in.
  signIn.mockRejectedValueOnce(new Error("The member has closed the dialog"));
  await act(async () => press("Sign in with Apple"));
  expect(navigation.navigate).toHaveBeenCalledTimes(1);

  // An address in the server's answer would come before the one in `details`, so the check below
  // just asks for an @.
  signIn.mockResolvedValueOnce({ ...details, identityToken: "apple-new" });
  press("Sign in with Apple");
  await waitFor(() =>
    expect(navigation.navigate).toHaveBeenLastCalledWith(
      Path.PATH_SIGNUP_PROFILE_STEP_ONE,
      expect.objectContaining({ firstName: "Ada", email: expect.stringContaining("@") }),
    ),
  );
});

test("the address of a link or of the last log-in is filled in, but never over a typed one", async () => {
  let tell = (_email: string) => {};
  // `open` would answer null at once. Here the answer is held back until something has been typed.
  jest.spyOn(LoginController, "getLastLoginEmail").mockReturnValue(
    new Promise((resolve) => {
      tell = resolve;
    }),
  );
  const view = render(<Login navigation={navigation} />);
  fireEvent.changeText(field("E-mail"), "e");
  await act(async () => tell("last@demo.example"));
  expect(field("E-mail").props.value).toBe("e");
  // While the field holds "e", the new address is held back. Emptying the field makes the page's
  // effect run again, and that fills it in.
  view.rerender(<Login navigation={navigation} email="route@demo.example" />);
  fireEvent.changeText(field("E-mail"), "");
  expect(field("E-mail").props.value).toBe("route@demo.example");
});

test("the terms and policies that the member accepts can be opened", async () => {
  await open();
  for (const [name, path] of [
    ["Terms & Conditions", Path.PATH_TERMS],
    ["Privacy Policy", Path.PATH_PRIVACY_POLICY],
    ["Cookies", Path.PATH_COOKIE_POLICY],
  ] as const) {
    // These are links, which `press` wouldn't find because it looks for buttons.
    fireEvent.press(screen.getByRole("link", { name }));
    expect(navigation.navigate).toHaveBeenLastCalledWith(path);
  }
});
