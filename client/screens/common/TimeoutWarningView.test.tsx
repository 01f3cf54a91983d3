import "../reachService";
import { fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { serviceForTests } from "../../api/TestService";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { TimeoutWarningView } from "./TimeoutWarningView";

const TITLES = /^(Be careful|Your account has been .*)$/;

const service = serviceForTests("timed-out");
beforeAll(() => TranslationHelper.start());

test.each<
  [type: string, hours: number, title: string | null, fromChat: boolean, reports: string[]]
>([
  ["warning", 0, "Be careful", false, ["timeout.hasViewed"]],
  [
    "block",
    1,
    "Your account has been temporarily blocked for 1 hour",
    true,
    ["timeout.hasViewed", "timeout.shownAtChatAttempt"],
  ],
  [
    "block",
    5,
    "Your account has been temporarily blocked for 5 hours",
    false,
    ["timeout.hasViewed"],
  ],
  ["permanent", 0, "Your account has been blocked", false, ["timeout.hasViewed"]],
  ["unheard of", 0, null, false, ["timeout.hasViewed"]],
])(
  'a time-out of the type "%s" for %i hours is explained, and reported as seen',
  async (type, hours, title, fromChat, reports) => {
    const onPressQuit = jest.fn();
    const onPressHelpdesk = jest.fn();
    const before = (await service.calls()).length;
    render(
      <TimeoutWarningView
        type={type}
        hoursBlocked={hours}
        fromChat={fromChat}
        onPressQuit={onPressQuit}
        onPressHelpdesk={onPressHelpdesk}
      />,
    );
    expect(screen.queryByText(TITLES)?.props.children ?? null).toBe(title);
    fireEvent.press(screen.getByText("OK, got it"));
    fireEvent.press(screen.getByText("HELPDESK"));
    expect([onPressQuit, onPressHelpdesk].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
    await waitFor(async () => {
      const calls = (await service.calls()).slice(before);
      expect(calls.sort()).toEqual(reports);
    });
  },
);
