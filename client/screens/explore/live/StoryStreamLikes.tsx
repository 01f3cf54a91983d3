import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { Person } from "../../../model/members";
import { StoryStreamLike } from "./StoryStreamLike";

const MOST_BUBBLES = 8;

type Likers = ReadonlySet<number>;

const idsOf = (likes: readonly Person[]) => likes.map(({ userid }) => userid ?? 0);

interface Props {
  /** One for each like, the newest last. */
  readonly likes: readonly Person[];
}

/** A bubble rises for whoever likes a stream, one for each at a time. */
export function StoryStreamLikes({ likes }: Props) {
  const [seen, setSeen] = useState(likes);
  const [likers, setLikers] = useState<Likers>(() => new Set(idsOf(likes)));
  if (seen !== likes) {
    setSeen(likes);
    setLikers(new Set([...likers, ...idsOf(likes)]));
  }
  const [forget] = useState(
    () => (userId: number) =>
      setLikers((before) => new Set([...before].filter((each) => each !== userId))),
  );
  return (
    <View aria-hidden pointerEvents="none" style={styles.column}>
      {[...likers]
        .sort((a, b) => a - b)
        .slice(-MOST_BUBBLES)
        .map((userId) => (
          <StoryStreamLike key={userId} userId={userId} onEnd={forget} />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({ column: { flex: 1 } });
