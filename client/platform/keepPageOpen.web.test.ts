import { storeNextSession } from "./browserSession";
import { keepPageOpen } from "./keepPageOpen";

/** Whether the browser would ask before it closes the page. */
const asks = () => !window.dispatchEvent(new Event("beforeunload", { cancelable: true }));

test("the browser asks as long as something would be lost, unless another tab has signed the member out", () => {
  const letGo = keepPageOpen();
  expect(asks()).toBe(true);
  letGo();
  expect(asks()).toBe(false);

  keepPageOpen();
  storeNextSession();
  expect(asks()).toBe(false);
});
