/*
 * Puts spies in place of the host's functions and calls the wrappers of `hostModules` on top of
 * them. The tests follow a call in order: the text that the host receives, the value read from its
 * answer, and what a rejection turns into.
 */
import * as host from "../platform/host";
import { ApplicationModule, PaywallModule, UiModule } from "./hostModules";
import { NativeError } from "./NativeError";
import { GenericPaywallRequest } from "./payments";
import { DatePickerResponse } from "./pickers";

// A missing answer is logged with `console.debug`, so this spy keeps the output quiet and lets a
// test check the message. Restoring also undoes the host spies.
beforeEach(() => jest.spyOn(console, "debug").mockImplementation());
afterEach(() => jest.restoreAllMocks());

test("arguments reach the host as texts, and records without their empty fields and functions", async () => {
  const setUserId = jest.spyOn(host.ApplicationModule, "setUserId").mockResolvedValue("ignored");
  expect(await ApplicationModule.SetUserId(12345)).toBeUndefined();
  expect(setUserId).toHaveBeenCalledWith("12345");

  const showPaywall = jest.spyOn(host.PaywallModule, "showPaywall").mockResolvedValue("true");
  const request = new GenericPaywallRequest();
  request.trigger = "explore";
  request.resolve = () => undefined;
  expect(await PaywallModule.ShowPaywall(request)).toBe(true);
  expect(showPaywall).toHaveBeenCalledWith('{"trigger":"explore"}');
});

test("the host's answer is read into its type, and a missing one is no failure", async () => {
  const showDatePicker = jest.spyOn(host.UiModule, "showDatePicker");
  // `unknown` is no declared field, so the result must equal a record read from `action` alone.
  showDatePicker.mockResolvedValueOnce('{"action":"POSITIVE","unknown":1}');
  const answer = await UiModule.ShowDatePicker("2000-01-01");
  expect(answer).toEqual(DatePickerResponse.fromJson({ action: "POSITIVE" }));

  showDatePicker.mockResolvedValueOnce(null);
  expect(await UiModule.ShowDatePicker("")).toBeNull();
  expect(console.debug).toHaveBeenCalledWith(expect.stringContaining("Response was nil"));

  // Not JSON: the parser reads 2000 and stops at the "-".
  showDatePicker.mockResolvedValueOnce("2000-01-01");
  await expect(UiModule.ShowDatePicker("")).rejects.toThrow(SyntaxError);
});

test("only a rejection with a code and a message becomes a refusal", async () => {
  // Turns the rejection into a plain value, so that its identity can be checked as well as its
  // class.
  const rejected = async (rejection: unknown) => {
    jest.spyOn(host.ApplicationModule, "setUserId").mockRejectedValueOnce(rejection);
    return ApplicationModule.SetUserId("1").catch((error: unknown) => error);
  };
  const refusal = await rejected({
    code: "HOST_BUSY",
    message: "Later",
    itemId: "7",
    productId: 0,
  });
  expect(refusal).toBeInstanceOf(NativeError);
  expect(refusal).toMatchObject({ code: "HOST_BUSY", message: "Later", itemId: "7" });
  // An id of 0 must not be carried over, while the `itemId` "7" is.
  expect(refusal).not.toHaveProperty("productId", 0);

  // An empty message counts as none. `toBe` demands the very same value back, not a wrapped copy.
  for (const other of [{ code: "HOST_BUSY", message: "" }, new Error("No code"), "text", null]) {
    expect(await rejected(other)).toBe(other);
  }
});
