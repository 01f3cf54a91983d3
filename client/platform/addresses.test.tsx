/*
 * Checks that web addresses, in capitals too, don't depend on the system's answer, while other
 * schemes do.
 */
import { Linking } from "react-native";
import { canOpenAddress } from "./addresses";

test.each([
  ["https://help.example/faq#stopAccount", true],
  ["HTTP://help.example", true],
  ["fb://", false],
])("if Android says that no app opens %s, the answer is still: %s", async (url, canOpen) => {
  jest.spyOn(Linking, "canOpenURL").mockResolvedValue(false);
  expect(await canOpenAddress(url)).toBe(canOpen);
});
