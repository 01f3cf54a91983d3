/*
 * Centres a faint picture above a text that is looked up by the filter: UNREAD, for example, reads
 * messages.EMPTY_UNREAD. A new filter therefore needs a text under that prefix.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import type { InboxFilter } from "../../model/inboxes";
import { MessagesResources } from "../../ui/images/MessagesResources";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/** Stands in place of an empty list, and tells what would be in it. */
export const InboxEmptyView = ({ selectedFilter }: { readonly selectedFilter: InboxFilter }) => (
  <View style={styles.view}>
    <Image source={MessagesResources.images.empty()} resizeMode="contain" style={styles.picture} />
    <Text style={styles.text}>{Translation.get(`messages.EMPTY_${selectedFilter}`)}</Text>
  </View>
);

/**
 * The view takes all the room it is given, which puts picture and text in its middle and not at
 * its top.
 */
const styles = StyleSheet.create({
  view: { flex: 1, alignItems: "center", justifyContent: "center" },
  picture: { width: 43, height: 48, opacity: 0.2 },
  text: {
    ...font.body,
    marginTop: 15,
    marginHorizontal: spacing.x2,
    color: mixin.color(color.black, 0.54),
    textAlign: "center",
  },
});
