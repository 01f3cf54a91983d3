/*
 * A centred icon above a hint that new activity will appear here, filling the space a list would
 * take. It takes no props, so the lists that use it show the same hint.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { MessagesResources } from "../../ui/images/MessagesResources";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const ICON_SIZE = 64;

/** Shown as long as a list of people, or of what they did, is empty. */
export function BoostEmptyScreen() {
  return (
    <View style={styles.view}>
      <Image
        source={MessagesResources.images.empty()}
        tintColor={mixin.color(color.black, 0.2)}
        style={styles.icon}
      />
      <Text style={styles.text}>{Translation.get("boost.new_activity_will_appear_here")}</Text>
    </View>
  );
}

/**
 * `flex: 1` stretches the view over its parent, without which the centring would have no height to
 * work in.
 */
const styles = StyleSheet.create({
  view: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    padding: spacing.x3,
    backgroundColor: color.white,
  },
  icon: { width: ICON_SIZE, height: ICON_SIZE, marginBottom: spacing.x2 },
  text: { ...font.subheading, color: mixin.color(color.black, 0.54), textAlign: "center" },
});
