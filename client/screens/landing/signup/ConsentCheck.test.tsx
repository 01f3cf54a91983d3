/*
 * Renders the consent box and checks two things: which gender its text is asked for, and what it
 * shows while the server's settings are unknown.
 */
import { render, screen } from "@testing-library/react-native";
import { Translation } from "../../../core/texts/Translation";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { MarketingConsentResponse } from "../../../model/registrations";
import { ConsentCheck } from "./ConsentCheck";

beforeAll(() => TranslationHelper.start());
// Takes the spy off `Translation.get`, so that no row counts the calls of an earlier one.
afterEach(() => jest.restoreAllMocks());

// Both null and the empty string end as MALE, because the component falls back with `||` and not
// with `??`.
test.each([
  ["as Facebook writes it", "female", "FEMALE"],
  ["as the form does", "FEMALE", "FEMALE"],
  ["not at all yet", null, "MALE"],
  ["hidden at Facebook", "", "MALE"],
])("speaks of the member by their gender, given %s", (_, gender, spokenOf) => {
  // The spy still calls the real method, so the text is rendered as usual.
  const get = jest.spyOn(Translation, "get");
  const settings = MarketingConsentResponse.fromJson({ version: "optin", visible: true });
  render(
    <ConsentCheck gender={gender} settings={settings} isTicked={false} onToggle={jest.fn()} />,
  );
  expect(get).toHaveBeenCalledWith("landing.gdpr_opt_in", { gender: spokenOf });
});

test("the box keeps its room until its text is known, but can't be pressed yet", () => {
  render(<ConsentCheck gender={null} settings={null} isTicked={false} onToggle={jest.fn()} />);
  // The waiting row is `aria-hidden`: a plain query misses it, and the text is found only among
  // hidden elements.
  expect(screen.getByText(/offers/, { includeHiddenElements: true })).toBeOnTheScreen();
  expect(screen.queryByText(/offers/)).toBeNull();
  expect(screen.queryByRole("checkbox", { includeHiddenElements: true })).toBeNull();
});
