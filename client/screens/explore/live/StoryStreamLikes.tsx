import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { Person } from "../../../model/members";
import { StoryStreamLike } from "./StoryStreamLike";

const MOST_BUBBLES = 8;

/**
 * Likes beyond that number are left out: shown later, they would still rise long after the flood.
 */
const findLikers = (ids: readonly number[]): readonly number[] =>
  [...new Set(ids)].sort((a, b) => a - b).slice(-MOST_BUBBLES);

const idsOf = (likes: readonly Person[]) => likes.map(({ userid }) => userid ?? 0);

interface Props {
  /** One entry for each like, the newest last. */
  readonly likes: readonly Person[];
}

/** A bubble rises for each viewer who likes the stream, only one at a time for the same viewer. */
export function StoryStreamLikes({ likes }: Props) {
  const [seen, setSeen] = useState(likes);
  const [likers, setLikers] = useState(() => findLikers(idsOf(likes)));
  if (seen !== likes) {
    setSeen(likes);
    setLikers(findLikers([...likers, ...idsOf(likes)]));
  }
  const [forget] = useState(
    () => (userId: number) => setLikers((before) => before.filter((each) => each !== userId)),
  );
  return (
    <View aria-hidden pointerEvents="none" style={styles.column}>
      {likers.map((userId) => (
        <StoryStreamLike key={userId} userId={userId} onEnd={forget} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ column: { flex: 1 } });
