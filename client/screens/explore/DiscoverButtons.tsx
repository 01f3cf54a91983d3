/*
 * Draws the row of vote buttons that belongs to the older game. `DiscoverButtons` reads the unlock
 * triggers from the presenter's state and passes presses on to the presenter, without any state of
 * its own. The last place changes: it holds the boost button, or the progress towards the list of
 * visitors while that is locked.
 */
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import type { ExploreUnlockTriggers, Story } from "../../model/stories";
import { ExploreResources } from "../../ui/images/ExploreResources";
import type { Picture } from "../../ui/images/Picture";
import { DiscoverButton, TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { ProgressPie } from "../common/ProgressPie";
import { ExploreCardConstants } from "./ExploreCardConstants";
import type { ExplorePresenter } from "./ExplorePresenter";

const { color, font, spacing } = DefaultStyle;
const { images } = ExploreResources;

const BIG = 48;
const SMALL = 32;
const DONE = "#25BA43";
const TO_DO = "#A8E3B4";

interface Props {
  readonly explore: ExplorePresenter;
  /** Null while nobody can be voted on. */
  readonly story: Story | null;
}

interface RoundButtonProps {
  readonly name: string;
  readonly image: Picture;
  readonly size: number;
  readonly onPress: () => void;
}

/**
 * Half of `size` as the radius turns the square picture into a circle. `name` isn't drawn; it is
 * there for screen readers.
 */
function RoundButton({ name, image, size, onPress }: RoundButtonProps) {
  return (
    <DiscoverButton
      accessibilityLabel={name}
      imageSource={image}
      imageStyle={{ width: size, height: size, borderRadius: size / 2 }}
      touchableStyle={styles.raised}
      onPress={onPress}
    />
  );
}

interface UnlockButtonProps {
  readonly triggers: ExploreUnlockTriggers;
  readonly onPress: () => void;
}

/** How many likes are missing until the list of visitors opens. */
function UnlockButton({ triggers, onPress }: UnlockButtonProps) {
  // With 3 of 5 votes done the pie stands at 3 / 5 = 0.6. Missing numbers give 0 / 1 = 0, and the
  // `|| 1` also keeps a zero from being the divisor.
  const { votesDone, votesNecessaryToUnlock, votesNeeded } = triggers;
  return (
    <TouchableOpacity
      accessibilityLabel={Translation.get("explore.dialog_playwall_title")}
      onPress={onPress}
      style={styles.unlock}
    >
      <ProgressPie
        progress={(votesDone ?? 0) / (votesNecessaryToUnlock || 1)}
        size={SMALL}
        color={DONE}
        unfilledColor={TO_DO}
      />
      <View style={styles.disc}>
        <Text style={styles.count}>{votesNeeded}</Text>
      </View>
    </TouchableOpacity>
  );
}

/** The buttons of the older game: no and yes, and two that buy the member more attention. */
export function DiscoverButtons({ explore, story }: Props) {
  const { unlockTriggers: triggers } = explore.state;
  const { get } = Translation;
  // The empty bar has the same fixed height as the full one, so what is around it doesn't move
  // when the last story goes or a new one comes.
  if (!story) {
    return <View style={styles.bar} />;
  }
  // A lock on something other than the visitors leaves the boost button in place. As both this and
  // `triggers` are constants, TypeScript also knows from the check below that `triggers` isn't
  // null.
  const isLocked = triggers?.applyLogic && triggers.isLocked && triggers.locked === "visitors";
  return (
    <View style={styles.bar}>
      <RoundButton
        name={get("shared.pickme")}
        image={images.discoverButtonPickMe()}
        size={SMALL}
        onPress={explore.onPickMeButtonPress}
      />
      <RoundButton
        name={get("questions.question_no_lowercase")}
        image={images.discoverButtonNo()}
        size={BIG}
        onPress={() => explore.onPressSkip(story)}
      />
      <RoundButton
        name={get("questions.question_yes_lowercase")}
        image={images.discoverButtonYes()}
        size={BIG}
        onPress={() => explore.onPressLike(story)}
      />
      {isLocked ? (
        <UnlockButton triggers={triggers} onPress={explore.onPlaywallButtonPress} />
      ) : (
        <RoundButton
          name={get("shared.boostname")}
          image={images.dicoverButtonBoost()}
          size={SMALL}
          onPress={explore.onBoostButtonPress}
        />
      )}
    </View>
  );
}

/**
 * `disc` lies over the pie and leaves a ring of it: 32 minus 2 on both sides is 28, and a radius
 * of 14 makes that a circle.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x2,
    height: ExploreCardConstants.DISCOVER_BUTTONS_HEIGHT,
  },
  raised: { borderWidth: 2, borderColor: color.white, backgroundColor: color.white },
  unlock: { width: SMALL, height: SMALL },
  disc: {
    position: "absolute",
    inset: 2,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 14,
    backgroundColor: color.white,
  },
  count: { ...font.captionMedium, color: DONE },
});
