import { render } from "@testing-library/react-native";
import { setLoggedIn } from "../api/store/flags";
import { SplashController } from "../controllers/SplashController";
import { Zorrin } from "../controllers/Zorrin";
import { TranslationHelper } from "../core/TranslationHelper";
import { AppRoot } from "./AppRoot";

jest.mock("../platform/connection", () => ({ onConnectionChange: () => () => {} }));
jest.mock("./navigation/RootNavigator", () => ({ RootNavigator: () => null }));
jest.mock("./pushMessages", () => ({ startPushMessages: async () => {} }));

beforeAll(() => TranslationHelper.start());

test("a member hears of messages also when the host mounts the app again", () => {
  jest.spyOn(SplashController, "loadConfig").mockResolvedValue(null);
  const connect = jest.spyOn(Zorrin, "connect").mockResolvedValue();
  setLoggedIn(true);
  render(<AppRoot />);
  expect(connect).toHaveBeenCalled();
});
