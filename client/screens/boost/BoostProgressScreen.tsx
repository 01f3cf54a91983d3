/*
 * Chooses what the boost page shows from the presenter's stage: a loading view until the boost has
 * been read, tabs with the remaining time while it runs, and a summary once it is over. Data comes
 * down from the presenter's state, and presses go back to its methods. The two tabs share one
 * presenter, so switching between them starts no calls of its own here.
 */
import { StyleSheet, View } from "react-native";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import { MainNavigationHeader, Tabs } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { PageLoading } from "../common/PageLoading";
import { NOBODY } from "./Audience";
import { BoostActivityScreen } from "./BoostActivityScreen";
import { BoostHeader } from "./BoostHeader";
import { BoostProgressPresenter } from "./BoostProgressPresenter";
import { BoostRemaining } from "./BoostRemaining";
import { BoostSeeingYouScreen } from "./BoostSeeingYouScreen";
import { BoostSummaryScreen } from "./BoostSummaryScreen";

const { color } = DefaultStyle;

/** The member's boost: who sees them while it runs, and what it has brought after its end. */
export function BoostProgressScreen({ navigation }: PageProps<typeof Path.PATH_BOOST>) {
  const boost = usePresenter(() => new BoostProgressPresenter(navigation));
  const { stage, hasFailed, isLoaded, audience, activity } = boost.state;
  const { get } = Translation;
  if (stage === "over") {
    return <BoostSummaryScreen boost={boost} />;
  }
  // Also the state after a failed read, in which case `retry` loads the boost again; a success
  // moves the stage on and replaces this view.
  if (stage === "unknown") {
    return (
      <View style={styles.screen}>
        <MainNavigationHeader title={get("boost.boost_progress")} onBackPress={navigation.goBack} />
        <PageLoading hasFailed={hasFailed} onRetry={boost.retry} />
      </View>
    );
  }
  // The tabs stay blank until the first call has ended, well or not, so that the hint for an empty
  // list doesn't flash up before the answer. If that call named nobody, `audience` may still be
  // null, and the shared empty list stands in for it.
  return (
    <View style={styles.screen}>
      <Tabs
        top={BoostHeader}
        tabs={[
          {
            name: "BoostSeeingYou",
            title: get("boost.people_seeing_you"),
            page: isLoaded && (
              <BoostSeeingYouScreen
                seeingMeUsers={audience?.shown ?? NOBODY.shown}
                onClickUser={boost.openProfile}
              />
            ),
          },
          {
            name: "BoostActivity",
            title: get("boost.new_activity"),
            page: isLoaded && (
              <BoostActivityScreen activity={activity} onClickUser={boost.openProfile} />
            ),
          },
        ]}
      />
      <BoostRemaining boost={boost} />
    </View>
  );
}

/**
 * Hiding the overflow cuts off the round left end of the remaining-time button, which is placed
 * beyond the edge.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: "hidden", backgroundColor: color.white },
});
