/*
 * Lays out the explore game and connects it to its presenter: the state comes down from
 * `explore.state`, and presses, the timer and the focus go back up as calls to the presenter. The
 * space for the cards is measured first, and both the timer and the cards wait for that size. What
 * is drawn then depends on the top card: the skip button, the spoken name and the hint need a
 * person there, not an advert. In the discover design, its own row of buttons takes the place of
 * the timer and the skip button.
 */
import { useEffect, useMemo, useState } from "react";
import { type LayoutRectangle, StyleSheet, View } from "react-native";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import { clipped } from "../../platform/clipped";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { OUT_OF_REACH } from "../../platform/outOfReach";
import { SpokenNews } from "../../platform/SpokenNews";
import DefaultStyle from "../../ui/theme";
import { DiscoverButtons } from "./DiscoverButtons";
import type { AskedStory } from "./dealStories";
import { ExploreCards } from "./ExploreCards";
import { ExploreHeader, HEADER_HEIGHT } from "./ExploreHeader";
import { ExploreHint, ExploreNotice } from "./ExploreOverlays";
import { ExplorePresenter } from "./ExplorePresenter";
import { isInPlay, isTimeRunning } from "./pauses";
import { SkipButton } from "./SkipButton";
import { isXSell, topOf } from "./StoryStack";
import { isDiscover } from "./StoryTable";
import { StoryTimer, TIMER_HEIGHT } from "./StoryTimer";
import { useKeyboardLift } from "./useKeyboardLift";

const { color } = DefaultStyle;

const TOP_INSET = Utils.getHeaderPadding();
/** The top edge of the cards. */
const CARDS_TOP = TOP_INSET + HEADER_HEIGHT + TIMER_HEIGHT;
/**
 * Input and output are the same range, so the cards move by just the value they follow: 0 leaves
 * them in place, and -CARDS_TOP brings their top edge to the top of the screen.
 */
const LIFTED: Look = { at: [-CARDS_TOP, 0], translateY: [-CARDS_TOP, 0] };

interface Props extends PageProps<typeof Path.PATH_GAME> {
  /** The smart match or the live stream that a link asks for. */
  readonly virirErivaId?: string | null;
  readonly liveId?: string | null;
}

function findAsked(virirErivaId?: string | null, liveId?: string | null): AskedStory | null {
  // A live stream wins if a link names both. An empty identifier counts as none, here and below.
  if (liveId) {
    return { kind: "liveStream", identifier: liveId };
  }
  return virirErivaId ? { kind: "smartMatch", identifier: virirErivaId } : null;
}

/** One story after the other, to like, to skip or to write about. */
export function ExploreScreen({ navigation, virirErivaId, liveId }: Props) {
  // The object has to stay the same between renders. A new one each time would run the effect
  // below after every render and ask for the same story again.
  const asked = useMemo(() => findAsked(virirErivaId, liveId), [virirErivaId, liveId]);
  const explore = usePresenter(() => new ExplorePresenter(navigation, asked));
  // This passes on a request that arrives while the screen is open already. It runs after the
  // first render, too, so ask() also gets the request that the constructor has had.
  useEffect(() => {
    if (asked) {
      explore.ask(asked);
    }
  }, [explore, asked]);
  const [cardSize, setCardSize] = useState<LayoutRectangle | null>(null);
  const { stack, pauses, pressedOn, hint, hasFailed } = explore.state;
  // The hook's `stack` is a movement, renamed because the stack of cards has that name here.
  const { stack: lift, field, isRaised } = useKeyboardLift(CARDS_TOP, !isInPlay(pauses));

  const top = topOf(stack);
  /** The member on top; null for an advert, an error or an empty stack. */
  const person = top && !hasFailed && !isXSell(top.story) ? top.story : null;
  const isOwnPace = pauses.page.includes("ownPace");
  // The notice and the hint lie beside the page, not in it: during the tutorial the page gets
  // OUT_OF_REACH, and a hint inside would be shut off together with the cards it explains.
  return (
    <View style={styles.screen}>
      <View {...(hint === "tutorial" && OUT_OF_REACH)} style={styles.page}>
        <ExploreHeader
          hasStories={person !== null}
          onPressAdd={explore.navigatePhotoPicker}
          onPressFilter={explore.navigateSearchOptions}
          onPressReport={explore.navigateReportUser}
        />
        <View style={styles.timer}>
          {cardSize && top && !isDiscover() && (
            <StoryTimer
              key={top.key}
              isRunning={isTimeRunning(pauses)}
              containerSize={cardSize}
              onElapsed={explore.onTimerElapsed}
            />
          )}
        </View>
        <MovingView
          follows={lift}
          look={LIFTED}
          onLayout={({ nativeEvent }) => {
            // While the keyboard has raised the cards, a new layout is ignored, so that the cards
            // and the timer keep the size they had before.
            if (!isRaised) {
              setCardSize(nativeEvent.layout);
            }
          }}
          style={styles.cards}
        >
          {cardSize && (
            <ExploreCards
              explore={explore}
              containerSize={cardSize}
              animatedKeyboard={field}
              isRaised={isRaised}
            />
          )}
        </MovingView>
        {person && !isDiscover() && (
          <SkipButton
            story={person}
            isOwnPace={isOwnPace}
            isWaiting={pressedOn === top?.key}
            onFocus={explore.takeOwnPace}
            onPress={explore.onPressSkip}
          />
        )}
        {/* The button that has called the next person keeps the focus of a screen reader. */}
        <SpokenNews
          text={(isOwnPace && isInPlay(pauses) && person?.name) || ""}
          id={top?.key ?? ""}
        />
        {isDiscover() && <DiscoverButtons explore={explore} story={person} />}
      </View>
      <ExploreNotice explore={explore} />
      {person && <ExploreHint explore={explore} story={person} />}
    </View>
  );
}

/**
 * The timer's row keeps its height even when it holds no timer, as in discover or before the cards
 * are measured. Otherwise the cards would jump, and CARDS_TOP would be wrong.
 */
const styles = StyleSheet.create({
  screen: { ...clipped, flex: 1, paddingTop: TOP_INSET, backgroundColor: color.white },
  page: { flex: 1 },
  timer: { height: TIMER_HEIGHT },
  cards: { flex: 1 },
});
