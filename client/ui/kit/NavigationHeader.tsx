/*
 * Draws the bar at the top of a page: a back button, a label that takes the remaining width, and
 * an icon button if a picture is given. Colours that are left out or null fall back to the
 * theme's. The platform is asked once, when the module loads, and the answer decides the label's
 * size and margins in the styles at the end.
 */
import { Image, StyleSheet, View } from "react-native";
import { Utils } from "../../core/Utils";
import { FittingText } from "../../platform/FittingText";
import type { Picture } from "../images/Picture";
import DefaultStyle from "../theme";
import { ButtonBack } from "./ButtonBack";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, mixin } = DefaultStyle;

const HEIGHT = 48;
/**
 * Read once, when the module loads, so a later change of the inset isn't noticed. It goes into
 * both the padding and the minimum height: an inset of 20 gives 20 + 48 = 68, of which 48 stay for
 * the row and the border.
 */
const TOP_INSET = Utils.getHeaderPadding();
const IS_IOS = Utils.isIos();

const textColorOfHeader = mixin.color(color.black, 0.87);
const iconColorOfHeader = mixin.color(color.black, 0.54);

const doNothing = () => {};

interface Props {
  readonly label?: string;
  readonly onPressBack?: (() => void) | null;
  /**
   * The picture alone decides whether there is an icon button: without it, `iconLabel` and
   * `onPressIcon` have no effect.
   */
  readonly iconResource?: Picture | null;
  /** Names the icon for those who can't see it. */
  readonly iconLabel?: string;
  readonly onPressIcon?: () => void;
  readonly backgroundColor?: string | null;
  readonly textColor?: string | null;
  readonly backButtonColor?: string | null;
  readonly iconColor?: string | null;
  readonly showBorder?: boolean;
}

export function NavigationHeader(props: Props) {
  const { label = "", onPressBack, iconResource, iconLabel, onPressIcon = doNothing } = props;
  const { backgroundColor, textColor, backButtonColor, iconColor, showBorder = true } = props;
  const hasIcon = iconResource != null;
  return (
    <View
      style={[
        styles.bar,
        !showBorder && styles.withoutBorder,
        { backgroundColor: backgroundColor ?? color.backgroundColorDark },
      ]}
    >
      <View style={styles.row}>
        <View>
          <ButtonBack
            colorAndroid={backButtonColor ?? iconColorOfHeader}
            onPressBack={onPressBack}
          />
        </View>
        <FittingText
          accessibilityRole="header"
          style={[
            styles.label,
            hasIcon && styles.labelBesideIcon,
            { color: textColor ?? textColorOfHeader },
          ]}
        >
          {label}
        </FittingText>
        {hasIcon && (
          <TouchableOpacity
            accessibilityLabel={iconLabel}
            onPress={onPressIcon}
            style={styles.iconTarget}
          >
            <Image
              source={iconResource}
              style={[styles.icon, { tintColor: iconColor ?? iconColorOfHeader }]}
            />
          </TouchableOpacity>
        )}
      </View>
    </View>
  );
}

/**
 * Beside an icon the label gives up its right margin, since `marginRight` wins over
 * `marginHorizontal`; the left padding of the icon's target keeps the gap. That target is 18 + 24
 * + 10 = 52 wide on iOS and 18 + 24 + 18 = 60 elsewhere.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: TOP_INSET + HEIGHT,
    paddingTop: TOP_INSET,
    borderBottomWidth: 1,
    borderBottomColor: mixin.color(color.black, 0.12),
  },
  withoutBorder: { borderBottomWidth: 0 },
  row: { flex: 1, flexDirection: "row", alignItems: "stretch" },
  label: {
    ...mixin.fontWeight(font.weight.medium),
    flex: 1,
    alignSelf: "center",
    ...(IS_IOS
      ? { marginRight: 45, fontSize: 17, textAlign: "center" }
      : { marginHorizontal: 18, fontSize: 20 }),
  },
  labelBesideIcon: { marginRight: 0 },
  iconTarget: {
    alignItems: "center",
    justifyContent: "center",
    paddingLeft: 18,
    paddingRight: IS_IOS ? 10 : 18,
  },
  icon: { width: 24, height: 24 },
});
