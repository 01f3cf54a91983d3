/*
 * Checks from which addresses the log-in presenter takes a token, and what it does then. Each test
 * starts a presenter through open(), and reads from the fake navigation whether the photos were
 * opened or the log-in was left.
 */
import { Path } from "../../../core/Path";
import { BuildSettings } from "../../../platform/constants";
import { fakeNavigation } from "../../fakeNavigation";
import { UploadServiceLoginPresenter } from "./UploadServiceLoginPresenter";

/**
 * Must be webOrigin, as set below, plus the path that findInstagramToken expects.
 */
const BACK = "https://vandu.example/external/app/instagram";

beforeAll(() => Object.assign(BuildSettings, { webOrigin: "https://vandu.example" }));

function open(importer: "FACEBOOK" | "INSTAGRAM" = "INSTAGRAM") {
  const navigation = fakeNavigation();
  const onFinished = jest.fn();
  const login = new UploadServiceLoginPresenter({
    navigation,
    importer,
    photoType: "PUBLIC",
    onFinished,
  });
  login.start();
  return { navigation, login, onFinished };
}

// What stands before the first "#access_token=" must equal BACK, but for http or https. A longer
// host, or "#a" after the path, therefore gives no token, nor does an empty value.
test.each([
  [`${BACK}#access_token=12.ab`, "12.ab"],
  [`${BACK.replace("https", "http")}#access_token=12.ab`, "12.ab"],
  [`${BACK}#access_token=`, null],
  [`${BACK}?error=access_denied`, null],
  ["https://evil.example/#access_token=stranger", null],
  [`https://evil.example/?${BACK}#access_token=stranger`, null],
  [`${BACK}.evil.example#access_token=stranger`, null],
  [`${BACK}#a#access_token=stranger`, null],
])("%s brings the token %s", (address, accessToken) => {
  const { navigation, login } = open();
  login.onWebLoginNavigationStateChange(address);
  expect(navigation.navigate.mock.calls.map(([, params]) => params?.accessToken)).toEqual(
    accessToken ? [accessToken] : [],
  );
});

test("the photos open once, and finishing there closes the log-in, too", () => {
  const { navigation, login, onFinished } = open();
  // The first report closes the page, so the second finds isOpen false and is dropped.
  for (const _report of [1, 2]) {
    login.onWebLoginNavigationStateChange(`${BACK}#access_token=12.ab`);
  }
  expect(navigation.navigate.mock.calls).toEqual([
    [
      Path.PATH_UPLOAD_SERVICE_SELECTOR,
      expect.objectContaining({ importer: "INSTAGRAM", photoType: "PUBLIC" }),
    ],
  ]);
  // This is the given onFinished wrapped by alsoClosing, so calling it also goes back from the
  // log-in.
  const finish = navigation.navigate.mock.lastCall?.[1]?.onFinished as typeof onFinished;
  finish(true);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(onFinished.mock.calls).toEqual([[true]]);
});

test("there is no log-in page for another service", () => {
  // Keeps the error that onStart logs for an unknown importer out of the test output.
  jest.spyOn(console, "error").mockImplementation();
  expect(open("FACEBOOK").navigation.goBack).toHaveBeenCalledTimes(1);
});
