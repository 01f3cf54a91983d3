/*
 * Shows the choice controls of the kit side by side, each wired to a handful of state values held
 * in one component. Most of the two-state controls read and write the same isOn flag, so changing
 * one of them moves the others that are bound to it. The group of answers, the importance buttons
 * and the tab selector each have a value of their own. Controls given no handler are there for
 * their looks and leave the state alone.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { CheckBoxRow } from "../../../ui/kit/CheckBoxRow";
import { Checkbox } from "../../../ui/kit/Checkbox";
import { RadioButton } from "../../../ui/kit/RadioButton";
import { RadioButtonRowGroup } from "../../../ui/kit/RadioButtonRowGroup";
import { Switch } from "../../../ui/kit/Switch";
import { SwitchRow } from "../../../ui/kit/SwitchRow";
import { SwitchWithLabel } from "../../../ui/kit/SwitchWithLabel";
import { TabSelector } from "../../../ui/kit/TabSelector";
import { CheckBox } from "../../../ui/kit/TickBox";
import { ToggleButton } from "../../../ui/kit/ToggleButton";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, spacing } = DefaultStyle;

/**
 * Rows of very different length, so that wrapping of a long label shows next to short ones. They
 * carry no value of their own, and the chosen one is kept as a number.
 */
const ANSWERS = [
  { label: "Ja" },
  { label: "Nein, das kommt für mich überhaupt nicht in Frage, auch später nicht" },
  { label: "Vielleicht" },
];
/**
 * The position in this list is what gets stored as the importance, while the text serves as label
 * and React key, so the texts have to differ from each other.
 */
const IMPORTANCES = ["Egal", "Einigermaßen wichtig", "Sehr wichtig"];
/**
 * Unlike the importances, these options bring their own string values, and the selector works with
 * those instead of positions.
 */
const GENDERS = [
  { label: "Männer", value: "13" },
  { label: "Frauen", value: "14" },
  { label: "Alle zusammen", value: "15" },
];

export default function ChoicesSection() {
  // Starts as true, so controls bound to isOn open in their on state and those bound to its
  // negation open in their off state.
  const [isOn, setIsOn] = useState(true);
  // No position in ANSWERS is -1, so the group starts without a chosen row.
  const [answer, setAnswer] = useState(-1);
  // Position 0 is "Egal". A button counts as pressed when its own index equals this number, which
  // keeps exactly one of the three lit.
  const [importance, setImportance] = useState(0);
  // Has to be one of the values in GENDERS, as a string: "14" opens the selector on "Frauen".
  const [gender, setGender] = useState("14");
  return (
    <>
      <Example name="Check boxes and radio marks: on, off, for show">
        <View style={[styles.row, styles.wrapping]}>
          <Checkbox accessibilityLabel="Check image" checked={isOn} onToggle={setIsOn} />
          <Checkbox accessibilityLabel="Other check image" checked={!isOn} onToggle={setIsOn} />
          <CheckBox accessibilityLabel="Tick" value={isOn} onValueChange={setIsOn} />
          <CheckBox accessibilityLabel="Other tick" value={!isOn} onValueChange={setIsOn} />
          <CheckBox value />
          <RadioButton accessibilityLabel="Choice" value={isOn} onValueChange={setIsOn} />
          <RadioButton value />
          <RadioButton />
        </View>
      </Example>
      <Example name="Rows">
        <CheckBoxRow label="Alle Antworten annehmen" value={isOn} onValueChange={setIsOn} />
        <SwitchRow label="Meine Antwort bleibt privat" value={isOn} onValueChange={setIsOn} />
        <CheckBoxRow label="Without a handler" value />
      </Example>
      <Example name="Group of radio rows">
        <RadioButtonRowGroup
          accessibilityLabel="Answer"
          radioButtonRowProps={ANSWERS}
          value={answer}
          onValueChange={setAnswer}
        />
      </Example>
      <Example name="Toggle buttons: one of several, alone, without a handler">
        <View style={[styles.row, styles.wrapping]}>
          {IMPORTANCES.map((text, index) => (
            <ToggleButton
              key={text}
              behavior="radio"
              text={text}
              value={importance === index}
              onValueChange={() => setImportance(index)}
            />
          ))}
          <ToggleButton text="Alone" value={isOn} onValueChange={setIsOn} />
          <ToggleButton text="Inert" />
        </View>
      </Example>
      <Example name="Tab selector">
        <TabSelector
          accessibilityLabel="Gender"
          options={GENDERS}
          value={gender}
          onChange={setGender}
        />
      </Example>
      <Example name="Switch with label">
        <SwitchWithLabel label="Nur online" value={isOn} onValueChange={setIsOn} />
      </Example>
      <Example name="Switches: free, moved by its owner only" ground={color.blue}>
        <View style={styles.row}>
          <Switch accessibilityLabel="Free" onChangeState={setIsOn} />
          <Switch accessibilityLabel="Owned" active={isOn} enableSlide={false} />
        </View>
      </Example>
    </>
  );
}

/**
 * Row and wrapping are separate because the pair of switches uses the row alone, while the longer
 * lines of controls must be able to break on a narrow screen.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: spacing.x2 },
  wrapping: { flexWrap: "wrap" },
});
