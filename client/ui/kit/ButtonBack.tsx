/*
 * Shows an arrow image in a touchable and hands presses to the caller's `onPressBack`, with a
 * translated name for screen readers because the picture has no text.
 */
import { Image, StyleSheet } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { IconsResources } from "../images/IconsResources";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

interface Props {
  /** The arrow's colour, on every system. */
  readonly colorAndroid?: string;
  /**
   * Null counts as absent: it is turned into undefined before it reaches the touchable.
   */
  readonly onPressBack?: (() => void) | null;
}

/** The arrow that leads back, as high as the header around it. */
export function ButtonBack({ colorAndroid, onPressBack }: Props) {
  return (
    <TouchableOpacity
      accessibilityLabel={Translation.get("settings.back")}
      onPress={onPressBack ?? undefined}
      style={styles.target}
    >
      <Image
        source={IconsResources.images.back()}
        style={{ tintColor: colorAndroid ?? DefaultStyle.color.lighterBlack }}
      />
    </TouchableOpacity>
  );
}

/**
 * `flex: 1` lets the target fill the header's height when the parent is a column.
 */
const styles = StyleSheet.create({
  target: { flex: 1, justifyContent: "center", paddingHorizontal: 15 },
});
