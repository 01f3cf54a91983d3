/*
 * Shows a list of tags twice, plain and selectable, with the selection in the title, each tag cut
 * to eight letters.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { TagList } from "../../../ui/kit/TagList";
import { Example } from "../Example";

/**
 * One tag is far longer than the rest, to show how the list copes with it.
 */
const TAGS = [
  "hiking",
  "food",
  "Wochenendausflüge",
  "books",
  "cats",
  "DonaudampfschifffahrtsgesellschaftskapitänAmAbend",
  "music",
].map((tag, id) => ({ id, tag }));

export default function TagsSection() {
  // Starts with all tags, to agree with defaultSelected before the first onChange.
  const [selection, setSelection] = useState(TAGS);
  return (
    <>
      <Example name="Plain">
        <View style={styles.list}>
          <TagList data={TAGS} />
        </View>
      </Example>
      <Example name={`Selectable: ${selection.map(({ tag }) => tag.slice(0, 8)).join(", ")}`}>
        <View style={styles.list}>
          <TagList
            data={TAGS}
            selectable
            defaultSelected
            onChange={(tags) => setSelection([...tags])}
          />
        </View>
      </Example>
    </>
  );
}

const styles = StyleSheet.create({
  list: { height: 160 },
});
