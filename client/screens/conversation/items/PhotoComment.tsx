import { StyleSheet, View } from "react-native";
import { PreparedText } from "./BalloonNotice";
import { ReactionPhoto } from "./ReactionPhoto";
import type { ThreadItemProps } from "./ThreadItemProps";

/** What a member has written to a photo. */
export const PhotoComment = (item: ThreadItemProps) => (
  <View style={styles.item}>
    <ReactionPhoto threadItem={item.threadItem} />
    <PreparedText {...item} />
  </View>
);

const styles = StyleSheet.create({ item: { gap: 2 } });
