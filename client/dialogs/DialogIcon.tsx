/*
 * Draws the picture at the top of a dialog in one of two forms: a photo with a ring around it, or
 * a picture that may carry a photo within it and a badge below. The row is placed absolutely and
 * takes no room, so `topBelowIcon` tells how far down the card has to start: 48 for a plain icon,
 * 54 with a ring, 0 without an icon. Both rest on the same sizes and must change together.
 */
import { Image, StyleSheet, View } from "react-native";
import type { GenericDialogRequest } from "../model/dialogs";
import { RemotePicture } from "../ui/kit/RemotePicture";
import DefaultStyle from "../ui/theme";

const { color, mixin } = DefaultStyle;

const SIZE = 96;
const FRAME = 8;
const SUB_ICON_CIRCLE = 32;
const SUB_ICON_SIZE = 16;
/**
 * Of the badge's 32, 10 hang below the icon and 22 cover it.
 */
const SUB_ICON_OVERHANG = 10;
/**
 * Leaves a margin of (96 - 76) / 2 = 10 on each side, so that the ringed photo fills the same 96
 * as a plain icon.
 */
const RINGED_PHOTO_SIZE = 76;
/** How far a ring reaches beyond the icon. */
const RING_OVERHANG = 6;

type Icons = Pick<GenericDialogRequest, "icon" | "subIcon" | "iconRing">;

/** How far the card begins below the upper edge of the icon. */
export const topBelowIcon = ({ icon, iconRing }: Icons): number =>
  icon ? SIZE / 2 + (iconRing ? RING_OVERHANG : 0) : 0;

/** A photo lies within its frame picture; a badge hangs over the lower edge. */
export function DialogIcon({ icon, subIcon, iconRing }: Icons) {
  // Here the file is the photo's fallback and not its frame, and no badge is drawn.
  if (iconRing) {
    return (
      <View style={[styles.row, styles.belowRing]}>
        <View style={styles.icon}>
          <RemotePicture
            picture={icon?.url ?? null}
            fallback={icon?.file ?? undefined}
            style={styles.ringedPhoto}
          />
          {iconRing}
        </View>
      </View>
    );
  }
  // The photo comes after the frame, so it lies on top: 96 - 2 * 8 = 80 wide, it leaves a rim of 8
  // uncovered.
  return (
    <View style={styles.row}>
      {icon?.file ? (
        // The gap between a frame and its photo is white: otherwise the dimmed screen would show.
        <Image source={icon.file} style={[styles.icon, icon.url ? styles.ground : null]} />
      ) : (
        <View style={[styles.icon, styles.ground]} />
      )}
      {icon?.url ? <RemotePicture picture={icon.url} style={styles.photo} /> : null}
      {subIcon?.file && (
        <View style={styles.subIcon}>
          <Image source={subIcon.file} style={styles.subIconPicture} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { position: "absolute", top: 0, alignSelf: "center", alignItems: "center" },
  belowRing: { top: RING_OVERHANG },
  icon: { width: SIZE, height: SIZE },
  ground: { borderRadius: SIZE / 2, backgroundColor: color.white },
  photo: {
    position: "absolute",
    top: FRAME,
    width: SIZE - 2 * FRAME,
    height: SIZE - 2 * FRAME,
    borderRadius: 44,
  },
  ringedPhoto: {
    margin: (SIZE - RINGED_PHOTO_SIZE) / 2,
    width: RINGED_PHOTO_SIZE,
    height: RINGED_PHOTO_SIZE,
    borderWidth: 2,
    borderColor: color.white,
    borderRadius: RINGED_PHOTO_SIZE / 2,
  },
  subIcon: {
    position: "absolute",
    bottom: -SUB_ICON_OVERHANG,
    width: SUB_ICON_CIRCLE,
    height: SUB_ICON_CIRCLE,
    borderRadius: SUB_ICON_CIRCLE / 2,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.white,
    boxShadow: `3px 3px 3px ${mixin.color(color.black, 0.24)}`,
  },
  subIconPicture: { width: SUB_ICON_SIZE, height: SUB_ICON_SIZE },
});
