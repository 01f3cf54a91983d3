import { memo, useMemo } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import type { BoostUser } from "../../model/boosts";
import { MovingView } from "../../platform/MovingView";
import { useWindowSize } from "../../platform/useWindowSize";
import { lookDuring, useArrivals } from "../common/useArrivals";
import { BoostEmptyScreen } from "./BoostEmptyScreen";
import { BoostSeeingYouItem } from "./BoostSeeingYouItem";
import { boostList } from "./boostList";

const COLUMNS = 6;
/** In points: the space on both sides of the faces, taken together. */
const SIDES = 14;

interface Props {
  readonly seeingMeUsers: readonly BoostUser[];
  readonly onClickUser: (userId: number | null) => void;
}

/** The faces of the people who saw the member. New ones come in front and push the others on. */
export const BoostSeeingYouScreen = memo(function BoostSeeingYouScreen(props: Props) {
  const { seeingMeUsers, onClickUser } = props;
  const side = (useWindowSize().width - SIDES) / COLUMNS;
  const arrivals = useArrivals(seeingMeUsers.map(({ userId }) => userId));
  const looks = useMemo(
    () => Array.from({ length: COLUMNS }, (_, column) => lookDuring(arrivals, column, side)),
    [arrivals, side],
  );
  const rows = useMemo(
    () =>
      Array.from({ length: Math.ceil(seeingMeUsers.length / COLUMNS) }, (_, row) =>
        seeingMeUsers.slice(row * COLUMNS, (row + 1) * COLUMNS),
      ),
    [seeingMeUsers],
  );
  if (rows.length === 0) {
    return <BoostEmptyScreen />;
  }
  return (
    <FlatList
      data={rows}
      // The key is the row's place, so that a row stays the same one when its faces move on.
      keyExtractor={(_row, index) => String(index)}
      renderItem={({ item: row }) => (
        <View style={styles.row}>
          {looks.map((look, column) => {
            const user = row[column];
            return (
              user && (
                <MovingView key={user.userId} follows={arrivals.value} look={look}>
                  <BoostSeeingYouItem user={user} imageWidth={side} onClickUser={onClickUser} />
                </MovingView>
              )
            );
          })}
        </View>
      )}
      getItemLayout={(_rows, index) => ({ length: side, offset: side * index, index })}
      style={boostList.list}
      contentContainerStyle={boostList.content}
    />
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: "row", paddingHorizontal: SIDES / 2 },
});
