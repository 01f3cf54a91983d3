import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { ActivityCenterV2Resources } from "../../../ui/images/ActivityCenterV2Resources";
import { AlertText, GradientButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const CIRCLE = 64;

/** The last row of a list whose next page could not be loaded. */
export function ActivityErrorRow({ onRetry }: { readonly onRetry: () => unknown }) {
  const system = Utils.isIos() ? "ios" : "android";
  return (
    <View style={styles.row}>
      <View style={styles.circle}>
        <Image source={ActivityCenterV2Resources.images.errorIcon()} style={styles.icon} />
      </View>
      <AlertText style={styles.text}>
        {Translation.get("activitycenter.listitem_error_something_went_wrong")}
      </AlertText>
      <GradientButton
        text={Translation.get(`activitycenter.button_retry_${system}`)}
        onPress={onRetry}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x1_5,
    minHeight: 88,
    paddingHorizontal: spacing.x2,
    backgroundColor: color.white,
  },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: CIRCLE / 2,
    backgroundColor: color.loadingGrey,
  },
  icon: { width: 24, height: 24, tintColor: mixin.color(color.black, 0.38) },
  text: { ...font.body, flex: 1, color: color.grey },
  button: { minHeight: 32, borderRadius: 16 },
});
