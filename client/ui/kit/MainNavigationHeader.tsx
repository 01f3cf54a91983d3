import { memo, type ReactNode } from "react";
import {
  Image,
  type ImageStyle,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { FittingText } from "../../platform/FittingText";
import { IconsResources } from "../images/IconsResources";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, mixin, spacing } = DefaultStyle;

const ARROW_TOUCH_MARGIN = 20;
/** Titles are large as they are: with the member's letters, long ones would be cut off. */
const LARGEST_TEXT = 1.15;

interface Props {
  readonly title: string;
  readonly onBackPress: (() => void) | null;
  readonly showBackButton?: boolean;
  /** Stands at the end of the title row. */
  readonly rightIcon?: ReactNode;
  /** Stands under the title row. */
  readonly extraComponent?: ReactNode;
  readonly style?: StyleProp<ViewStyle>;
  readonly titleStyle?: StyleProp<TextStyle>;
  readonly iconStyle?: StyleProp<ImageStyle>;
  readonly onLayout?: (event: LayoutChangeEvent) => void;
}

/** The large title at the top of most screens. */
export const MainNavigationHeader = memo(function MainNavigationHeader(props: Props) {
  const { title, onBackPress, showBackButton = true, rightIcon, extraComponent } = props;
  const { style, titleStyle, iconStyle, onLayout } = props;
  return (
    <View onLayout={onLayout} style={[styles.header, style]}>
      <View style={styles.row}>
        {showBackButton && (
          <TouchableOpacity
            accessibilityLabel={Translation.get("settings.back")}
            hitSlop={ARROW_TOUCH_MARGIN}
            onPress={() => onBackPress?.()}
            style={styles.back}
          >
            <Image source={IconsResources.images.back()} style={[styles.arrow, iconStyle]} />
          </TouchableOpacity>
        )}
        <FittingText
          maxFontSizeMultiplier={LARGEST_TEXT}
          accessibilityRole={title ? "header" : undefined}
          style={[styles.title, titleStyle]}
        >
          {title}
        </FittingText>
        {rightIcon}
      </View>
      {extraComponent}
    </View>
  );
});

const styles = StyleSheet.create({
  header: { paddingTop: Utils.getHeaderPadding(), paddingRight: spacing.x2 },
  row: {
    minHeight: spacing.x8,
    flexDirection: "row",
    alignItems: "center",
    paddingLeft: spacing.x2,
  },
  /** Makes up for the empty edge of the picture: the arrow stands in line with the text below. */
  back: { marginLeft: -6, marginRight: spacing.x2 },
  arrow: { tintColor: mixin.color(color.black, 0.87) },
  title: {
    ...font.titleSemiLargeBold,
    flex: 1,
    marginRight: spacing.x1,
    color: mixin.color(color.black, 0.87),
  },
});
