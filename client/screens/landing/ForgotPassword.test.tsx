/*
 * Drives the page for a forgotten password through its buttons and dialogs against a test service.
 * One test follows a request that succeeds up to the return to the page before; the table runs
 * through failures, after which the page must stay open and usable. Each test gets a new fake
 * navigation, so calls to `goBack` don't add up across tests.
 */
import "../reachService";
import { fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { serviceForTests } from "../../api/TestService";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { DialogHost } from "../../dialogs/DialogHost";
import { fakeNavigation } from "../fakeNavigation";
import { ForgotPassword } from "./ForgotPassword";

const METHOD = "auth.recoverpassword";

let navigation = fakeNavigation();

const service = serviceForTests(null);
beforeAll(() => TranslationHelper.start());

beforeEach(() => {
  navigation = fakeNavigation();
});

function open(email?: string) {
  // The host stands beside the page, so that the dialogs' texts and buttons can be found on the
  // same screen.
  render(
    <>
      <ForgotPassword navigation={navigation} email={email} />
      <DialogHost />
    </>,
  );
}

const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

test("sends one e-mail and goes back when the member has read it", async () => {
  open("member@demo.example");
  press("Send");
  // A second press during the request must not send again: the last line of the test expects
  // exactly one set of parameters.
  press("Sending...");
  await screen.findByText("It’s on its way!");
  expect(navigation.goBack).not.toHaveBeenCalled();
  press("OK");
  await waitFor(() => expect(navigation.goBack).toHaveBeenCalledTimes(1));
  expect(await service.paramsOf(METHOD)).toEqual([{ email: "member@demo.example" }]);
});

test.each<[email: string | undefined, isCutOff: boolean, told: string | RegExp]>([
  [undefined, false, "Please enter an e-mail address"],
  ["emma", false, "Invalid e-mail address"],
  ["nobody@demo.example", false, "Oops!"],
  // The account is still there: only the connection isn't.
  ["member@demo.example", true, /check your internet connection/],
])(
  "a failure leaves the address %s in its field (connection lost: %s): %s",
  async (email, isCutOff, told) => {
    if (isCutOff) {
      // Set up before the page opens, so that the request meets the lost connection.
      await service.fail(METHOD, { kind: "drop" });
    }
    open(email);
    press("Send");
    expect(await screen.findByText(told)).toBeTruthy();
    expect(screen.getByLabelText("E-mail").props.value).toBe(email ?? "");
    expect(screen.getByRole("button", { name: "Send" })).toBeTruthy();
    expect(navigation.goBack).not.toHaveBeenCalled();
  },
);
