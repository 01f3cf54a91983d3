import { memo, useMemo } from "react";
import { FlatList, StyleSheet, useWindowDimensions, View } from "react-native";
import { Utils } from "../../core/Utils";
import type { BoostUser } from "../../model/boosts";
import { MovingView } from "../../platform/MovingView";
import { lookDuring, useArrivals } from "../common/useArrivals";
import { BoostEmptyScreen } from "./BoostEmptyScreen";
import { BoostSeeingYouItem } from "./BoostSeeingYouItem";
import { boostList } from "./boostList";

const COLUMNS = 6;
/** What the faces leave free, left and right together. */
const SIDES = 14;

interface Props {
  readonly seeingMeUsers: readonly BoostUser[];
  readonly onClickUser: (userId: number | null) => void;
}

/** The faces of those who saw the member. Whoever is new pushes the others on. */
export const BoostSeeingYouScreen = memo(function BoostSeeingYouScreen(props: Props) {
  const { seeingMeUsers, onClickUser } = props;
  // The faces stay square when the phone is turned.
  useWindowDimensions();
  const side = (Utils.deviceWidth() - SIDES) / COLUMNS;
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
      // By its place: a row whose faces have moved on stays the same row.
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
