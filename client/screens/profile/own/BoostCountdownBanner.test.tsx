import { render, screen } from "@testing-library/react-native";
import { Countdown } from "../../../core/Countdown";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { ServerClock } from "../../../model/ServerClock";
import { BoostCountdownBanner } from "./BoostCountdownBanner";

const END = 1_000;

beforeAll(() => TranslationHelper.start());

test.each<[string, seconds: number | null, text: string]>([
  ["that ends in 90 seconds", END - 90, "01:3012 people seeing you"],
  ["whose end is unclear, since the phone has slept", null, "12 people seeing you"],
  ["that is over", END, "Your Boost has ended!12 people have seen you."],
])("a boost %s", (_, seconds, text) => {
  jest.spyOn(ServerClock, "now").mockReturnValue(seconds && seconds * 1000);
  const countdown = new Countdown();
  countdown.setEnd(END);
  render(<BoostCountdownBanner countdown={countdown} seeingYouCount={12} onPress={() => {}} />);
  expect(screen.root).toHaveTextContent(text);
});
