import { act, render } from "@testing-library/react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { openAddress } from "../../platform/addresses";
import { WebView } from "./WebView";

jest.mock("../../platform/addresses", () => ({ openAddress: jest.fn(async () => {}) }));
jest.mock("../../platform/WebFrame", () => ({ WebFrame: () => null }));

const PAGE = "https://vandu.example/help";

beforeAll(() => TranslationHelper.start());

test.each([
  ["stays in the app", PAGE, false, false],
  ["stays in the app", `${PAGE}?noappsupport=`, false, false],
  ["opens in the browser", `${PAGE}?a=1&noappsupport=1`, true, true],
  ["a link from outside may not choose", undefined, false, true],
])("a page that %s: %s", async (_what, webUrl, opensOutside, goesBack) => {
  const navigation = { goBack: jest.fn(), setParams: jest.fn() };
  const view = render(<WebView navigation={navigation as never} webUrl={webUrl} />);
  await act(async () => {});
  expect(jest.mocked(openAddress).mock.calls).toEqual(opensOutside ? [[webUrl]] : []);
  expect(navigation.goBack).toHaveBeenCalledTimes(goesBack ? 1 : 0);
  expect(view.toJSON() === null).toBe(goesBack);
  jest.mocked(openAddress).mockClear();
});
