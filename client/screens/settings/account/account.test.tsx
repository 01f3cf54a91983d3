/*
 * Runs the two presenters without drawing their screens, against a test service that records calls
 * and can be told to fail them. Each test starts with a new member and a new fake navigation.
 * Failures are set up with `service.fail` before the action they should hit; afterwards the tests
 * look at field errors, toasts, `goBack` and the number of recorded calls.
 */
import "../../reachService";
import { settingsSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { AccountPasswordPresenter } from "./AccountPasswordPresenter";
import { YourFeedbackPresenter } from "./YourFeedbackPresenter";

const EMAIL = "member@demo.example";
const CHANGE = "Auth.changePasswordWithConfirmation";
const CHANGE_BY_CODE = "Auth.changePasswordWithCodeWithConfirmation";

const service = serviceForTests();
let member: TestMember;
let navigation: ReturnType<typeof fakeNavigation>;

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  member = new TestMember();
  navigation = fakeNavigation();
});
afterEach(() => member.leave());

const toasts = () => member.toasts.map((toast) => ("text" in toast ? toast.text : null));

/**
 * Fills in a whole form. Passing undefined for `repeated` repeats `wanted`, which lets a test
 * reach `code` without a mismatch.
 */
function password(current: string, wanted: string, repeated = wanted, code: string | null = null) {
  const form = new AccountPasswordPresenter({ navigation, email: EMAIL, code } as never);
  form.type("currentPassword", current);
  form.type("newPassword", wanted);
  form.type("confirmNewPassword", repeated);
  return form;
}
/**
 * One string per field, in the order current, new, repeated; "" means the field has no error.
 */
const errorsOf = ({ state }: AccountPasswordPresenter) =>
  Object.values(state.errors).map((errors) => errors.join());

// The rows probe the edges of 5 to 20 letters: 4 and 21 are refused, 5 and 20 pass. In the first
// row the repeated password is empty but gets no error, since it equals the new one.
test.each<[string, string, string | undefined, (string | RegExp)[]]>([
  ["", "", "", [/enter your current/, /enter a new/, ""]],
  ["1234", "1234", "1234", [/between 5 and 20/, /between 5 and 20/, ""]],
  ["12345", "x".repeat(21), undefined, ["", /between 5 and 20/, ""]],
  ["12345", "x".repeat(20), "y", ["", "", /don’t match/]],
])("“%s” and “%s” never leave the phone", async (current, wanted, repeated, errors) => {
  const form = password(current, wanted, repeated);
  await form.save();
  // An empty expectation becomes /^$/, because `stringMatching("")` would accept any text.
  expect(errorsOf(form)).toEqual(errors.map((error) => expect.stringMatching(error || /^$/)));
  expect(await service.calls()).not.toContain(CHANGE);
});

test("a wrong old password is marked at its field, and with the right one the change is made once", async () => {
  const form = password("guessed", "something-new");
  await form.save();
  expect(errorsOf(form)).toEqual([expect.stringMatching(/not your current/), "", ""]);

  await service.fail(CHANGE, { kind: "notDone" });
  await form.save();
  // The single toast belongs to the second save: a wrong password is shown at its field and not in
  // a toast.
  expect(member.toasts).toHaveLength(1);
  expect(navigation.goBack).not.toHaveBeenCalled();

  form.type("currentPassword", "welcome-back");
  // Two presses at once must end in one change, and a further save after success must do nothing.
  await Promise.all([form.save(), form.save()]);
  await form.save();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(toasts()[1]).toMatch(/has been changed/);
  // The three calls are the wrong guess, the one made to fail and the one that succeeded.
  expect(await service.paramsOf(CHANGE)).toHaveLength(3);
});

test("the code from an e-mail replaces the old password once, and the member stays signed in", async () => {
  const { code } = (await service.control("/recovery", { email: EMAIL })) as { code: string };
  // The current password is left empty here, which is no error when there is a code.
  await password("", "something-new", undefined, code).save();
  await password("", "something-else", undefined, code).save();
  expect(toasts()).toEqual([
    expect.stringMatching(/has been changed/),
    expect.stringMatching(/has expired/),
  ]);
  // Both calls arrive, so it is the service that turns down the used code, not the form.
  expect(await service.paramsOf(CHANGE_BY_CODE)).toHaveLength(2);
  // Loading the settings anew shows that the session outlived the change.
  await settingsSlice.load();
  expect(settingsSlice.value?.email).toBe(EMAIL);
});

test.each([
  ["by the old one", CHANGE],
  ["by a code", CHANGE_BY_CODE],
])(
  "a password that was changed %s counts as changed, even if the answer can't be read",
  async (_, sent) => {
    const { code } = (await service.control("/recovery", { email: EMAIL })) as { code: string };
    const form = password(
      "welcome-back",
      "something-new",
      undefined,
      sent === CHANGE ? null : code,
    );
    // The answer is an error page, yet the form has to report success and close once.
    await service.fail(sent, { kind: "errorPage" });
    await form.save();
    expect(toasts()).toEqual([expect.stringMatching(/has been changed/)]);
    expect(navigation.goBack).toHaveBeenCalledTimes(1);
  },
);

test("a change of the password that got lost is sent again", async () => {
  await service.fail(CHANGE, { kind: "lost" });
  await password("welcome-back", "something-new").save();
  expect(toasts()).toEqual([expect.stringMatching(/has been changed/)]);
  // A single save makes both calls: the lost one and its repeat.
  expect(await service.paramsOf(CHANGE)).toHaveLength(2);
});

test("if nobody knows whether the password was changed, the next press finds out", async () => {
  const form = password("welcome-back", "something-new");
  // Two failures are needed, since one save repeats a lost call, as the test above shows. With one
  // failure the first press would already succeed.
  await service.fail(CHANGE, { kind: "drop" });
  await service.fail(CHANGE, { kind: "lost" });
  await form.save();
  expect(navigation.goBack).not.toHaveBeenCalled();
  await form.save();
  expect(toasts()[1]).toMatch(/has been changed/);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);

  // The counterpart: a lost call must not make a wrong password count as changed. The refusal
  // still ends up at its field.
  const other = password("guessed", "something-else");
  await service.fail(CHANGE, { kind: "lost" });
  await other.save();
  expect(errorsOf(other)[0]).toMatch(/not your current/);
});

test("feedback that wasn't sent is there again", async () => {
  const method = "user.saveAppFeedback";
  const words = "It would be lovely to have more dogs.";
  const form = new YourFeedbackPresenter(navigation);
  // 29 letters, one short of the minimum, so this text never becomes a call.
  form.type(words.slice(0, 29));
  await form.send();
  expect(toasts()).toEqual([expect.stringMatching(/minimum of 30/)]);
  form.type(words);
  await service.fail(method, { kind: "notDone" });
  await form.send();
  expect(toasts()[1]).toMatch(/couldn’t send/);

  // A second presenter stands for opening the page again; it gets the words from the stored text,
  // not from the first form.
  const again = new YourFeedbackPresenter(navigation);
  expect(again.state.message).toBe(words);
  await Promise.all([again.send(), again.send()]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  // One call failed and one succeeded; the second of the two presses at once adds none.
  expect(await service.paramsOf(method)).toHaveLength(2);
  expect(new YourFeedbackPresenter(navigation).state.message).toBe("");
});
