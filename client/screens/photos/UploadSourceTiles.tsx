/*
 * Draws the four sources of a photo as two rows of two tiles and reports a press through
 * `onSelect`. It keeps no state: the caller says which source is busy and whether there is a
 * camera. Its own styles give the tiles their common appearance, and the caller's `look` is
 * applied after them, so the same tiles can fill a page or keep a fixed height.
 */
import {
  ActivityIndicator,
  Image,
  type ImageStyle,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from "react-native";
import { Translation } from "../../core/texts/Translation";
import { SocialProfileResources } from "../../ui/images/SocialProfileResources";
import { TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import type { PhotoSource } from "./UploadMethodSelectorPresenter";

const { color, font } = DefaultStyle;
const { images } = SocialProfileResources;

const MISSING_OPACITY = 0.35;

/**
 * `as const` keeps each source a literal, so that it fits `PhotoSource`. The texts are keys below
 * `socialprofile`, and the icons are functions that are called when a tile is drawn.
 */
const ROWS = [
  [
    { source: "LIBRARY", text: "photo_upload_library", icon: images.libraryIcon },
    { source: "CAMERA", text: "photo_upload_camera", icon: images.cameraIcon },
  ],
  [
    { source: "FACEBOOK", text: "photo_upload_facebook", icon: images.facebookIcon },
    { source: "INSTAGRAM", text: "photo_upload_instagram", icon: images.instagramIcon },
  ],
] as const;

export interface SourceProps {
  readonly onSelect: (source: PhotoSource) => void;
  readonly hasCamera: boolean;
  /** The source that is being opened. */
  readonly busy: PhotoSource | null;
}

interface Props extends SourceProps {
  /** The sizes, which depend on where the tiles stand. */
  readonly look: {
    readonly row: ViewStyle;
    readonly tile: ViewStyle;
    readonly icon: ViewStyle;
    readonly picture: ImageStyle;
    /**
     * Optional because tiles of a fixed height need no share of the space for the title.
     */
    readonly title?: ViewStyle;
  };
}

/** The sources of a photo: the library, the camera, Facebook and Instagram. */
export function UploadSourceTiles({ onSelect, hasCamera, busy, look }: Props) {
  return ROWS.map((row) => (
    <View key={row[0].source} style={[styles.row, look.row]}>
      {row.map(({ source, text, icon }) => {
        // Only the camera can be missing. Its tile stays in place, faint and without a press
        // handler, so the row keeps its two columns.
        const isMissing = source === "CAMERA" && !hasCamera;
        return (
          <TouchableOpacity
            key={source}
            aria-busy={busy === source}
            aria-disabled={isMissing}
            onPress={isMissing ? undefined : () => onSelect(source)}
            style={[styles.tile, look.tile, isMissing && styles.missing]}
          >
            <View style={[styles.icon, look.icon]}>
              {busy === source ? (
                <ActivityIndicator size="large" color={color.brand} />
              ) : (
                <Image source={icon()} resizeMode="contain" style={look.picture} />
              )}
            </View>
            <View style={look.title}>
              <Text style={styles.title}>{Translation.get(`socialprofile.${text}`)}</Text>
            </View>
          </TouchableOpacity>
        );
      })}
    </View>
  ));
}

const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  tile: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    margin: 5,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: 4,
  },
  missing: { opacity: MISSING_OPACITY },
  icon: { alignItems: "center", justifyContent: "center" },
  title: { ...font.bodyMedium, color: color.brand, textAlign: "center" },
});
