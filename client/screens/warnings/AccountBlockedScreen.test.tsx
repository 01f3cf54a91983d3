import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { settingsSlice } from "../../api/store/slices";
import { WarningController } from "../../controllers/WarningController";
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Settings } from "../../model/memberSettings";
import { Timeout } from "../../model/members";
import { AccountBlockedScreen } from "./AccountBlockedScreen";

const navigation = { navigate: jest.fn(), goBack: jest.fn() };
const timeout = Object.assign(new Timeout(), { type: "block", hoursblocked: 5 });
const show = (given?: Timeout) =>
  render(<AccountBlockedScreen navigation={navigation as never} timeout={given} />);

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(WarningController, "setAsViewed").mockResolvedValue(null);
});

test("the page leads to the helpdesk, or back while the app doesn't know who that is", async () => {
  const error = jest.spyOn(console, "error").mockImplementation();
  show(timeout);
  await act(async () => {});
  const helpdesk = screen.getByRole("button", { name: "HELPDESK" });
  fireEvent.press(helpdesk);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);

  act(() => settingsSlice.change(Object.assign(new Settings(), { helpdeskUserId: 7 })));
  fireEvent.press(helpdesk);
  expect(navigation.navigate).toHaveBeenCalledWith(Path.PATH_CONVERSATION, { threadId: 7 });
  error.mockRestore();
});

test("the page closes at once if a link has opened it", () => {
  show();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(screen.toJSON()).toBeNull();
});
