import { ApplicationConstants, DeviceConstants, environmentOf, languageOf } from "./constants";

test.each([
  ["en-US", "en"],
  ["pt_BR", "pt"],
  ["zh-Hans-CN", "zh"],
  ["iw-IL", "iw"],
  ["DE", "de"],
  ["", "en"],
])("takes from the locale '%s' the language %s", (locale, language) => {
  expect(languageOf(locale)).toBe(language);
});

test.each([
  ["debug", "development"],
  ["staging", "staging"],
  ["preview", "production"],
  ["release", "production"],
])("runs a %s build as %s", (buildType, environment) => {
  expect(environmentOf(buildType)).toBe(environment);
});

test("is a released Vandu where the host tells nothing else", () => {
  expect(ApplicationConstants).toMatchObject({ appType: "vandu", buildType: "release" });
  expect(DeviceConstants.language).toBe("en");
});
