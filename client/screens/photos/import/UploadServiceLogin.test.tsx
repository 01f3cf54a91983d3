/*
 * Renders the log-in page for Instagram and checks that its web view is incognito.
 */
import { render, screen, waitFor } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { fakeNavigation } from "../../fakeNavigation";
import { UploadServiceLogin } from "./UploadServiceLogin";

// The native module doesn't exist under Jest, so an empty one takes its place.
jest.mock("react-native-webview/lib/NativeRNCWebViewModule", () => ({
  __esModule: true,
  default: {},
}));

beforeAll(() => TranslationHelper.start());

test("the log-in at Instagram doesn't remember who has used this phone before", async () => {
  render(
    <UploadServiceLogin navigation={fakeNavigation()} importer="INSTAGRAM" photoType="PUBLIC" />,
  );
  // Searches by the native name of the view, and repeats until it is drawn.
  await waitFor(() => {
    const [page] = screen.root.findAll((view) => String(view.type) === "RNCWebView");
    expect(page?.props.incognito).toBe(true);
  });
});
