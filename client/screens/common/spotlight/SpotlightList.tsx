import type { Ref } from "react";
import { FlatList, StyleSheet } from "react-native";
import { Utils } from "../../../core/Utils";
import { Person } from "../../../model/members";
import { STRIP_FACE_SIZE } from "../StripFace";
import { useArrivals } from "../useArrivals";
import { GAP, SpotlightListItem } from "./SpotlightListItem";
import type { SpotlightPlace } from "./SpotlightPresenter";

/** The row begins behind the member's own face: faces that are scrolled away vanish there. */
export const BEHIND_TRIGGER = STRIP_FACE_SIZE / 2;
const DRAWN_AT_ONCE = 30;

const OUTLINES: readonly SpotlightPlace[] = Array.from({ length: 10 }, (_, spotlightId) => ({
  spotlightId,
  user: Object.assign(new Person(), { gender: "MALE" }),
}));

interface Props {
  readonly ref?: Ref<FlatList<SpotlightPlace>>;
  readonly places: readonly SpotlightPlace[] | null;
  readonly onItemPress: (userId: number | null) => void;
}

/** The faces in the spotlight, or placeholders until they are known. */
export function SpotlightList({ ref, places, onItemPress }: Props) {
  const shown = places ?? OUTLINES;
  const arrivals = useArrivals(shown.map(({ spotlightId }) => spotlightId));
  return (
    <FlatList
      ref={ref}
      horizontal
      inverted={Utils.isRtl()}
      showsHorizontalScrollIndicator={false}
      data={shown}
      keyExtractor={({ spotlightId }) => `${places ? "" : "loading_"}${spotlightId}`}
      renderItem={({ item, index }) => (
        <SpotlightListItem
          place={item}
          index={index}
          arrivals={arrivals}
          onPress={places ? onItemPress : undefined}
        />
      )}
      initialNumToRender={DRAWN_AT_ONCE}
      removeClippedSubviews={false}
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({
  content: {
    gap: GAP,
    paddingLeft: BEHIND_TRIGGER + GAP,
    paddingRight: GAP,
    // The ring of a sibling service reaches beyond a face.
    paddingVertical: GAP,
  },
});
