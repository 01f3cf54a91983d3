/*
 * Draws the top bar of a screen: an optional back arrow and a title. The presence of `onPressBack`
 * decides the layout, and `shadow` decides whether the bar also reaches up behind the status bar.
 * Colours that the caller leaves out come from the theme.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { IconsResources } from "../images/IconsResources";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * The height of the row itself, without the room for the status bar.
 */
const HEIGHT = 56;
/**
 * Read once when the module loads, because the style sheet below is built from it at that time
 * too.
 */
const TOP_INSET = Utils.getHeaderPadding();

interface Props {
  /** Without it there is no arrow, and the title takes the whole row. */
  readonly onPressBack?: (() => void) | null;
  readonly headerText?: string | null;
  /**
   * An empty string counts as missing for this and the other two colours, just like null.
   */
  readonly backgroundColor?: string | null;
  readonly headerTextColor?: string | null;
  readonly backArrowColor?: string | null;
  /** Also leaves room for the status bar. */
  readonly shadow?: boolean;
}

export function HeaderWithLabel(props: Props) {
  const { onPressBack, headerText, backgroundColor, headerTextColor, backArrowColor } = props;
  // On unless the caller passes false, which takes away both the shadow and the room at the top.
  const { shadow = true } = props;
  return (
    <View
      style={[
        styles.row,
        shadow && styles.raised,
        { backgroundColor: backgroundColor || color.backgroundColorDark },
      ]}
    >
      {onPressBack && (
        <TouchableOpacity
          accessibilityLabel={Translation.get("settings.back")}
          onPress={onPressBack}
          style={styles.back}
        >
          <Image
            source={IconsResources.images.back()}
            resizeMode="contain"
            style={[styles.arrow, { tintColor: backArrowColor || color.brand }]}
          />
        </TouchableOpacity>
      )}
      <View style={[styles.title, !onPressBack && styles.titleAlone]}>
        <Text
          accessibilityRole="header"
          style={[styles.text, { color: headerTextColor || color.black }]}
        >
          {headerText}
        </Text>
      </View>
    </View>
  );
}

/**
 * `raised` comes after `row` in the style list, so its `minHeight` wins. With an inset of 24 the
 * bar is at least 80 high, and the padding leaves 56 for the content. Arrow and title share the
 * width 2 to 10: of 360, the arrow's area gets 60 and the title 300.
 */
const styles = StyleSheet.create({
  row: { minHeight: HEIGHT, flexDirection: "row", justifyContent: "center" },
  raised: {
    minHeight: TOP_INSET + HEIGHT,
    paddingTop: TOP_INSET,
    boxShadow: `0px 4px 4px ${mixin.color(color.black, 0.24)}`,
  },
  back: { flex: 2, alignItems: "center", justifyContent: "center" },
  arrow: { width: 24, height: 24 },
  title: { flex: 10, justifyContent: "center" },
  titleAlone: { paddingLeft: spacing.x2 },
  text: { ...font.titleMedium },
});
