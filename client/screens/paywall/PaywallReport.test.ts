/*
 * Holds back the balance and checks that the host still gets its result once the wait of three
 * seconds is over.
 */
import { serviceForTests } from "../../api/TestService";
import { PaywallModule } from "../../platform/host";
import { PaywallReport } from "./PaywallReport";

const service = serviceForTests();
afterEach(() => jest.useRealTimers());

test.each([true, false])("a silent server keeps no paywall open (paid: %s)", async (isPaid) => {
  const told = new Promise((resolve) => {
    jest.spyOn(PaywallModule, "onPaywallResult").mockImplementation(async (end) => resolve(end));
  });
  const balance = await service.hold("payment.getTokenAmount");
  // Fakes the timeout but leaves ticks and microtasks real, so that promises still settle.
  jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  // start wasn't called, so no balance is known and even the unpaid case has to ask for it.
  new PaywallReport("12").send(isPaid);
  await balance.isKept();
  jest.advanceTimersByTime(3_000);
  // toEqual ignores the undefined tokens.
  expect(await told).toEqual({ success: true, liveMeOrderId: "12" });
  await balance.release();
});
