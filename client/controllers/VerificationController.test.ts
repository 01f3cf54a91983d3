/*
 * Checks that a code which comes along with the verification id is verified without a further
 * step, and that without one the caller gets `isVerified: false`. The phone's module and the
 * server's are both mocked, so nothing leaves the test.
 */
import { VerificationModule } from "../api/VerificationModule";
import { VerificationVerifyPhoneNumberResponse } from "../model/registrations";
import { PhoneVerificationModule } from "../platform/host";
import { VerificationController } from "./VerificationController";

const answer = VerificationVerifyPhoneNumberResponse.fromJson({ success: true });

beforeEach(() => {
  jest.spyOn(PhoneVerificationModule, "signIn").mockResolvedValue("user");
  jest.spyOn(VerificationModule, "verifyPhoneNumber").mockResolvedValue(answer);
});
afterEach(() => jest.restoreAllMocks());

const start = (code?: string) => {
  // Without an argument `code` is undefined, as on a phone that couldn't read the message.
  const sent = { verificationId: "id", code };
  jest.spyOn(PhoneVerificationModule, "verifyPhoneNumber").mockResolvedValue(sent);
  return VerificationController.verifyPhoneNumber("+31612345678", false);
};

test("a code that the phone reads by itself is checked at once", async () => {
  expect(await start()).toEqual({ isVerified: false, verificationId: "id" });
  // This has to stand before the second `start`, which does call the mock.
  expect(VerificationModule.verifyPhoneNumber).not.toHaveBeenCalled();
  expect(await start("123456")).toEqual({ isVerified: answer, verificationId: "id" });
  expect(VerificationModule.verifyPhoneNumber).toHaveBeenCalledWith("id", "user");
});
