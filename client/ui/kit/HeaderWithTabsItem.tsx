import type { ReactNode } from "react";
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from "react-native";
import { FittingText } from "../../platform/FittingText";
import DefaultStyle from "../theme";
import { CounterInCircle } from "./CounterInCircle";

const { color, font, spacing } = DefaultStyle;

export interface HeaderWithTabsItemProps {
  /** Names the tab. */
  readonly routeKey: string;
  readonly label?: string;
  /** Shows the word "ICON": there are no pictures for tabs yet. */
  readonly icon?: string;
  /** 0 shows no badge. */
  readonly counter?: number;
  readonly labelStyle?: StyleProp<TextStyle>;
  readonly color?: string;
  readonly colorSelected?: string;
  /** For the view around the badge. */
  readonly style?: StyleProp<ViewStyle>;
  /** Set by `HeaderWithTabs`. */
  readonly selected?: boolean;
  /** The tab's page. */
  readonly children?: ReactNode;
}

/** A tab of `HeaderWithTabs`: draws the label, while its children are the page. */
export function HeaderWithTabsItem(props: HeaderWithTabsItemProps) {
  const { label, icon, counter, labelStyle = styles.label, style, selected } = props;
  const { color: plain = color.shadesofblack, colorSelected = color.brand } = props;
  return (
    <View style={styles.row}>
      {icon && <Text style={styles.icon}>ICON</Text>}
      <FittingText
        style={[
          styles.shrinking,
          labelStyle,
          selected ? { color: colorSelected, opacity: 1 } : { color: plain },
        ]}
      >
        {label}
      </FittingText>
      {Boolean(counter) && (
        <View style={[styles.badge, style]}>
          <CounterInCircle counter={counter ?? 0} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", justifyContent: "center" },
  icon: { marginRight: spacing.x0_5 },
  shrinking: { flexShrink: 1 },
  label: { ...font.bodyMedium, opacity: 0.54 },
  badge: { minHeight: 27, justifyContent: "center", marginLeft: spacing.x0_5 },
});
