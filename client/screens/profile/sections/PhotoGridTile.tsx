/*
 * Draws one square of the grid: a touchable frame with a content chosen by the kind of the tile.
 * The grid works out the side once with `photoSide` and hands it to each tile, and the content
 * takes that size, while the frame around it is a share of the row. A press hands the tile back to
 * the grid's handler.
 */
import { memo } from "react";
import { ActivityIndicator, Image, StyleSheet, Text, View } from "react-native";
import { isSame } from "../../../core/isSame";
import { Translation } from "../../../core/texts/Translation";
import { FittingText } from "../../../platform/FittingText";
import { IconsResources } from "../../../ui/images/IconsResources";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { BrandGradient, RemotePicture, RepeatedImage, TouchableOpacity } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { photoName } from "../../common/photoName";
import { COLUMNS, type PhotoTile } from "./photoTiles";

const { images } = SocialProfileResources;
const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Kept free on each side of a tile, so neighbours are 4 points apart. With three columns, a window
 * of 390 points gives a side of 390 / 3 - 2 * 2 = 126. The full list counts on rows of 130, which
 * is this side plus both insets, so `photoSide` and the padding of the tile must change together.
 */
const INSET = 2;
/**
 * The pattern rarely fits evenly: five repeats make 115 of 126 points, and a sixth would reach
 * over the edge, where the style cuts it off.
 */
const PATTERN_SIZE = 23;

/** The side of each photo, in points. */
export const photoSide = (windowWidth: number): number => windowWidth / COLUMNS - 2 * INSET;

interface Props {
  readonly tile: PhotoTile;
  /** As told by `photoSide`. */
  readonly side: number;
  /** The number of the photo, from 1. */
  readonly place: number;
  readonly onPress?: (tile: PhotoTile) => void;
}

/**
 * Chooses by `tile.kind`, and each case fills the same square, so a tile that changes its kind
 * doesn't move the others.
 */
function Content({ tile, side }: Props) {
  const size = { width: side, height: side };
  switch (tile.kind) {
    // The marks are independent of each other: a private video has both the play button and the
    // lock.
    case "photo":
      return (
        <>
          <RemotePicture picture={tile.photo} style={size} />
          {tile.photo.isVideo && (
            <View style={styles.play}>
              <Image source={images.playButton.medium()} />
            </View>
          )}
          {tile.photo.type === "PRIVATE" && (
            <View style={styles.privateMark}>
              <Image source={images.photoTypePrivate()} tintColor={color.white} />
            </View>
          )}
        </>
      );
    // Stands for a number of private photos that aren't shown, unlike a private photo in the case
    // above, which is shown with a lock.
    case "private":
      return (
        <RepeatedImage
          source={images.tilePrivate()}
          tileWidth={PATTERN_SIZE}
          tileHeight={PATTERN_SIZE}
          style={[size, styles.private]}
        >
          <Image source={images.photoTypePrivate()} tintColor={color.white} />
          <Text style={styles.text}>
            {Translation.get("socialprofile.photo_private_picture", {
              privatePhotoCount: tile.count,
            })}
          </Text>
        </RepeatedImage>
      );
    case "add":
      return (
        <BrandGradient style={size}>
          <Image source={IconsResources.images.addFull()} tintColor={color.white} />
          <FittingText style={styles.text}>
            {Translation.get("socialprofile.add_photo_grid")}
          </FittingText>
        </BrandGradient>
      );
    case "loading":
      return (
        <BrandGradient style={size}>
          <ActivityIndicator color={color.white} />
          <Text style={styles.text}>{tile.progress}</Text>
        </BrandGradient>
      );
    // The remaining kinds are a plain grey square that holds its place in the row.
    default:
      return <View style={[size, styles.placeholder]} />;
  }
}

/** One square of a `PhotoGrid`; drawn anew only when what it shows has changed. */
export const PhotoGridTile = memo(function PhotoGridTile(props: Props) {
  // The number is used only to name a photo. Where the first tile adds photos, it gets 0, which is
  // never read out. The handler receives the tile as its argument, so the grid can give one
  // function to all photos; without a handler, none is passed on.
  const { tile, place, onPress } = props;
  return (
    <TouchableOpacity
      accessibilityLabel={tile.kind === "photo" ? photoName(tile.photo, place) : undefined}
      onPress={onPress && (() => onPress(tile))}
      style={styles.tile}
    >
      <Content {...props} />
    </TouchableOpacity>
  );
}, isSame);

const styles = StyleSheet.create({
  /** Three to a row. A full third could be rounded up, and the last one would find no room. */
  tile: { ...focusRingInside, width: "33.33%", padding: INSET },
  placeholder: { backgroundColor: color.veryLightGrey },
  private: {
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    backgroundColor: color.black,
  },
  text: {
    ...font.captionMedium,
    marginTop: spacing.x0_5,
    paddingHorizontal: spacing.x0_5,
    color: color.white,
    textAlign: "center",
  },
  play: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
  privateMark: {
    position: "absolute",
    right: 8,
    bottom: 8,
    borderRadius: 8,
    // On a light photo the white lock alone could not be seen.
    backgroundColor: mixin.color(color.black, 0.25),
    boxShadow: `0px 0px 0px 4px ${mixin.color(color.black, 0.25)}`,
  },
});
