import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  /** Which state is shown. */
  readonly name: string;
  /** The background, where the component needs another one than the page's. */
  readonly ground?: string;
  readonly children: ReactNode;
}

/** One state of a component under its name. */
export function Example({ name, ground, children }: Props) {
  return (
    <View style={styles.example}>
      <Text style={styles.name}>{name}</Text>
      <View style={ground !== undefined && { backgroundColor: ground, padding: spacing.x2 }}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  example: { marginBottom: spacing.x2_5 },
  name: { ...font.caption, color: color.secondaryText, marginBottom: spacing.x1 },
});
