import { useEffect, useState } from "react";
import { Image, type LayoutRectangle, StyleSheet, Text, View } from "react-native";
import { ownUserSlice, settingsSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/Translation";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import type { User } from "../../model/members";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { announce } from "../../platform/screenReader";
import { ExploreResources } from "../../ui/images/ExploreResources";
import { NeutralAzureButton, NeutralButton } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { DiscoverButtons } from "./DiscoverButtons";
import { ExploreHeader, HEADER_HEIGHT } from "./ExploreHeader";
import { ExploreHint, ExploreNotice } from "./ExploreOverlays";
import { ExplorePresenter } from "./ExplorePresenter";
import { LoadingStoryCard } from "./LoadingStoryCard";
import { isInPlay, isTimeRunning, mayDrag } from "./pauses";
import { SkipButton } from "./SkipButton";
import { StackedCard } from "./StackedCard";
import type { StoryCardProps } from "./StoryCard";
import { drawnOf, isXSell, topOf } from "./StoryStack";
import { isDiscover } from "./StoryTable";
import { StoryTimer, TIMER_HEIGHT } from "./StoryTimer";
import { useKeyboardLift } from "./useKeyboardLift";

const { color, font, spacing } = DefaultStyle;

const TOP_INSET = Utils.getHeaderPadding();
/** Where the cards begin. */
const CARDS_TOP = TOP_INSET + HEADER_HEIGHT + TIMER_HEIGHT;
const LIFTED: Look = { at: [-CARDS_TOP, 0], translateY: [-CARDS_TOP, 0] };

interface Props extends Pick<PageProps<typeof Path.PATH_GAME>, "navigation"> {
  /** The smart match that a link asks for. */
  readonly virirErivaId?: string | null;
}

/** One story after the other, to like, to skip or to write about. */
export function ExploreScreen({ navigation, virirErivaId = null }: Props) {
  const explore = usePresenter(() => new ExplorePresenter(navigation, virirErivaId));
  useEffect(() => explore.ask(virirErivaId), [explore, virirErivaId]);
  const [cardSize, setCardSize] = useState<LayoutRectangle | null>(null);
  const { stack, pauses } = explore.state;
  const { stack: lift, field, isRaised } = useKeyboardLift(CARDS_TOP, !isInPlay(pauses));

  const top = topOf(stack);
  const person = top && !isXSell(top.story) ? top.story : null;
  return (
    <View style={styles.screen}>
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
      {person && !isDiscover() && pauses.page.includes("ownPace") && (
        <SkipButton story={person} onPress={explore.onPressSkip} />
      )}
      {isDiscover() && <DiscoverButtons explore={explore} story={person} />}
      <ExploreNotice explore={explore} />
      {person && <ExploreHint explore={explore} story={person} />}
    </View>
  );
}

interface CardsProps extends Pick<StoryCardProps, "containerSize" | "animatedKeyboard"> {
  readonly explore: ExplorePresenter;
  readonly isRaised: boolean;
}

/** The stack, or what stands in its place. */
function ExploreCards({ explore, isRaised, ...props }: CardsProps) {
  const { stack, pauses, hasFailed, isLoading, activated, superLikeData } = explore.state;
  const { value: settings } = useStored(settingsSlice);
  const { value: user } = useStored(ownUserSlice);
  if (hasFailed) {
    return <StoriesErrorView onPress={explore.retry} />;
  }
  if (!settings || !user || !stack.cards || (!stack.cards.length && isLoading)) {
    return <LoadingStoryCard containerSize={props.containerSize} />;
  }
  if (stack.cards.length === 0) {
    return <NoStoriesView user={user} onPress={explore.navigateSearchOptions} />;
  }
  const top = topOf(stack);
  // The top one lies over the others, as the last of them.
  return drawnOf(stack)
    .map((card) => {
      // What leaves stays as it was: to draw it anew would cost its way out some frames.
      const isOnTop = card.isLeaving || card === top;
      const isPlayed = activated || !isXSell(card.story);
      return (
        <StackedCard
          key={card.key}
          id={card.key}
          story={card.story}
          explore={explore}
          isOnTop={isOnTop}
          mayDrag={isOnTop && !isRaised && mayDrag(pauses)}
          active={isOnTop && isPlayed && isInPlay(pauses)}
          user={user}
          superLikeData={superLikeData}
          {...props}
        />
      );
    })
    .reverse();
}

function StoriesErrorView({ onPress }: { readonly onPress: () => void }) {
  const text = Translation.get("explore.stories_error_description");
  useEffect(() => announce(text), [text]);
  return (
    <View role="alert" style={styles.message}>
      <Image
        source={ExploreResources.images.errorIllustation()}
        resizeMode="contain"
        style={styles.illustration}
      />
      <Text style={styles.description}>{text}</Text>
      <NeutralButton text={Translation.get("explore.stories_error_button")} onPress={onPress} />
    </View>
  );
}

interface NoStoriesProps {
  readonly user: User;
  readonly onPress: () => void;
}

function NoStoriesView({ user, onPress }: NoStoriesProps) {
  const { get } = Translation;
  return (
    <View style={styles.message}>
      <Text style={styles.title}>{get("explore.stories_not_found_title_v2", { user })}</Text>
      <Text style={styles.description}>
        {get("explore.stories_not_found_description_v2", { user })}
      </Text>
      <NeutralAzureButton text={get("explore.stories_not_found_button_v2")} onPress={onPress} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: TOP_INSET, overflow: "hidden", backgroundColor: color.white },
  timer: { height: TIMER_HEIGHT },
  cards: { flex: 1 },
  message: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x2,
    padding: spacing.x4,
  },
  illustration: { height: 140 },
  title: { ...font.titleMedium, textAlign: "center", color: color.black },
  description: { ...font.subheading, textAlign: "center", color: color.grey },
});
