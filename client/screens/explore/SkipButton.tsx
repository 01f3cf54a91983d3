import { StyleSheet, Text } from "react-native";
import { Translation } from "../../core/Translation";
import type { Story } from "../../model/stories";
import { TouchableOpacity } from "../../ui/kit";
import { whiteFocusRingInside } from "../../ui/kit/focusRing";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly story: Story;
  readonly onPress: (story: Story) => void;
}

/** For who can't throw a card away. It also tells them who is on top now. */
export function SkipButton({ story, onPress }: Props) {
  return (
    <>
      <Text accessibilityLiveRegion="polite" style={styles.unseen}>
        {story.name}
      </Text>
      <TouchableOpacity onPress={() => onPress(story)} style={styles.button}>
        <Text style={styles.text}>{Translation.get("explore.tutorial_skip")}</Text>
      </TouchableOpacity>
    </>
  );
}

const styles = StyleSheet.create({
  // Screen readers pass over what has no size or can't be seen at all.
  unseen: { position: "absolute", width: 1, height: 1, overflow: "hidden", opacity: 0.01 },
  button: {
    ...whiteFocusRingInside,
    position: "absolute",
    top: "50%",
    left: spacing.x2,
    paddingVertical: spacing.x1_5,
    paddingHorizontal: spacing.x2,
    borderRadius: spacing.x3,
    backgroundColor: mixin.color(color.black, 0.6),
  },
  text: { ...font.bodyMedium, color: color.white },
});
