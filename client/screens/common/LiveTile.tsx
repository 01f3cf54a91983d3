/*
 * Draws one square of a horizontal row: the caller's picture, over it an optional badge and an
 * optional name, all inside a single pressable area. Callers give their picture the exported
 * `liveTileStyles.ground` so that it fills the square exactly. Lists take `LIVE_TILE_WIDTH` to
 * compute where a tile lies.
 */
import type { ReactNode } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { LiveMeResource } from "../../ui/images/LiveMeResource";
import { TouchableOpacity } from "../../ui/kit";
import { onPhoto } from "../../ui/kit/onPhoto";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const SIZE = 96;
/**
 * The distance from the start of one tile to the next: the square plus its right margin.
 * `SiblingServiceTeaser` multiplies it by the index in `getItemLayout`, so the third tile starts
 * at twice this value. It has to change together with `liveTileStyles.tile`.
 */
export const LIVE_TILE_WIDTH = SIZE + spacing.x1;

interface Props {
  /** What fills the tile, in `liveTileStyles.ground`. */
  readonly children: ReactNode;
  /**
   * Null, undefined and an empty string all leave the name out.
   */
  readonly name?: string | null;
  readonly isLive?: boolean;
  /** An earlier tile leads to the same place: keyboards and screen readers skip this one. */
  readonly isDuplicate?: boolean;
  readonly onPress: () => void;
}

/** A tile in a row that leads to live video. */
export function LiveTile({ children, name, isLive = true, isDuplicate, onPress }: Props) {
  // The badge and the name are positioned absolutely and come after `children`, so they are
  // painted over the picture and take no room from it.
  return (
    <TouchableOpacity
      aria-hidden={isDuplicate}
      focusable={!isDuplicate}
      onPress={onPress}
      style={liveTileStyles.tile}
    >
      {children}
      {isLive && (
        <View style={styles.badge}>
          <Image source={LiveMeResource.images.triangle()} style={styles.triangle} />
          <Text style={styles.live}>{Translation.get("liveme.live")}</Text>
        </View>
      )}
      {!!name && (
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      )}
    </TouchableOpacity>
  );
}

export const liveTileStyles = StyleSheet.create({
  tile: { width: SIZE, height: SIZE, marginRight: spacing.x1 },
  ground: { width: SIZE, height: SIZE, borderRadius: 4 },
});

/**
 * The badge's radius is half its height, which makes its ends round.
 */
const styles = StyleSheet.create({
  badge: {
    position: "absolute",
    top: spacing.x0_5,
    left: spacing.x0_5,
    flexDirection: "row",
    alignItems: "center",
    gap: 2,
    height: 14,
    paddingHorizontal: spacing.x0_5,
    borderWidth: 0.5,
    borderColor: color.white,
    borderRadius: 7,
    backgroundColor: mixin.color(color.black, 0.5),
  },
  triangle: { width: 8, height: 8 },
  live: { ...font.verySmallMedium, color: color.white },
  name: {
    ...font.verySmallMedium,
    ...onPhoto,
    position: "absolute",
    right: spacing.x0_5,
    bottom: 4,
    left: spacing.x0_5,
    textAlign: "center",
  },
});
