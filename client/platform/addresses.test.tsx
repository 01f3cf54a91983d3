import { Linking } from "react-native";
import { canOpenAddress } from "./addresses";

test.each([
  ["https://help.example/faq#stopAccount", true],
  ["HTTP://help.example", true],
  ["fb://", false],
])("where Android tells of no other app, %s can be opened: %s", async (url, canOpen) => {
  jest.spyOn(Linking, "canOpenURL").mockResolvedValue(false);
  expect(await canOpenAddress(url)).toBe(canOpen);
});
