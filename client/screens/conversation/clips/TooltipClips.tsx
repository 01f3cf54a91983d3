/*
 * Dims a conversation and shows a balloon with an arrow above the clips icon. The place of that
 * icon is worked out once, on import, from the bar's own list of send types; it sets both the
 * empty space on either side of the icon and the side on which the balloon stands.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { pressByDrag } from "../../../platform/pressByDrag";
import { tiltedTriangle } from "../../../platform/tiltedTriangle";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { TouchableWithoutFeedback } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { SEND_TYPES } from "../bar/sendTypes";
import type { SendType } from "../LiveConversation";

const { color, font, mixin, spacing } = DefaultStyle;

/** The bar has no icon for clips yet. It would be the last one. */
const ICONS = [...new Set<SendType>([...SEND_TYPES.map(({ key }) => key), "clips"])];
/**
 * Never -1, since "clips" is always in the set. If the bar had five other types this would be 5
 * with 0 after it, and the icon would take the last sixth of the row.
 */
const ICONS_BEFORE = ICONS.indexOf("clips");
const ICONS_AFTER = ICONS.length - 1 - ICONS_BEFORE;

interface Props {
  /** Called for a press anywhere on the page. */
  readonly onPress: () => void;
}

/** Covers a conversation, and points at the icon with which clips are sent. */
export function TooltipClips({ onPress }: Props) {
  const header = Translation.get("messages.tooltip_clips_header");
  const info = Translation.get("messages.tooltip_clips_info");
  // The `style` prop below replaces the one that the spread brings, so `drag.style` is added there
  // again.
  const drag = pressByDrag(onPress);
  return (
    <TouchableWithoutFeedback
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={`${header} ${info}`}
    >
      <View {...drag} style={[styles.layer, drag.style]}>
        <View style={styles.balloon}>
          <Text style={styles.header}>{header}</Text>
          <Text style={styles.info}>{info}</Text>
        </View>
        <View style={styles.row}>
          <View style={{ flex: ICONS_BEFORE }} />
          <View style={styles.cell}>
            <View style={styles.arrow} />
            <Image
              source={MessagesResources.images.notificationClip()}
              style={[styles.icon, Utils.isRtl() && styles.turned]}
            />
          </View>
          <View style={{ flex: ICONS_AFTER }} />
        </View>
      </View>
    </TouchableWithoutFeedback>
  );
}

/**
 * Keeps the balloon over its arrow when the icon is at an edge. If clips were the only icon, both
 * counts would be 0 and the end would win.
 */
function balloonSide() {
  if (ICONS_AFTER === 0) {
    return "flex-end";
  }
  return ICONS_BEFORE === 0 ? "flex-start" : "center";
}

/**
 * The balloon has no margin below, so the arrow at the top of the row touches it. The arrow takes
 * the first 8 of the row's 48, and the centred icon starts at 12.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 1,
    justifyContent: "flex-end",
    backgroundColor: mixin.color(color.black, 0.5),
  },
  balloon: {
    alignSelf: balloonSide(),
    width: 275,
    marginHorizontal: spacing.x1,
    paddingVertical: 18,
    paddingHorizontal: spacing.x2,
    borderRadius: 10,
    backgroundColor: color.white,
  },
  header: {
    ...font.bodyBold,
    marginBottom: spacing.x2_5,
    textAlign: "center",
    color: color.body,
  },
  info: { ...font.body, textAlign: "center", color: color.body },
  row: { flexDirection: "row", height: 48 },
  cell: { flex: 1, alignItems: "center", justifyContent: "center" },
  arrow: {
    ...tiltedTriangle({ width: 16, height: 8, tilt: 0, color: color.white }),
    position: "absolute",
    top: 0,
  },
  icon: { width: 24, height: 24, tintColor: color.red },
  turned: { transform: [{ scaleX: -1 }] },
});
