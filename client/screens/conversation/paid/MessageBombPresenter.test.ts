/*
 * Drives the form for a message to many against a test service, without drawing a page. A table
 * checks which text a press would send, and two flows check what is paid, what is kept and when
 * the page closes. Both flows read the credits before and after, so that a double charge shows as
 * a wrong difference. They get their form from open(), because a press before the suggestions are
 * loaded would find no text to send.
 */
import { SettingsModule } from "../../../api/SettingsModule";
import { serviceForTests } from "../../../api/TestService";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import type { MessageBombSuggestion } from "../../../model/messageBombs";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { chooseMessage, isTooShort, MessageBombPresenter } from "./MessageBombPresenter";

const COST = 300;
const SEND = "Messages.sendMessageBomb";
const OWN_WORDS = " Who likes long walks? ";

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());
/**
 * Without an answer this is NaN, and a difference with NaN never equals COST, so the test fails
 * instead of passing by chance.
 */
const credits = async () => Number((await SettingsModule.update())?.credits);
let member: TestMember;
beforeEach(() => {
  member = new TestMember();
});
afterEach(() => member.leave());

async function open() {
  const navigation = fakeNavigation();
  const form = new MessageBombPresenter(navigation);
  const end = form.start();
  await waitForState(form, ({ suggestions }) => suggestions !== null);
  return { navigation, form, end };
}

// Spaces at the ends don't count towards the length: "fourteen signs" has 14 characters, one below
// the 15 needed, and "fifteen signs!!" has exactly 15. The text still goes out with its spaces.
// Blank words don't count as too short; they give way to the suggestion.
test.each([
  ["", false, { text: "Hello", custom: false }],
  ["   ", false, { text: "Hello", custom: false }],
  [" fourteen signs ", true, null],
  [" fifteen signs!! ", false, { text: " fifteen signs!! ", custom: true }],
])("for the own words %j: too short %s, sends %j", (customMessage, tooShort, message) => {
  const suggestions = [{ value: "1", text: "Hello" }] as MessageBombSuggestion[];
  const state = { suggestions, suggestionsIndex: 0, customMessage } as const;
  const whole = { ...state, hasFailed: false, isSending: false };
  expect(isTooShort(customMessage)).toBe(tooShort);
  expect(chooseMessage(whole)).toEqual(message);
  // With no suggestions to fall back on, only own words that are long enough can still be sent.
  expect(chooseMessage({ ...whole, suggestions: [] })).toEqual(message?.custom ? message : null);
});

test("pays for one message, however often the member presses, and closes", async () => {
  const { navigation, form, end } = await open();
  const before = await credits();
  form.turnTo(1);
  // The second press comes while the first is still waiting, and the one below comes after the
  // sending. isSending is true both times, which is what stops them.
  await Promise.all([form.send(), form.send()]);
  // The page is still seen while it closes.
  await form.send();
  expect(before - (await credits())).toBe(COST);
  expect(await service.paramsOf(SEND)).toEqual([
    expect.objectContaining({ message: form.state.suggestions?.[1]?.text, custom: 0 }),
  ]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  end();
});

test("the member's words stay until they are sent", async () => {
  const { navigation, form, end } = await open();
  const before = await credits();
  form.type(OWN_WORDS);
  // The failure sets isSending back to false; otherwise the second press would be ignored and
  // nothing would be paid.
  await service.fail(SEND, { kind: "lost" });
  await form.send();
  expect(form.state).toMatchObject({ customMessage: OWN_WORDS, isSending: false });
  expect(navigation.goBack).not.toHaveBeenCalled();
  await form.send();
  expect(before - (await credits())).toBe(COST);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  end();
});
