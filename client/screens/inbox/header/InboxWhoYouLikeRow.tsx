import { useState } from "react";
import { ActivityIndicator, FlatList, StyleSheet, Text, View } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import { Person } from "../../../model/members";
import DefaultStyle from "../../../ui/theme";
import { STRIP_FACE_SIZE, StripFace } from "../../common/StripFace";
import { type Conversations, PeopleYouLiked } from "./PeopleYouLiked";

const { color, font, mixin, spacing } = DefaultStyle;

/** As many as fit a wide phone. */
const DRAWN_AT_ONCE = 8;

/** Outlines keep the place of the faces, so that the conversations below don't move. */
const OUTLINES: readonly Person[] = Array.from({ length: DRAWN_AT_ONCE }, (_, place) =>
  Object.assign(new Person(), { userid: -place }),
);

/** The people whom the member has liked. A press on a face opens a conversation. */
export function InboxWhoYouLikeRow({ conversations }: { readonly conversations: Conversations }) {
  const navigation = useNavigation();
  const people = usePresenter(() => new PeopleYouLiked(navigation, conversations));
  const { rows, isLoaded, hasFailed, hasMore, hasMoreFailed } = people.state;
  const isWaiting = !isLoaded && !hasFailed;
  /** How many faces there were when the member came to the last one. */
  const [endReachedAt, setEndReachedAt] = useState(0);
  if (rows.length === 0 && !isWaiting) {
    return null;
  }
  return (
    <View aria-busy={isWaiting} style={styles.row}>
      <Text accessibilityRole="header" style={styles.title}>
        {Translation.get("messages.inbox_whoyoulike_spotlight_title")}
      </Text>
      <FlatList
        horizontal
        inverted={Utils.isRtl()}
        showsHorizontalScrollIndicator={false}
        data={isWaiting ? OUTLINES : rows}
        keyExtractor={(person) => String(people.keyOf(person))}
        renderItem={({ item }) => (
          <View aria-hidden={isWaiting}>
            <StripFace user={item} onPress={isWaiting ? undefined : () => people.open(item)} />
          </View>
        )}
        initialNumToRender={DRAWN_AT_ONCE}
        ListFooterComponent={
          hasMore && !hasMoreFailed ? (
            // The spinner turns only in sight: otherwise it would keep the phone busy for nothing.
            <ActivityIndicator
              animating={endReachedAt === rows.length}
              color={color.brand}
              style={styles.more}
            />
          ) : null
        }
        onEndReached={() => {
          setEndReachedAt(rows.length);
          people.more();
        }}
        style={styles.list}
        contentContainerStyle={styles.faces}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingVertical: spacing.x2, backgroundColor: color.white },
  title: {
    ...font.subheadingMedium,
    marginHorizontal: spacing.x2,
    marginBottom: 10,
    color: mixin.color(color.black, 0.87),
  },
  // The ring of a sibling service reaches beyond a face.
  list: { marginVertical: -spacing.x1 },
  faces: { gap: spacing.x1, paddingHorizontal: spacing.x2, paddingVertical: spacing.x1 },
  more: { width: 46, height: STRIP_FACE_SIZE },
});
