/*
 * Runs one table of cases against the controls that hold a choice: boxes, switches, radio buttons,
 * toggles and tabs. Each case builds a control around a report function, finds it by role and
 * state, presses it once and compares what was reported. The state is then looked up again,
 * because the controls must leave any change to their owner.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import type { ReactElement } from "react";
import { CheckBoxRow } from "./CheckBoxRow";
import { Checkbox } from "./Checkbox";
import { RadioButton } from "./RadioButton";
import { RadioButtonRowGroup } from "./RadioButtonRowGroup";
import { SwitchRow } from "./SwitchRow";
import { TabSelector } from "./TabSelector";
import { CheckBox } from "./TickBox";
import { ToggleButton } from "./ToggleButton";

/**
 * Unknown, since the controls report different things: a boolean, a row's index or an option's
 * value.
 */
type Report = (value: unknown) => void;

/**
 * These rows have no values, so the group works with indexes: `value={0}` marks "Yes", and a press
 * on "Maybe" reports 2.
 */
const rows = [{ label: "Yes" }, { label: "No" }, { label: "Maybe" }];
/**
 * A selector reports the option's value, here "14", and does so even for the segment that is
 * already selected.
 */
const genders = [
  { label: "Men", value: "13" },
  { label: "Women", value: "14" },
];

/** What each control says of itself, and what the first press on it reports. */
const cases: [
  string,
  (report: Report) => ReactElement,
  { role: "checkbox" | "radio" | "switch"; name?: string; checked: boolean },
  unknown[],
][] = [
  [
    "a ticked box",
    (report) => <CheckBox value onValueChange={report} />,
    { role: "checkbox", checked: true },
    [false],
  ],
  [
    "an unchecked image",
    (report) => <Checkbox onToggle={report} />,
    { role: "checkbox", checked: false },
    [true],
  ],
  [
    "the row of a ticked box",
    (report) => <CheckBoxRow label="All" value onValueChange={report} />,
    { role: "checkbox", name: "All", checked: true },
    [false],
  ],
  [
    "the row of a switch that is off",
    (report) => <SwitchRow label="Private" onValueChange={report} />,
    { role: "switch", name: "Private", checked: false },
    [true],
  ],
  [
    "a choice mark that is off",
    (report) => <RadioButton onValueChange={report} />,
    { role: "radio", checked: false },
    [true],
  ],
  [
    "a choice mark that is on",
    (report) => <RadioButton value onValueChange={report} />,
    { role: "radio", checked: true },
    [],
  ],
  [
    "the third of several rows",
    (report) => <RadioButtonRowGroup radioButtonRowProps={rows} value={0} onValueChange={report} />,
    { role: "radio", name: "Maybe", checked: false },
    [2],
  ],
  [
    "the chosen one of several rows",
    (report) => <RadioButtonRowGroup radioButtonRowProps={rows} value={0} onValueChange={report} />,
    { role: "radio", name: "Yes", checked: true },
    [],
  ],
  [
    "a toggle button that is on",
    (report) => <ToggleButton text="Important" value onValueChange={report} />,
    { role: "checkbox", name: "Important", checked: true },
    [false],
  ],
  [
    "one of several toggle buttons that is on",
    (report) => <ToggleButton behavior="radio" text="Very" value onValueChange={report} />,
    { role: "radio", name: "Very", checked: true },
    [],
  ],
  [
    "the selected segment",
    (report) => <TabSelector options={genders} value="14" onChange={report} />,
    { role: "radio", name: "Women", checked: true },
    ["14"],
  ],
];

// `role` is split off because `getByRole` takes it separately; the rest, `name` and `checked`,
// serves as its filter.
test.each(cases)(
  "%s tells its state, and reports what a press would change",
  (_, element, { role, ...state }, reported) => {
    // A list, so that no report at all, as from a radio button that is already on, can be told
    // from a reported value.
    const values: unknown[] = [];
    render(element((value) => values.push(value)));
    // The query throws unless exactly one element matches, which makes it the check of the first
    // state. Rows therefore need a name: "No" and "Maybe" are both unchecked.
    fireEvent.press(screen.getByRole(role, state));
    expect(values).toEqual(reported);
    // The owner holds the value: without its answer nothing changes.
    expect(screen.getByRole(role, state)).toBeTruthy();
  },
);
