/*
 * Shows the gift catalogue as a scrolling grid and passes a press to `GiftChoice`, which marks the
 * gift and opens the page that sends it. The gifts come from a catalogue kept outside this
 * component, while the mark belongs to the choice made here.
 */
import { memo } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { RemotePicture, TouchableOpacity } from "../../../ui/kit";
import { catalogues, useCatalogue } from "../catalogues";
import { GiftChoice } from "./GiftChoice";
import { PanelLoading } from "./PanelLoading";
import { panelStyles } from "./panelStyles";

/**
 * Sets the width of a cell: 100 / 6, about 16.67% of the row.
 */
const GIFTS_IN_ROW = 6;

interface Props {
  readonly receiverId: number;
  readonly onSendGift: () => void;
}

/** The gifts in the place of the keyboard. */
export const SelectorGifts = memo(function SelectorGifts({ receiverId, onSendGift }: Props) {
  const navigation = useNavigation();
  const choice = usePresenter(() => new GiftChoice(navigation, receiverId, onSendGift));
  const { selectedGiftId } = choice.state;
  const { gifts } = catalogues();
  const { entries, hasFailed } = useCatalogue(gifts);
  // Entries that are at hand win over a failure, so the error row appears only when there is
  // nothing to show. An empty array passes and gives an empty grid.
  if (!entries) {
    return <PanelLoading hasFailed={hasFailed} onRetry={gifts.load} />;
  }
  // The pictures carry no text, so each button is named by this word and its place, counted from
  // 1.
  const name = Translation.get("messages.gift_submitbutton_text");
  return (
    <ScrollView style={panelStyles.panel} contentContainerStyle={panelStyles.grid}>
      {entries.map(({ giftid, imageURL }, place) => (
        <TouchableOpacity
          key={giftid}
          accessibilityLabel={`${name} ${place + 1}`}
          aria-selected={giftid === selectedGiftId}
          onPress={() => giftid !== null && choice.onPressGift(giftid)}
          style={[styles.cell, giftid === selectedGiftId && styles.selected]}
        >
          <RemotePicture picture={imageURL} resizeMode="contain" style={styles.picture} />
        </TouchableOpacity>
      ))}
    </ScrollView>
  );
});

/**
 * The border is there from the start, only transparent: marking a gift changes its colour and
 * shifts nothing.
 */
const styles = StyleSheet.create({
  cell: {
    width: `${100 / GIFTS_IN_ROW}%`,
    height: 55,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderColor: "transparent",
  },
  selected: { borderColor: "red" },
  picture: { width: 35, height: 35, backgroundColor: "transparent" },
});
