import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import type { Story } from "../../model/stories";
import { KEEP_FOCUS } from "../../platform/keepFocus";
import { TouchableOpacity } from "../../ui/kit";
import { whiteFocusRingInside } from "../../ui/kit/focusRing";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly story: Story;
  /** The member goes by keys or by what a screen reader tells. */
  readonly isOwnPace: boolean;
  /** The member has pressed for more photos, where the time rests: nothing else sends the card away for who can't swipe. */
  readonly isWaiting: boolean;
  readonly onFocus: () => void;
  readonly onPress: (story: Story) => void;
}

/**
 * For who can't throw a card away. It is always there, for screen readers and voice control, but others see
 * it only once they need it. It also tells who is on top now.
 */
export function SkipButton({ story, isOwnPace, isWaiting, onFocus, onPress }: Props) {
  const [shownFor, setShownFor] = useState<Story | null>(null);
  // For as long as the card stays: a press ends the own pace before it has arrived here.
  if ((isOwnPace || isWaiting) && shownFor !== story) {
    setShownFor(story);
  }
  return (
    <>
      <Text accessibilityLiveRegion="polite" style={styles.unseen}>
        {isOwnPace && story.name}
      </Text>
      <View style={[styles.place, shownFor !== story && styles.unseen]}>
        <TouchableOpacity
          // A press with the mouse is no sign that somebody goes by keys.
          {...KEEP_FOCUS}
          onFocus={onFocus}
          onPress={() => onPress(story)}
          style={styles.button}
        >
          <Text style={styles.text}>{Translation.get("explore.tutorial_skip")}</Text>
        </TouchableOpacity>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  place: { position: "absolute", top: "50%", left: spacing.x2 },
  // Screen readers pass over what has no size or can't be seen at all. A finger hardly meets it.
  unseen: { position: "absolute", width: 1, height: 1, overflow: "hidden", opacity: 0.01 },
  button: {
    ...whiteFocusRingInside,
    paddingVertical: spacing.x1_5,
    paddingHorizontal: spacing.x2,
    borderRadius: spacing.x3,
    backgroundColor: mixin.color(color.black, 0.6),
  },
  text: { ...font.bodyMedium, color: color.white },
});
