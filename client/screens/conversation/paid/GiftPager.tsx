/*
 * Shows gifts one at a time with an arrow on either side. The caller owns the index: swipes and
 * arrows both report through onTurn, and the page changes when a new index comes back.
 */
import { StyleSheet, View } from "react-native";
import { Translation } from "../../../core";
import type { Gift } from "../../../model/giftsAndStickers";
import { RemotePicture } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { OneByOne } from "./OneByOne";
import { PagerArrow } from "./PagerArrow";

const { spacing } = DefaultStyle;

const PICTURE_SIZE = 128;
/** The distance of the arrows from the edges. */
const ARROW_MARGIN = 40;
/** How many pictures are loaded ahead on each side, for quick swipes. */
const PAGES_AHEAD = 2;

interface Props {
  readonly gifts: readonly Gift[];
  readonly index: number;
  /**
   * Turns a place in the list into the number shown to the member; the page labels and the arrows
   * share it.
   */
  readonly numberOf: (index: number) => number;
  readonly onTurn: (index: number) => void;
}

/** The gifts to choose from, one at a time. */
export function GiftPager({ gifts, index, numberOf, onTurn }: Props) {
  const total = gifts.length;
  // Every gift gets a page, but only those at most two places away get a picture: at index 5,
  // places 3 to 7. The others stay as empty pages, so the places still match the index.
  const pages = gifts.map(({ giftid, imageURL }, place) => (
    <View
      key={giftid}
      role="img"
      aria-label={Translation.get("socialprofile.screen_photobox_amount", {
        index: numberOf(place),
        amount: total,
      })}
      style={styles.page}
    >
      {Math.abs(place - index) <= PAGES_AHEAD && (
        <RemotePicture picture={imageURL} resizeMode="contain" style={styles.picture} />
      )}
    </View>
  ));
  const arrow = { index, total, numberOf, onTurn };
  return (
    <View style={styles.block}>
      <OneByOne pages={pages} index={index} onTurn={onTurn} />
      <PagerArrow {...arrow} way="back" style={[styles.arrow, { left: ARROW_MARGIN }]} />
      <PagerArrow {...arrow} way="forward" style={[styles.arrow, { right: ARROW_MARGIN }]} />
    </View>
  );
}

/**
 * The padding counts towards the height, which leaves exactly PICTURE_SIZE for the picture.
 */
const styles = StyleSheet.create({
  block: { height: PICTURE_SIZE + 2 * spacing.x4, paddingVertical: spacing.x4 },
  page: { flex: 1, alignItems: "center" },
  picture: { width: PICTURE_SIZE, height: PICTURE_SIZE, backgroundColor: "transparent" },
  arrow: { position: "absolute", top: ARROW_MARGIN },
});
