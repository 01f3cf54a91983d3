import { useDeferredValue } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { ownUserSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import { Translation } from "../../core/texts/Translation";
import type { User } from "../../model/members";
import { OUT_OF_REACH } from "../../platform/outOfReach";
import { ExploreResources } from "../../ui/images/ExploreResources";
import { AlertText, NeutralAzureButton, NeutralButton } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import type { ExplorePresenter } from "./ExplorePresenter";
import { LoadingStoryCard } from "./LoadingStoryCard";
import { isInPlay, mayDrag } from "./pauses";
import { StackedCard } from "./StackedCard";
import type { StoryCardProps } from "./StoryCard";
import { drawnOf, isXSell, topOf } from "./StoryStack";
import type { ExploreState } from "./StoryTable";

const { color, font, spacing } = DefaultStyle;

function StoriesErrorView({ onPress }: { readonly onPress: () => void }) {
  const { get } = Translation;
  return (
    <View style={styles.message}>
      <Image
        source={ExploreResources.images.errorIllustation()}
        resizeMode="contain"
        style={styles.illustration}
      />
      <AlertText style={styles.description}>{get("explore.stories_error_description")}</AlertText>
      <NeutralButton text={get("explore.stories_error_button")} onPress={onPress} />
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

interface Props extends Pick<StoryCardProps, "containerSize" | "animatedKeyboard"> {
  readonly explore: ExplorePresenter;
  readonly isRaised: boolean;
}

interface StackProps extends Props, Pick<StoryCardProps, "user"> {
  readonly state: ExploreState;
}

/** The cards, from the lowest to the one on top: a later view covers the earlier ones. */
function Stack({ explore, state, isRaised, ...props }: StackProps) {
  const { stack, pauses, hasPhoto, activated, superLikeData, hint } = state;
  const top = topOf(stack);
  return drawnOf(stack)
    .filter((card) => hasPhoto || card.isLeaving || card === top)
    .map((card) => {
      // A leaving card gets the same values as before: drawn anew, it would stutter on its way out.
      const isOnTop = card.isLeaving || card === top;
      const isPlayed = activated || !isXSell(card.story);
      return (
        <StackedCard
          key={card.key}
          id={card.key}
          story={card.story}
          explore={explore}
          isOnTop={isOnTop}
          // The other cards are covered anyway: with a value that never changes, they aren't drawn
          // anew.
          mayDrag={card !== top || (!isRaised && mayDrag(pauses))}
          hint={card === top ? hint : null}
          active={isOnTop && isPlayed && isInPlay(pauses)}
          superLikeData={superLikeData}
          {...props}
        />
      );
    })
    .reverse();
}

interface StandInProps extends Pick<StackProps, "explore" | "state" | "containerSize"> {
  readonly user: User | null;
}

/** What is shown in place of the stack: an error, a loading card, or that there is nobody left. */
function StandIn({ explore, state, containerSize, user }: StandInProps) {
  const { stack, hasFailed, isLoading } = state;
  if (hasFailed) {
    return <StoriesErrorView onPress={explore.retry} />;
  }
  if (!user || !stack.cards || (isLoading && stack.cards.length === 0)) {
    return <LoadingStoryCard containerSize={containerSize} />;
  }
  return stack.cards.length === 0 ? (
    <NoStoriesView user={user} onPress={explore.navigateSearchOptions} />
  ) : null;
}

/** The stories, one above the other. */
export function ExploreCards(props: Props) {
  const { explore, containerSize } = props;
  // Deferred, so that a card thrown by a finger moves on smoothly while the next one is drawn.
  const state = useDeferredValue(explore.state);
  const { hasFailed } = state;
  const { value: user } = useStored(ownUserSlice);
  return (
    <>
      {user && (
        // Behind an error the cards are hidden, not removed: what is written in them would be lost.
        <View
          {...(hasFailed && OUT_OF_REACH)}
          style={[StyleSheet.absoluteFill, hasFailed && styles.hidden]}
        >
          <Stack {...props} state={state} user={user} />
        </View>
      )}
      <StandIn explore={explore} state={state} containerSize={containerSize} user={user} />
    </>
  );
}

const styles = StyleSheet.create({
  hidden: { opacity: 0 },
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
