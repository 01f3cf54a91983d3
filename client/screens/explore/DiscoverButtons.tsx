import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/Translation";
import type { ExploreUnlockTriggers, Story } from "../../model/stories";
import { ExploreResources } from "../../ui/images/ExploreResources";
import type { Picture } from "../../ui/images/Picture";
import { DiscoverButton, TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import type { ExplorePresenter } from "./ExplorePresenter";
import { ProgressPie } from "./ProgressPie";

const { color, font, spacing } = DefaultStyle;
const { images } = ExploreResources;

const BAR_HEIGHT = 80;
const BIG = 48;
const SMALL = 32;
const DONE = "#25BA43";
const TO_DO = "#A8E3B4";

interface Props {
  readonly explore: ExplorePresenter;
  readonly story: Story;
}

interface RoundButtonProps {
  readonly name: string;
  readonly image: Picture;
  readonly size: number;
  readonly onPress: () => void;
}

function RoundButton({ name, image, size, onPress }: RoundButtonProps) {
  return (
    <DiscoverButton
      accessibilityLabel={name}
      imageSource={image}
      imageStyle={{ width: size, height: size, borderRadius: size / 2 }}
      touchableStyle={[styles.raised, size === BIG && styles.big]}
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
  const { votesDone, votesNecessaryToUnlock, votesNeeded } = triggers;
  return (
    <TouchableOpacity onPress={onPress} style={styles.unlock}>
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

/** The votes of the older game, and what makes the member seen themselves. */
export function DiscoverButtons({ explore, story }: Props) {
  const { unlockTriggers: triggers } = explore.state;
  const { get } = Translation;
  const isLocked = triggers?.applyLogic && triggers.isLocked && triggers.locked === "visitors";
  return (
    <View pointerEvents="box-none" style={styles.bar}>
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

const styles = StyleSheet.create({
  bar: {
    position: "absolute",
    bottom: 0,
    left: 0,
    right: 0,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x2,
    height: BAR_HEIGHT,
  },
  raised: { borderWidth: 2, borderColor: color.white, backgroundColor: color.white },
  big: { marginHorizontal: spacing.x0 },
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
