/*
 * Shows the same filter list in two controls, each with its own state. The row is controlled: the
 * key it reports goes into state and comes back as its selection. The drop-down keeps "all" as its
 * selection, and the key it reports appears in the example's title instead.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { FilterRow } from "../../../ui/kit/FilterRow";
import { FilterTop } from "../../../ui/kit/FilterTop";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const FILTERS = [
  { key: "all", translation: "Alle Fragen" },
  { key: "unanswered", translation: "Noch nicht beantwortet" },
  { key: "important", translation: "Für dich besonders wichtige Fragen" },
];

export default function FiltersSection() {
  // Null is allowed as a key here and would make the title read "Drop-down: null".
  const [shown, setShown] = useState<string | null>("all");
  const [picked, setPicked] = useState("important");
  return (
    <>
      <Example name="Row">
        <FilterRow
          filters={FILTERS}
          selectedFilter={picked}
          onFilterToggle={(_isOpen, key) => setPicked(key)}
        />
      </Example>
      <Example name={`Drop-down: ${shown}`}>
        <View style={styles.stage}>
          <FilterTop
            filters={FILTERS}
            selectedFilter="all"
            onFilterToggle={(_isOpen, key) => setShown(key)}
          />
        </View>
      </Example>
    </>
  );
}

const styles = StyleSheet.create({
  stage: { height: 240, backgroundColor: DefaultStyle.color.white },
});
