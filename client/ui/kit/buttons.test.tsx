/*
 * Renders the kit's buttons and presses them, to pin down which presses reach a handler and with
 * which arguments. The first tests cover what the buttons have in common: ignoring presses while a
 * call runs or while disabled, and taking a style from outside. The later ones follow a rule's
 * button from its look to the flow it starts. Handlers are mocks or promises that the test settles
 * itself, so the state between two presses is under its control.
 */
import { act, fireEvent, render, screen, userEvent } from "@testing-library/react-native";
import type { ReactElement } from "react";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { GenericDialogRequestButton } from "../../model/dialogs";
import { Person } from "../../model/members";
import { Rule, RuleButton, RuleData, RuleDefinition, RuleOptions } from "../../model/rules";
import { Button } from "./Button";
import { GenericRuleDialogButton } from "./GenericRuleDialogButton";
import { GradientButton } from "./GradientButton";
import { MatchScoreButton } from "./MatchScoreButton";
import { RuleButtonView } from "./RuleButtonView";
import { RuleButtonWithID } from "./RuleButtonWithID";
import { NeutralAzureButton, NeutralButton, PremiumButton } from "./styledButtons";

// The promise, if there is one, is returned, so Jest waits for the texts before the first test.
beforeAll(() => TranslationHelper.start());

/**
 * A function, so that each use searches the tree as it is at that moment.
 */
const button = () => screen.getByRole("button");
/**
 * Returns the button's element, not a style object: `toHaveStyle` reads the style from it.
 */
const styleOf = (element: ReactElement) => {
  render(element);
  return button();
};

/** A call whose end the test decides. */
function startedCalls() {
  // One entry for each call that got through, so the length counts the calls and `ends[0]` settles
  // the first.
  const ends: { resolve: () => void; reject: (error: Error) => void }[] = [];
  const call = () =>
    new Promise<void>((resolve, reject) => {
      ends.push({ resolve, reject });
    });
  return { ends, call };
}

describe("a press while the last one's call still runs", () => {
  test.each([
    ["is ignored until the call has succeeded", "resolve"],
    ["is ignored until the call has failed", "reject"],
  ] as const)("%s", async (_, end) => {
    const { ends, call } = startedCalls();
    render(<Button text="Buy" onPress={call} onLongPress={call} />);
    // A press, a second press and a long press lead to one call: short and long presses share the
    // same lock.
    fireEvent.press(button());
    fireEvent.press(button());
    fireEvent(button(), "longPress");
    expect(ends).toHaveLength(1);
    // `end` picks the function that settles the call; the error matters for "reject" only. The
    // async `act` lets the promise's followers run before the next press, which must then count as
    // call 2.
    await act(async () => ends[0]?.[end](new Error("No connection")));
    fireEvent.press(button());
    expect(ends).toHaveLength(2);
  });

  test("counts when the handler starts nothing that can be waited for, or fails at once", () => {
    const logged = jest.spyOn(console, "error").mockImplementation(() => {});
    // The first press throws, the second and third return 5, which is no promise. All three must
    // reach the handler, so neither outcome may leave the button locked; only the throw is logged.
    const onPress = jest
      .fn(() => 5)
      .mockImplementationOnce(() => {
        throw new Error("Broken");
      });
    render(<Button text="Next" onPress={onPress} />);
    fireEvent.press(button());
    fireEvent.press(button());
    fireEvent.press(button());
    expect(onPress).toHaveBeenCalledTimes(3);
    expect(logged).toHaveBeenCalledTimes(1);
    logged.mockRestore();
  });
});

test("takes no presses while disabled, and says so", async () => {
  const onPress = jest.fn();
  render(<NeutralButton text="Send" disabled isLoading onPress={onPress} onLongPress={onPress} />);
  // This query is a check too: it throws unless the button keeps its name "Send" and reports
  // itself as disabled, even though it is loading as well.
  const disabled = screen.getByRole("button", { name: "Send", disabled: true });
  await userEvent.press(disabled);
  await userEvent.longPress(disabled);
  expect(onPress).not.toHaveBeenCalled();
});

test("a style that is handed over is added to the button's own, or replaces it", () => {
  const style = { margin: 3 };
  const onPress = () => {};
  // Any string will do as background, so the theme's colours can change. Background and margin
  // together show that the button's own style has survived beside the one handed over.
  const over = { backgroundColor: expect.any(String), margin: 3 };
  const merged = [
    <NeutralButton key="neutral" text="A" onPress={onPress} style={style} />,
    <PremiumButton key="premium" text="A" onPress={onPress} buttonStyle={style} />,
  ];
  for (const element of merged) {
    expect(styleOf(element)).toHaveStyle(over);
    screen.unmount();
  }
  // This button gives up its own style for the one handed over, so the two are not found together.
  expect(styleOf(<NeutralAzureButton text="A" onPress={onPress} style={style} />)).not.toHaveStyle(
    over,
  );
});

test("shows a match score only where there is one", () => {
  // A score of 0 counts as none: nothing at all is drawn, not even an empty view.
  render(<MatchScoreButton score={0} />);
  expect(screen.toJSON()).toBeNull();
  render(<MatchScoreButton score={79} />);
  expect(screen.getByText(/79/)).toBeOnTheScreen();
});

test("a gradient button can be pressed while it loads, but not while it is disabled", async () => {
  const onPress = jest.fn();
  render(<GradientButton text="Go on" isLoading onPress={onPress} />);
  await userEvent.press(button());
  expect(onPress).toHaveBeenCalledTimes(1);
  // The same button is drawn again, now disabled. The mock isn't cleared, so a count that stays at
  // 1 proves that the second press was dropped.
  screen.rerender(<GradientButton text="Go on" disabled onPress={onPress} />);
  await userEvent.press(button());
  expect(onPress).toHaveBeenCalledTimes(1);
});

describe("the button of a rule", () => {
  // Starts from a real `RuleButton`, so fields not named here keep the defaults of the class. With
  // `params`, the title "{name}!" reads "Ann!".
  const ruleButton = (type: string) => Object.assign(new RuleButton(), { type, title: "{name}!" });
  const params = { name: "Ann" };

  test("tells what was pressed", () => {
    const onPress = jest.fn();
    const ruleData = ruleButton("unlimited");
    render(<RuleButtonView ruleData={ruleData} translationParams={params} onPress={onPress} />);
    fireEvent.press(screen.getByRole("button", { name: "Ann!" }));
    // The handler gets a JSON text. JSON leaves out undefined fields, and `toEqual` ignores them,
    // so the two sides still match.
    expect(JSON.parse(onPress.mock.calls[0][0])).toEqual({ ...ruleData });
    screen.unmount();
    render(
      <RuleButtonWithID
        ruleId="profile.like"
        ruleData={ruleData}
        translationParams={params}
        onPress={onPress}
      />,
    );
    fireEvent.press(button());
    // With an ID the handler gets the rule's ID and the data itself instead of a text.
    expect(onPress).toHaveBeenLastCalledWith("profile.like", ruleData);
  });

  test("refuses a look that it does not know", () => {
    // React also logs errors thrown while rendering; the spy keeps them out of the test's output.
    const logged = jest.spyOn(console, "error").mockImplementation(() => {});
    const element = (
      <RuleButtonView ruleData={ruleButton("vip")} translationParams={params} onPress={() => {}} />
    );
    expect(() => render(element)).toThrow("RuleButton: Unsupported type [vip]");
    logged.mockRestore();
  });

  test("starts its own entry of the rule once, and reports the result", async () => {
    // The two entries differ in type, so the check below can tell which was started: key "1"
    // stands for index 1, the "credits" button.
    const options = Object.assign(new RuleOptions(), {
      buttons: [ruleButton("default"), ruleButton("credits")],
    });
    const rule = new Rule();
    const ruleDefinition = Object.assign(new RuleDefinition(), { options });
    const person = Object.assign(new Person(), { userid: 12 });
    const ruleData = Object.assign(new RuleData(), { rule, ruleDefinition, person });
    const buttonData = Object.assign(new GenericDialogRequestButton(), { key: "1", text: "Buy" });
    const startFlow = jest.fn(async () => true);
    const onResult = jest.fn();
    render(<GenericRuleDialogButton {...{ buttonData, ruleData, startFlow, onResult }} />);
    // Nothing is awaited between the presses, so `startFlow`'s promise can't have settled when the
    // second comes, and that one is ignored. Leaving the async `act` lets the result reach
    // `onResult`.
    await act(async () => {
      fireEvent.press(button());
      fireEvent.press(button());
    });
    expect(startFlow.mock.calls).toEqual([[rule, options.buttons?.[1], 12]]);
    expect(onResult.mock.calls).toEqual([[true]]);
  });
});
