import type { ReactNode } from "react";
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type TouchableHighlightProps,
  View,
} from "react-native";
import { focusRingInside } from "../../../ui/kit/focusRing";
import { TouchableHighlight } from "../../../ui/kit/TouchableHighlight";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/** Black at 5 % on white. */
const PRESSED_COLOR = "#F2F2F2";

interface Props extends Pick<TouchableHighlightProps, "accessibilityRole" | "aria-checked"> {
  readonly title: string;
  readonly titleStyle?: StyleProp<TextStyle>;
  /** Stands before the title. */
  readonly icon?: ReactNode;
  /** Stands under the title. */
  readonly detail?: ReactNode;
  /** Stands at the end of the row. */
  readonly children?: ReactNode;
  /** Left out for a row that can't be pressed. */
  readonly onPress?: () => unknown;
  /** Keeps the row looking pressed while what the press has started still runs. */
  readonly isWaiting?: boolean;
}

/** The layout that all rows of the settings share. */
export function SettingsRow(props: Props) {
  const { title, titleStyle, icon, detail, children, onPress, isWaiting, ...touchable } = props;
  return (
    <TouchableHighlight
      {...touchable}
      aria-busy={isWaiting}
      activeOpacity={1}
      underlayColor={PRESSED_COLOR}
      onPress={onPress}
      style={[styles.row, isWaiting && styles.pressed]}
    >
      <View style={styles.content}>
        {icon}
        <View style={styles.texts}>
          <Text style={[styles.title, titleStyle]}>{title}</Text>
          {detail}
        </View>
        {children}
        <View style={[styles.divider, icon !== undefined && styles.dividerBesideIcon]} />
      </View>
    </TouchableHighlight>
  );
}

const styles = StyleSheet.create({
  row: { ...focusRingInside, backgroundColor: color.white },
  pressed: { backgroundColor: PRESSED_COLOR },
  content: {
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x2,
    minHeight: spacing.x9,
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1_5,
  },
  texts: { flex: 1 },
  title: { ...font.subheading, color: color.settingsLabelText },
  divider: {
    position: "absolute",
    bottom: 0,
    start: spacing.x2,
    end: 0,
    height: 1,
    backgroundColor: color.borderGrey,
  },
  dividerBesideIcon: { start: spacing.x7 },
});
