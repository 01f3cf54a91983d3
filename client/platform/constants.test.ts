/*
 * Checks how locales and build types are mapped, and which defaults hold without a host.
 */
import { ApplicationConstants, DeviceConstants, environmentOf, languageOf } from "./constants";

// A language is two or three letters with no letter after them: "C" and "POSIX" fail that and give
// "en".
test.each([
  ["en-US", "en"],
  ["pt_BR", "pt"],
  ["zh-Hans-CN", "zh"],
  ["iw-IL", "iw"],
  ["DE", "de"],
  ["", "en"],
  ["de_DE.UTF-8", "de"],
  ["C", "en"],
  ["POSIX", "en"],
])("the locale '%s' means the language %s", (locale, language) => {
  expect(languageOf(locale)).toBe(language);
});

// Anything but debug and staging counts as production.
test.each([
  ["debug", "development"],
  ["staging", "staging"],
  ["preview", "production"],
  ["release", "production"],
])("a %s build runs in the environment %s", (buildType, environment) => {
  expect(environmentOf(buildType)).toBe(environment);
});

test("without values from the host, the app is a release of Vandu in English", () => {
  expect(ApplicationConstants).toMatchObject({ appType: "vandu", buildType: "release" });
  expect(DeviceConstants.language).toBe("en");
});
