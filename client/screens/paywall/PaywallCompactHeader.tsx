import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import DefaultStyle from "../../ui/theme";
import { type PaywallKind, paywallLook } from "./paywallLook";

const { font, spacing } = DefaultStyle;

/**
 * The header for live tokens that are sold on a part of the screen. It has no back button:
 * there the host draws one.
 */
export function PaywallCompactHeader(kind: PaywallKind) {
  const { background, border, tint } = paywallLook(kind);
  const { get } = Translation;
  return (
    <View style={[styles.bar, { backgroundColor: background, borderBottomColor: border }]}>
      <Text
        accessibilityRole="header"
        numberOfLines={1}
        style={[styles.text, styles.title, { color: tint }]}
      >
        {get("paywall.title_token_feature_gift")}
      </Text>
      <Text numberOfLines={3} style={[styles.text, styles.body, { color: tint }]}>
        {get("paywall.body_token_feature_gift")}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { padding: spacing.x1_5, paddingRight: spacing.x2, borderBottomWidth: 1 },
  text: { textAlign: "center" },
  title: { ...font.subheadingMedium, marginBottom: 10 },
  body: font.body,
});
