/*
 * Shows a selectable list inside an action bar and reports in the title which names were
 * confirmed. The two talk over the list's line: the section listens there for the toggle-all
 * event, changes the rows through the ref, and sends the new selection back.
 */
import { useEffect, useRef, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { ActionBar } from "../../../ui/kit/ActionBar";
import { ContextualActionBar } from "../../../ui/kit/ContextualActionBar";
import { SelectableList } from "../../../ui/kit/SelectableList";
import type { SelectableRows } from "../../../ui/kit/SelectableRows";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font } = DefaultStyle;

interface Person {
  readonly name: string;
}

const people: Person[] = ["Ann", "Bo", "Cornelia", "Daan", "Elif", "Finn"].map((name) => ({
  name,
}));

const nameOf = ({ name }: Person) => name;
const drawName = ({ name }: Person) => <Text style={styles.name}>{name}</Text>;

/**
 * Whether all rows are checked is read before they change. With two of six checked, all six become
 * checked and go out keyed 0 to 5; pressed again, it clears them and sends an empty object.
 */
function toggleAll(rows: SelectableRows<Person>): void {
  const hasAll = rows.state.rows.every(({ checked }) => checked);
  const next = hasAll ? rows.selectNone() : rows.selectAll();
  rows.updateItems(next);
  const entries = hasAll ? [] : next.map((row, id) => ({ ...row, id }));
  rows.line.dispatch(ActionBar.STREAM, ActionBar.EVENT_SELECT_ALL, { ...entries });
}

export default function SelectionSection() {
  const [done, setDone] = useState("nothing yet");
  const list = useRef<SelectableRows<Person>>(null);
  // The ref is filled before effects run. What register returns becomes the effect's cleanup.
  useEffect(() => {
    const rows = list.current;
    return rows?.line.register(ActionBar.STREAM, (event) => {
      if (event === ActionBar.EVENT_TOGGLEALL) {
        toggleAll(rows);
      }
    });
  }, []);
  return (
    <Example name={`Rows to select: ${done}`}>
      <View style={styles.screen}>
        <ContextualActionBar actions={["archive", "delete", "toggleAll"]}>
          <SelectableList
            ref={list}
            items={people}
            renderRow={drawName}
            nameRow={nameOf}
            onConfirm={(entries) => setDone(entries.map(({ name }) => name).join(", "))}
            onCancel={() => setDone("cancelled")}
          />
        </ContextualActionBar>
      </View>
    </Example>
  );
}

const styles = StyleSheet.create({
  screen: { height: 384 },
  name: { ...font.body, color: color.body },
});
