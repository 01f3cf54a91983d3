/*
 * Lays a centred panel with a title, a description and the caller's own buttons over the parent,
 * above siblings with a lower `zIndex`; it has no way to close itself, so the buttons or the
 * parent must take it away.
 */
import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Utils } from "../../core/Utils";
import DefaultStyle from "../theme";

const { color, font, mixin, spacing } = DefaultStyle;
const WIDTH_SHARE = 0.9;

interface Props {
  readonly title?: string;
  readonly description?: string;
  readonly buttons?: ReactNode;
}

/** A dark panel over its parent that says something and offers a choice. */
export function ListModal({ title, description, buttons }: Props) {
  // A share of the device's width, not of the parent's: 324 on a device 360 wide.
  const width = WIDTH_SHARE * Utils.deviceWidth();
  return (
    <View style={styles.layer}>
      <View role="dialog" aria-label={title} style={[styles.panel, { width }]}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.description}>{description}</Text>
        <View style={styles.buttons}>{buttons}</View>
      </View>
    </View>
  );
}

/**
 * `as const` keeps "center" a literal type; as a plain string it would not fit the text styles it
 * is spread into.
 */
const text = { textAlign: "center", color: color.white } as const;

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 2,
    alignItems: "center",
    justifyContent: "center",
  },
  panel: {
    alignItems: "center",
    justifyContent: "center",
    padding: spacing.x4,
    borderRadius: spacing.x1,
    backgroundColor: "rgba(0, 0, 0, .8)",
  },
  title: { ...text, fontSize: 20, ...mixin.fontWeight(font.weight.bold) },
  description: { ...text, fontSize: font.size.default, marginVertical: spacing.x2 },
  buttons: { alignSelf: "stretch" },
});
