/*
 * Shows three pages within tabs, each of which counts how often it comes to the front and holds a
 * text field. Both the count and the text live in the page's own state, so they last only as long
 * as Tabs keeps that page mounted.
 */
import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useIsInFront } from "../../../core/PageContext";
import { CounterTabBar } from "../../../ui/kit/CounterTabBar";
import { InputField } from "../../../ui/kit/InputField";
import { Tabs } from "../../../ui/kit/Tabs";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, spacing } = DefaultStyle;

function Page({ name }: { readonly name: string }) {
  const isInFront = useIsInFront();
  const [showings, setShowings] = useState(0);
  const [text, setText] = useState("");
  // Counts only when isInFront turns true: going to the front, away and back again gives 2.
  useEffect(() => {
    if (isInFront) {
      setShowings((count) => count + 1);
    }
  }, [isInFront]);
  return (
    <View style={styles.page}>
      <Text style={styles.text}>{`${name}, shown ${showings} times`}</Text>
      <InputField
        aria-label={name}
        placeholder="Stays while another tab is shown"
        value={text}
        onChangeText={setText}
      />
    </View>
  );
}

export default function TabsSection() {
  return (
    <Example name="Pages within a screen; each knows whether it is seen">
      <View style={styles.screen}>
        <Tabs
          top={CounterTabBar}
          tabs={["All", "Online", "New"].map((name) => ({
            name,
            title: name,
            page: <Page name={name} />,
          }))}
        />
      </View>
    </Example>
  );
}

/**
 * The page fills its parent with flex, so the screen around it needs a height of its own.
 */
const styles = StyleSheet.create({
  screen: { height: 200, backgroundColor: color.white },
  page: { flex: 1, padding: spacing.x2, gap: spacing.x1 },
  text: { ...font.body, color: color.body },
});
