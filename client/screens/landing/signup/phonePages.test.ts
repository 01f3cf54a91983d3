/*
 * Runs the presenters of the phone number page and the code page against the test service, without
 * drawing anything. `openCodePage` goes through the number page first and gives the code page the
 * params from that page's `navigate` call, so the two stay linked through `onVerified` and
 * `onTaken` as they are in the app. What has to be stopped after a test is gathered in `ends`,
 * with the page that was opened last at its end.
 */
import { serviceForTests } from "../../../api/TestService";
import { SignupController } from "../../../controllers/SignupController";
import { EventHandler } from "../../../core/EventHandler";
import { Path } from "../../../core/Path";
import type { PageProps, PhoneDraft } from "../../../core/pageParams";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Country } from "../../../model/configuration";
import { type GenericDialogRequest, GenericDialogResponse } from "../../../model/dialogs";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { loadPhoneNumbers } from "./phoneNumbers";
import { SignupVerificationPhoneCodePresenter } from "./SignupVerificationPhoneCodePresenter";
import { SignupVerificationPhoneNumberPresenter } from "./SignupVerificationPhoneNumberPresenter";

const service = serviceForTests(null);

type CodeProps = PageProps<typeof Path.PATH_SIGNUP_VERIFICATION_PHONE_CODE>;
type CountryProps = PageProps<typeof Path.PATH_SIGNUP_VERIFICATION_COUNTRY>;

/**
 * Counts the dialogs. Where a test expects 0, the member wasn't told of a failure.
 */
let dialogs = 0;
let ends: (() => void)[] = [];

beforeAll(async () => {
  await TranslationHelper.start();
  // Until the library has loaded, `readPhoneNumber` returns the text as it was typed, and the
  // expected groups of digits would be missing.
  await loadPhoneNumbers();
});
beforeEach(async () => {
  dialogs = 0;
  ends = [
    EventHandler.addListener("DIALOG_SHOW", (dialog: GenericDialogRequest | null) => {
      dialogs += 1;
      dialog?.callback?.(new GenericDialogResponse());
    }),
  ];
  await service.signIn("phone");
});
afterEach(() => {
  for (const end of ends) {
    end();
  }
});

async function openNumberPage() {
  const navigation = fakeNavigation();
  const onVerified = jest.fn(async () => {});
  const page = new SignupVerificationPhoneNumberPresenter({ navigation, onVerified });
  ends.push(page.start());
  // The page starts with the United States. Typing before the configuration has brought the
  // Netherlands would have "612121212" read as an American number.
  await waitForState(page, ({ country }) => country.code === "NL");
  return { navigation, onVerified, page };
}

/** Has a code sent to the number, and opens the page that asks for it. */
async function openCodePage(phoneNumber: string) {
  const { navigation: before, onVerified, page: numberPage } = await openNumberPage();
  numberPage.type(phoneNumber);
  await numberPage.goOn();
  const [path, given] = before.navigate.mock.lastCall ?? [];
  expect(path).toBe(Path.PATH_SIGNUP_VERIFICATION_PHONE_CODE);
  const navigation = fakeNavigation();
  // A navigation of its own, so that what the code page opens isn't mixed up with the calls of the
  // number page.
  const page = new SignupVerificationPhoneCodePresenter({ ...(given as CodeProps), navigation });
  ends.push(page.start());
  return { navigation, numberPage, onVerified, page };
}

async function codeFor(phoneNumber: string): Promise<string> {
  const { code } = (await service.control("/phone", { phoneNumber })) as { code: string };
  return code;
}

// `isEarly` means that the text is typed while the configuration is still held back. "0612121212"
// has no plus sign, so the country stays open and the number is read again as Dutch once the
// default arrives. "+1 650 253 0000" counts as a choice of country, which the default must not
// replace. The calling code 358 isn't offered: the country stays "NL", but the text keeps its
// +358.
test.each([
  ["typed before the country was known", true, "0612121212", "+31 6 12121212", "NL"],
  ["that has told its country before", true, "+1 650 253 0000", "+1 650 253 0000", "US"],
  ["of a country that is offered", false, "+32 470 12 34 56", "+32 470 12 34 56", "BE"],
  ["of a country that isn't", false, "+358 40 1234567", "+358 40 1234567", "NL"],
])("a number %s is the one that gets the code", async (_name, isEarly, text, number, country) => {
  const navigation = fakeNavigation();
  const open = (draft: PhoneDraft | null) => {
    const page = new SignupVerificationPhoneNumberPresenter({ navigation, draft });
    ends.push(page.start());
    return page;
  };
  const config = await service.hold("auth.getConfig");
  let page = open(null);
  if (isEarly) {
    page.type(text);
    // The member has gone back to the form, and comes here again.
    page = open(page.state);
  }
  await config.release();
  // Waits for the configuration and then for one more turn of the event loop, so that the page has
  // put the default country into its state.
  await SignupController.getConfig();
  await new Promise(setImmediate);
  if (!isEarly) {
    page.type(text);
  }
  expect([page.phoneNumber, page.state.country.code]).toEqual([number, country]);
});

// A half typed "4413701" could be taken for a local number and get a second 441 in front;
// `readPhoneNumber` then keeps the typed text. In "0085251234567" the zeros become a plus sign as
// soon as 852 follows them.
test.each([
  ["on an island that adds its area code to short ones", "BM", 1, "4413701234", "+1 441 370 1234"],
  ["with the country's own code behind zeros", "HK", 852, "0085251234567", "+852 5123 4567"],
])(
  "a number %s keeps its digits while it is typed",
  async (_name, code, callingCode, keys, full) => {
    const { navigation, page } = await openNumberPage();
    page.openCountries();
    const [, given] = navigation.navigate.mock.lastCall ?? [];
    // Calls the callback that the country page would receive, so that page needn't be opened.
    (given as CountryProps).onSelectedCountry?.(
      Object.assign(new Country(), { code, callingCode }),
    );
    // Adds each key to what the page made of the earlier ones, as the field would.
    for (const key of keys) {
      page.type(page.state.typed + key);
    }
    expect(page.phoneNumber).toBe(full);
  },
);

test("once a new code was sent, only that one counts", async () => {
  const { onVerified, page } = await openCodePage("612121212");
  const oldCode = await codeFor("+31612121212");
  await page.resend();
  page.type(await codeFor("+31612121212"));
  // Makes sure that the two codes differ. Otherwise the check below would succeed with the old one
  // too.
  expect(page.state.code).not.toBe(oldCode);
  await page.verify();
  expect(onVerified).toHaveBeenCalledTimes(1);
  expect(dialogs).toBe(0);
});

// `verify` calls the controller once, so the repetition that this test expects has to happen below
// the presenter.
test.each([["errorPage"], ["lost"]] as const)(
  "a code needn't be typed again if the call after it fails (%s)",
  async (kind) => {
    const { onVerified, page } = await openCodePage("612121212");
    page.type(await codeFor("+31612121212"));
    await service.fail("verification.verifyPhoneNumber", { kind });
    await page.verify();
    expect(onVerified).toHaveBeenCalledTimes(1);
    expect(dialogs).toBe(0);
  },
);

test("a code may come in groups, and a digit after a wrong one begins the next", async () => {
  const { page } = await openCodePage("612121212");
  const code = await codeFor("+31612121212");
  // Picks a code that is surely wrong, even if the service has sent 123456.
  page.type(code === "123456" ? "654 321" : "123 456");
  await page.verify();
  expect(page.state).toMatchObject({ isWrong: true, isSending: false });
  // Seven characters that begin with the wrong code: the first six are dropped and "7" remains.
  // After that `isWrong` is false, so "7654321" isn't shortened from the front but cut to its
  // first six characters.
  page.type(`${page.state.code}7`);
  expect(page.state).toMatchObject({ code: "7", isWrong: false });
  page.type("7654321");
  expect(page.state.code).toBe("765432");
});

test("a member who goes back while the code is checked is signed in all the same", async () => {
  const { onVerified, page } = await openCodePage("612121212");
  const answer = await service.hold("verification.verifyPhoneNumber");
  page.type(await codeFor("+31612121212"));
  // Not awaited, since the page is to be closed while the request is still on its way.
  page.verify();
  await answer.isKept();
  ends.pop()?.();
  // Has to be set up before the answer is released. The test ends only if `onVerified` is called,
  // although the page that started the check is gone.
  const verified = new Promise<void>((resolve) =>
    onVerified.mockImplementation(async () => resolve()),
  );
  await answer.release();
  await verified;
});

// The refusal comes with the check of the code, not when the code is sent. So it has to travel
// back through `onTaken` to the number page, which is still running behind the code page.
test("a number that has an account already is marked on the page where it was typed", async () => {
  const { navigation, numberPage, onVerified, page } = await openCodePage("612345678");
  page.type(await codeFor("+31612345678"));
  await page.verify();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(numberPage.state).toMatchObject({ isTaken: true, typed: "6 12345678" });
  expect(onVerified).not.toHaveBeenCalled();
});
