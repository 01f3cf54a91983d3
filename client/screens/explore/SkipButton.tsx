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
  /** The member uses a keyboard or a screen reader. */
  readonly isOwnPace: boolean;
  /**
   * The member has pressed for more photos, which stops the time: without this button, nobody who
   * can't swipe would get on.
   */
  readonly isWaiting: boolean;
  readonly onFocus: () => void;
  readonly onPress: (story: Story) => void;
}

/**
 * For members who can't swipe. The button is always there for screen readers and voice control, but
 * can be seen only once somebody needs it.
 */
export function SkipButton({ story, isOwnPace, isWaiting, onFocus, onPress }: Props) {
  const [shownFor, setShownFor] = useState<Story | null>(null);
  // Once shown, the button stays as long as the card. A press ends `isOwnPace` at once, and the
  // button would vanish under the finger.
  if ((isOwnPace || isWaiting) && shownFor !== story) {
    setShownFor(story);
  }
  return (
    <View style={[styles.place, shownFor !== story && styles.unseen]}>
      <TouchableOpacity
        // The mouse must not focus the button: `onFocus` means that somebody uses a keyboard.
        {...KEEP_FOCUS}
        onFocus={onFocus}
        onPress={() => onPress(story)}
        style={styles.button}
      >
        <Text style={styles.text}>{Translation.get("explore.tutorial_skip")}</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: "absolute", top: "50%", left: spacing.x2 },
  // Not quite invisible, since screen readers pass over what has no size or can't be seen at all. A
  // finger hardly hits it.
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
