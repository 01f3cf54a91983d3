import { storeNextSession } from "./browserSession";
import { keepPageOpen } from "./keepPageOpen";

/** Whether the browser would ask before it closes the page. */
const asks = () => !window.dispatchEvent(new Event("beforeunload", { cancelable: true }));

test("the browser asks before it closes the page, unless the member has signed out in another tab", () => {
  const letGo = keepPageOpen();
  expect(asks()).toBe(true);
  letGo();
  expect(asks()).toBe(false);

  keepPageOpen();
  storeNextSession();
  expect(asks()).toBe(false);
});
