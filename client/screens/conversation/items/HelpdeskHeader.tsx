/*
 * Draws a bar with the picture of the help desk and a translated text beside it.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/** Explains what the help desk is for. */
export function HelpdeskHeader() {
  // Takes no props and keeps no state; the text is looked up again with each render.
  return (
    <View style={styles.bar}>
      <Image source={MessagesResources.images.helpdeskAvatar()} />
      <Text style={styles.text}>{Translation.get("messages.helpdesk_explaination")}</Text>
    </View>
  );
}

/**
 * The bar has a least height and no fixed one, so it grows with a long translation. `flex: 1`
 * gives the text the width that the picture leaves, within which it is centred.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 64,
    flexDirection: "row",
    alignItems: "center",
    paddingLeft: spacing.x2,
    borderBottomWidth: 1,
    borderBottomColor: color.lightGrey,
    backgroundColor: color.backgroundColorDark,
  },
  text: {
    ...font.body,
    flex: 1,
    marginHorizontal: 16,
    // Several lines of large letters would touch the edges of the bar.
    marginVertical: spacing.x1,
    textAlign: "center",
    color: color.body,
  },
});
