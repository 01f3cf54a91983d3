import { StyleSheet, View } from "react-native";
import { PreparedText } from "./BalloonNotice";
import { ReactionPhoto } from "./ReactionPhoto";
import type { ThreadItemProps } from "./ThreadItemProps";

/** A photo, with what a member has written about it. */
export const PhotoComment = (item: ThreadItemProps) => (
  <View style={styles.item}>
    <ReactionPhoto threadItem={item.threadItem} />
    <PreparedText {...item} />
  </View>
);

const styles = StyleSheet.create({ item: { gap: 2 } });
