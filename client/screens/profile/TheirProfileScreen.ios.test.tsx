/*
 * Drives the profile page against the test service in two iOS cases: a menu choice made in the
 * system's action sheet, and the layout while a screen reader is reported as running. Each waits
 * for the chat text, which shows that the member has been loaded, before it looks further.
 */
import "../reachService";
import { fireEvent, render, screen } from "@testing-library/react-native";
import { AccessibilityInfo, ActionSheetIOS, StyleSheet } from "react-native";
import { serviceForTests } from "../../api/TestService";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { fakeNavigation } from "../fakeNavigation";
import { TheirProfileScreen } from "./TheirProfileScreen";

const service = serviceForTests();
const EMAIL = "member@demo.example";
const HIM = 204;

beforeAll(() => TranslationHelper.start());

test("an iPhone's own sheet offers the menu, and does what was chosen there", async () => {
  await service.control("/relation", { email: EMAIL, memberId: HIM, mine: { vote: "YES" } });
  const sheet = jest.spyOn(ActionSheetIOS, "showActionSheetWithOptions").mockImplementation();
  const navigation = fakeNavigation();
  const handleResponse = jest.fn();
  render(
    <TheirProfileScreen
      navigation={navigation}
      userId={HIM}
      fromFriends
      handleResponse={handleResponse}
    />,
  );
  await screen.findByText(/^Chat/);
  const openMenu = () => fireEvent.press(screen.getByRole("button", { name: "More" }));
  openMenu();
  openMenu();
  expect(sheet).toHaveBeenCalledTimes(1);
  const [{ options }, choose] = sheet.mock.lastCall as Parameters<
    typeof ActionSheetIOS.showActionSheetWithOptions
  >;
  expect(options).toEqual(["Unlike him", "Block him", "Report him", "Cancel"]);
  choose(1);
  // Blocking reports to the opener first and goes back afterwards, so the response has been
  // recorded once this resolves.
  await new Promise<void>((resolve) => navigation.goBack.mockImplementation(resolve));
  expect(handleResponse.mock.calls).toEqual([[{ action: "BLOCK", userId: HIM }]]);
});

test("VoiceOver, which presses what lies on top, finds no votes over the profile", async () => {
  const reader = jest.spyOn(AccessibilityInfo, "isScreenReaderEnabled").mockResolvedValue(true);
  render(<TheirProfileScreen navigation={fakeNavigation()} userId={HIM} />);
  // A hint may still hide it.
  const chat = await screen.findByText(/^Chat/, { includeHiddenElements: true });
  // Climbs from the chat text to the root, since one absolutely placed ancestor would be enough to
  // lay the bar over the profile.
  for (let view: typeof chat | null = chat; view; view = view.parent) {
    expect(StyleSheet.flatten(view.props.style)?.position).not.toBe("absolute");
  }
  reader.mockRestore();
});
