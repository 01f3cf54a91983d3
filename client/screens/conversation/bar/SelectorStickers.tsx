/*
 * Shows the stickers of one pack in a grid above a bar of pack icons. The packs come from the
 * shared catalogue, and a StickerPackChoice decides which of them is on view: swipes over the
 * grid, taps on the bar and a new `wantedPack` all change that choice. A pressed sticker goes out
 * through `onStickerPress`, and the parent answers with `sendingStickerId`, which dims the other
 * stickers. While the catalogue has no list, a loading panel stands in for both parts.
 */
import { memo, useEffect, useState } from "react";
import { ActivityIndicator, Image, PanResponder, ScrollView, StyleSheet, View } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { useTakesPresses } from "../../../core/useTakesPresses";
import type { StickerPack } from "../../../model/giftsAndStickers";
import { choiceStop, tabGroup } from "../../../platform/choiceGroups";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { GestureRecognizer, NeutralButton, RemotePicture, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { catalogues, useCatalogue } from "../catalogues";
import type { WantedPack } from "../LiveConversation";
import { PanelLoading } from "./PanelLoading";
import { panelStyles } from "./panelStyles";
import { StickerPackChoice } from "./StickerPackChoice";

const { color } = DefaultStyle;

/**
 * Gives the width of a cell: 100 / 4 makes 25% of the row.
 */
const STICKERS_IN_ROW = 4;
const SWIPE = { velocityThreshold: 0.3, directionalOffsetThreshold: 80 };

/**
 * With `||`, an empty `firstName` gives way to `name` too. The result is a string in every case,
 * so labels built from it can't read "null".
 */
const nameOf = ({ firstName, name }: StickerPack) => firstName || name || "";

/** Calls `step` for each swipe to a side. The stickers can still be scrolled and pressed. */
function watchSwipes(step: (by: -1 | 1) => void) {
  // Shared by the two handlers below, so it lives as long as the responder. A responder made anew
  // in the middle of a swipe would start with false and step again.
  let hasStepped = false;
  return PanResponder.create({
    // Asked when a touch begins, before the stickers below get it. That makes it the place to arm
    // the next step, and false leaves the touch to them.
    onStartShouldSetPanResponderCapture: () => {
      hasStepped = false;
      return false;
    },
    // The step is a side effect of the question. The answer stays false even for a swipe, so this
    // view doesn't take the touch away from the scroll view or a sticker.
    onMoveShouldSetPanResponderCapture: (_event, movement) => {
      const direction = GestureRecognizer.getSwipeDirection(movement, SWIPE);
      const isAcross =
        direction === GestureRecognizer.SWIPE_LEFT || direction === GestureRecognizer.SWIPE_RIGHT;
      // One swipe has many moves. Each of them would turn to another pack.
      if (isAcross && !hasStepped) {
        hasStepped = true;
        // As with pages, a swipe to the left brings the next pack and one to the right the pack
        // before.
        step(direction === GestureRecognizer.SWIPE_LEFT ? 1 : -1);
      }
      return false;
    },
  });
}

interface StickersProps {
  readonly pack: StickerPack;
  /** The sticker that is being sent. The others are dim meanwhile. */
  readonly sendingStickerId: number | null;
  /**
   * Called only for packs that are added, and only with an id that isn't null.
   */
  readonly onStickerPress: (stickerId: number) => void;
}

function Stickers({ pack, sendingStickerId, onStickerPress }: StickersProps) {
  return (
    <ScrollView contentContainerStyle={panelStyles.grid}>
      {pack.stickers?.map(({ stickerId, image }, place) => {
        // Without the check for null, a sticker that has no id would equal the null of "nothing is
        // being sent" and show the spinner.
        const isSending = stickerId !== null && stickerId === sendingStickerId;
        // While 101 is being sent, 102 is dim and 101 is not. With null, no sticker of an added
        // pack is dim. In a pack that isn't added, all are.
        const isDim = !pack.added || (sendingStickerId !== null && !isSending);
        // Labels count from one: the sticker at place 2 is read as the pack's name and 3. In a
        // pack that isn't added, the press has no handler.
        return (
          <TouchableOpacity
            key={stickerId}
            accessibilityLabel={`${nameOf(pack)} ${place + 1}`}
            aria-busy={isSending}
            onPress={pack.added ? () => stickerId !== null && onStickerPress(stickerId) : undefined}
            style={[styles.cell, isDim && styles.dim]}
          >
            <RemotePicture picture={image} resizeMode="contain" style={styles.sticker} />
            {isSending && <ActivityIndicator color={color.brand} style={styles.busy} />}
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
}

interface Props extends Omit<StickersProps, "pack"> {
  /**
   * The effect below compares the object, not the id: a new object with the same id selects that
   * pack again.
   */
  readonly wantedPack: WantedPack | null;
  readonly onBoughtPack: (packId: number | null) => void;
}

/** The stickers in the place of the keyboard: one pack, and a bar of all. */
export const SelectorStickers = memo(function SelectorStickers(props: Props) {
  const { wantedPack, onBoughtPack, ...stickers } = props;
  const { get } = Translation;
  const navigation = useNavigation();
  const { stickerPacks } = catalogues();
  const { entries: packs, hasFailed } = useCatalogue(stickerPacks);
  // The wanted id goes in here as well as through the effect, which runs only after the first
  // render. Otherwise the first pack would be drawn for a moment.
  const choice = usePresenter(
    () => new StickerPackChoice(navigation, wantedPack?.id ?? null, onBoughtPack),
  );
  const { selectedPack } = choice;
  // A null leaves the selection alone. So does a render with the same object: a member who was led
  // to pack 2 and went on to 4 stays at 4.
  useEffect(() => {
    if (wantedPack) {
      choice.select(wantedPack.id);
    }
  }, [choice, wantedPack]);
  // Kept in state so that one responder serves all renders: a step selects another pack, which
  // draws the panel again while the finger may still be moving.
  const [swipes] = useState(() => watchSwipes(choice.step));
  // The packs appear where the icon was that opens them: a double tap would choose one, perhaps one
  // that the member would have to buy.
  const takesPresses = useTakesPresses(packs !== null, false);

  // Hooks have to stay above this return, as their order must not change between renders. An empty
  // list isn't null: it gets past here and shows the bar with nothing but the cart.
  if (!packs) {
    return <PanelLoading hasFailed={hasFailed} onRetry={stickerPacks.load} />;
  }
  // The overlay of a pack that isn't added lets touches through except on its button, so the dim
  // stickers can still be scrolled and swiped. A pack id of null becomes undefined there, for
  // which `openStore` has its default of 0.
  return (
    <View style={panelStyles.panel}>
      <View {...swipes.panHandlers} style={styles.area}>
        {selectedPack && (
          // With a key of its own, each pack begins at its top.
          <Stickers key={selectedPack.stickerPackId} pack={selectedPack} {...stickers} />
        )}
        {selectedPack && !selectedPack.added && (
          <View pointerEvents="box-none" style={styles.overlay}>
            <NeutralButton
              text={get("stickerstore.chat_purchase_button")}
              onPress={() => choice.openStore(selectedPack.stickerPackId ?? undefined)}
              style={styles.unlock}
            />
          </View>
        )}
      </View>
      <View style={[styles.bar, !takesPresses && styles.untouchable]}>
        <ScrollView horizontal showsHorizontalScrollIndicator={false}>
          <TouchableOpacity
            accessibilityLabel={get("stickerstore.title")}
            onPress={() => choice.openStore()}
            style={styles.item}
          >
            <Image source={MessagesResources.images.cart()} style={[styles.icon, styles.cart]} />
          </TouchableOpacity>
          <View {...tabGroup} style={styles.packs}>
            {packs.map((pack) => {
              // Compared with the pack that is shown, not with the id that was asked for: if that
              // id is null or unknown, the first pack is shown and has to be marked.
              const isSelected = pack === selectedPack;
              return (
                <TouchableOpacity
                  key={pack.stickerPackId}
                  {...choiceStop(isSelected)}
                  accessibilityRole="tab"
                  accessibilityLabel={nameOf(pack)}
                  aria-selected={isSelected}
                  onPress={() => choice.select(pack.stickerPackId)}
                  style={[styles.item, isSelected && styles.selected]}
                >
                  <RemotePicture
                    picture={pack.thumbImage}
                    resizeMode="contain"
                    style={styles.icon}
                  />
                </TouchableOpacity>
              );
            })}
          </View>
        </ScrollView>
      </View>
    </View>
  );
});

/**
 * Each item has its bottom border from the start, white until it is selected. If only the selected
 * one had a border, its icon would shift.
 */
const styles = StyleSheet.create({
  area: { flex: 1, backgroundColor: "#FAFAFA" },
  cell: { width: `${100 / STICKERS_IN_ROW}%`, alignItems: "center" },
  dim: { opacity: 0.2 },
  sticker: { width: 74, height: 80, backgroundColor: "transparent" },
  busy: { ...StyleSheet.absoluteFill },
  overlay: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
  unlock: { alignSelf: "center" },
  bar: { height: 48, borderTopWidth: 1, borderTopColor: color.veryLightGrey },
  untouchable: { pointerEvents: "none" },
  packs: { flexDirection: "row" },
  item: {
    width: 56,
    height: 46,
    alignItems: "center",
    justifyContent: "center",
    borderBottomWidth: 2,
    borderBottomColor: color.white,
  },
  selected: { borderBottomColor: color.brand },
  icon: { width: 24, height: 24, backgroundColor: "transparent" },
  cart: { tintColor: color.brand },
});
