/*
 * Renders the banner with a real Countdown and a mocked clock, once for each state: time left,
 * time unknown and boost over. The expected strings have no space between "01:30" and "12" because
 * the contents of neighbouring texts are joined.
 */
import { render, screen } from "@testing-library/react-native";
import { Countdown } from "../../../core/Countdown";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { ServerClock } from "../../../model/ServerClock";
import { BoostCountdownBanner } from "./BoostCountdownBanner";

const END = 1_000;

beforeAll(() => TranslationHelper.start());

test.each<[string, seconds: number | null, text: string]>([
  ["shows the time that is left", END - 90, "01:3012 people seeing you"],
  ["shows no time while the right time is unknown", null, "12 people seeing you"],
  [
    "says at the end how many people have seen the member",
    END,
    "Your Boost has ended!12 people have seen you.",
  ],
])("the banner of a boost %s", (_, seconds, text) => {
  // The table counts in seconds, the clock in milliseconds. Null passes through `&&` unchanged and
  // stands for an unknown time.
  jest.spyOn(ServerClock, "now").mockReturnValue(seconds && seconds * 1000);
  const countdown = new Countdown();
  countdown.setEnd(END);
  render(<BoostCountdownBanner countdown={countdown} seeingYouCount={12} onPress={() => {}} />);
  expect(screen.root).toHaveTextContent(text);
});
