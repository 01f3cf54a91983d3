/*
 * Runs the report form against the embedded service, partly through the drawn page and partly
 * through the presenter alone. The tests follow a report from the choice of a reason to the
 * closing of the page, and make the service fail, hold or lose answers on the way. The import of
 * reachService has to stay first, because it replaces the platform modules before others load
 * them.
 */
import "../reachService";
import { fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { ReportAbuseModule } from "../../api/ReportAbuseModule";
import { serviceForTests } from "../../api/TestService";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { DialogHost } from "../../dialogs/DialogHost";
import { ReportAbuseResponse } from "../../model/members";
import { fakeNavigation } from "../fakeNavigation";
import { ReportAbuse } from "./ReportAbuse";
import { ReportAbusePresenter } from "./ReportAbusePresenter";

const DANIEL = 1002;
const SEND = "SEND REPORT";

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());

/**
 * The DialogHost is drawn beside the page, so that messages about failures can be found on the
 * screen, even after the page itself is gone.
 */
function open(photoId?: string) {
  const navigation = fakeNavigation();
  const onReported = jest.fn();
  render(
    <>
      <ReportAbuse {...{ navigation, userId: DANIEL, photoId, onReported }} />
      <DialogHost />
    </>,
  );
  return { navigation, onReported };
}

const pick = (name: string) => fireEvent.press(screen.getByRole("radio", { name }));
const send = () => fireEvent.press(screen.getByRole("button", { name: SEND }));
const field = () => screen.getByLabelText("Your message (optional)");
const isReady = () => !screen.getByRole("button", { name: SEND }).props["aria-disabled"];

test("sends one report, however often the button is pressed, and closes", async () => {
  // The photo "0" becomes the number 0, which counts as no photo: the report goes out as
  // user.report.
  const { navigation, onReported } = open("0");
  expect(isReady()).toBe(false);
  pick("Fake account");
  pick("Fake account");
  expect(isReady()).toBe(false);
  pick("Other");
  expect(isReady()).toBe(false);
  // The emoji takes two 16-bit units, so this text has 201. A cut at exactly 200 would leave half
  // an emoji; the whole emoji goes instead, and 199 remain.
  fireEvent.changeText(field(), `${"a".repeat(199)}😀`);
  expect(screen.getByText("199/200")).toBeTruthy();
  send();
  send();
  await waitFor(() => expect(navigation.goBack).toHaveBeenCalledTimes(1));
  expect(onReported).toHaveBeenCalledTimes(1);
  // The reason is sent as its place in REASONS, where "other" is at index 4.
  expect(await service.paramsOf("user.report")).toEqual([
    { userid: DANIEL, reason: 4, message: "a".repeat(199) },
  ]);
});

test("a press on the closing page reports nobody", async () => {
  const navigation = fakeNavigation();
  const onReported = jest.fn();
  const form = new ReportAbusePresenter({ navigation, userId: DANIEL, onReported });
  form.pick("spam");
  await form.send();
  // The first report is over by now, but isSending stays true after a success, so this call
  // returns at once.
  await form.send();
  expect(onReported).toHaveBeenCalledTimes(1);
  expect(await service.paramsOf("user.report")).toHaveLength(1);
});

test("a report whose answer was lost isn't told as failed", async () => {
  const navigation = fakeNavigation();
  const form = new ReportAbusePresenter({ navigation, userId: DANIEL });
  form.pick("spam");
  await service.fail("user.report", { kind: "drop" });
  await form.send();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test("a report that the server didn't take stays, and can be sent again", async () => {
  const { navigation, onReported } = open();
  pick("Spam / scam");
  fireEvent.changeText(field(), "Sells watches");
  await service.fail("user.report", { kind: "lost" }, 2);
  send();
  await screen.findByText(/internet connection/);
  // Replaces one answer only: the next press reaches the service again. An answer without success
  // has to count as a failure, too.
  jest
    .spyOn(ReportAbuseModule, "reportUser")
    .mockResolvedValueOnce(Object.assign(new ReportAbuseResponse(), { success: false }));
  send();
  await screen.findByText(/went wrong/);
  expect(navigation.goBack).not.toHaveBeenCalled();
  expect(onReported).not.toHaveBeenCalled();
  // The text is cleared only after a report has succeeded, so two failures leave it in the field.
  expect(field().props.value).toBe("Sells watches");
  send();
  await waitFor(() => expect(navigation.goBack).toHaveBeenCalledTimes(1));
});

test("the page before learns of a report even if the member has left", async () => {
  const answer = await service.hold("photo.reportAbuse");
  const { navigation, onReported } = open("100201");
  pick("Inappropriate profile photo");
  send();
  await answer.isKept();
  // Takes the form off the screen while its report is still under way. The presenter calls
  // onReported before it asks whether the page is still there, and goBack after that; otherwise a
  // page that the member has since moved to would be closed.
  screen.rerender(<DialogHost />);
  await answer.release();
  await waitFor(() => expect(onReported).toHaveBeenCalledTimes(1));
  expect(navigation.goBack).not.toHaveBeenCalled();
});
