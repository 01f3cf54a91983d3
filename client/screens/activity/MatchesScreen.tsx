/*
 * Draws the rows that `MatchesPresenter` loads, under one heading for each section, and hands
 * presses back to it. A match with an end date gets a shrinking ring and the days left; others
 * keep the plain look of `PersonRow`. When there are no matches, an offer takes the place of the
 * list, and a purchase there refreshes the same presenter.
 */
import { useCallback } from "react";
import { StyleSheet, Text, View } from "react-native";
import { MatchesController } from "../../controllers";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { ViewHelper } from "../../core/texts/ViewHelper";
import { usePresenter } from "../../core/usePresenter";
import { ActivityCenterV2Resources } from "../../ui/images/ActivityCenterV2Resources";
import { PagedListView } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { ProgressPie } from "../common/ProgressPie";
import { daysLeft, fillLeft } from "./daysLeft";
import { EmptyListOffer } from "./EmptyListOffer";
import { type Match, MatchesPresenter } from "./MatchesPresenter";
import { PERSON_ROW_HEIGHT, PersonRow, RING_SIZE } from "./PersonRow";

const { color, font, spacing } = DefaultStyle;

/**
 * The ring is a full pie with a white disc on top. The disc measures 72 - 2 * 2 = 68 and leaves 2
 * of the pie visible at each side; the picture of 64 then covers the disc except for a white gap
 * of 2.
 */
const RING_WIDTH = 2;

/**
 * The heading's style takes its height from here, so the height given to the list and the drawn
 * one cannot drift apart.
 */
const headings = {
  height: 48,
  // The presenter sorts the rows by section, so the rows of one section stand together.
  of: ({ section }: Match) => section,
  // The section's name is part of the text key, as in `matches.expiring_title`. A new section
  // needs a text to match.
  render: ({ section }: Match) => (
    <View style={styles.heading}>
      <Text accessibilityRole="header" style={styles.headingText}>
        {Translation.get(`matches.${section}_title`)}
      </Text>
    </View>
  ),
};

/** A ring around the picture, whose red part shrinks from day to day. */
const ExpiringRing = ({ end }: { readonly end: number }) => (
  <>
    <ProgressPie
      progress={fillLeft(end)}
      size={RING_SIZE}
      color={color.expiringMatch}
      unfilledColor="#dedede"
    />
    <View style={styles.disc} />
  </>
);

/** The member's matches. A press on one opens the conversation. */
export function MatchesScreen({ navigation }: PageProps<typeof Path.PATH_MATCHES>) {
  const matches = usePresenter(() => new MatchesPresenter(navigation));
  // Stays the same function between renders as long as the presenter does, so the list does not
  // get a new renderer each time.
  const renderRow = useCallback(
    (match: Match) => {
      // Without an end date, both `ring` and `subline` are undefined, and `PersonRow` falls back
      // to its plain ring and the city.
      const end = match.person.expiresdate;
      return (
        <PersonRow
          person={match.person}
          ring={end ? <ExpiringRing end={end} /> : undefined}
          subline={
            end ? (
              <Text numberOfLines={1} style={styles.expires}>
                {Translation.get("matches.expires_when", { days: daysLeft(end) })}
              </Text>
            ) : undefined
          }
          onPress={() => matches.open(match)}
        />
      );
    },
    [matches],
  );
  const { get } = Translation;
  // The cost, the purchase and the refresh are passed as bare functions, so they have to work
  // without being called on their object.
  return (
    <PagedListView
      list={matches}
      renderRow={renderRow}
      rowHeight={PERSON_ROW_HEIGHT}
      headings={headings}
      empty={
        <EmptyListOffer
          picture={ActivityCenterV2Resources.images.emptyMatches()}
          title={get("matches.empty_title")}
          text={get("matches.get_more_matches")}
          button={ViewHelper.strtoupper(get("matches.get_matches_btn"))}
          buttonColor={color.pickmeColor}
          costKey="matches.cost"
          getCost={MatchesController.getPickMeCost}
          buy={MatchesController.buyPickMe}
          onBought={matches.refresh}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  heading: {
    height: headings.height,
    justifyContent: "center",
    paddingHorizontal: spacing.x2,
    backgroundColor: color.white,
  },
  headingText: { ...font.bodyMedium, color: color.grey },
  disc: {
    position: "absolute",
    top: RING_WIDTH,
    left: RING_WIDTH,
    width: RING_SIZE - 2 * RING_WIDTH,
    height: RING_SIZE - 2 * RING_WIDTH,
    borderRadius: RING_SIZE / 2,
    backgroundColor: color.white,
  },
  expires: { ...font.body, marginTop: spacing.x0_5, color: color.matchRed },
});
