import { ActivityIndicator, Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/Translation";
import { SocialProfileResources } from "../../ui/images/SocialProfileResources";
import { TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import type { PhotoSource } from "./UploadMethodSelectorPresenter";

const { color, font } = DefaultStyle;
const { images } = SocialProfileResources;

const ICON_SIZE = 48;
const MISSING_OPACITY = 0.35;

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

interface Props {
  readonly onSelect: (source: PhotoSource) => void;
  readonly hasCamera: boolean;
  /** The source that is being opened. */
  readonly busy: PhotoSource | null;
}

/** From where a photo can come. */
export function UploadSourceGrid({ onSelect, hasCamera, busy }: Props) {
  return ROWS.map((row) => (
    <View key={row[0].source} style={styles.row}>
      {row.map(({ source, text, icon }) => {
        const isMissing = source === "CAMERA" && !hasCamera;
        return (
          <TouchableOpacity
            key={source}
            aria-busy={busy === source}
            aria-disabled={isMissing}
            onPress={isMissing ? undefined : () => onSelect(source)}
            style={[styles.tile, isMissing && styles.missing]}
          >
            <View style={styles.icon}>
              {busy === source ? (
                <ActivityIndicator size="large" color={color.brand} />
              ) : (
                <Image source={icon()} style={styles.picture} />
              )}
            </View>
            <Text style={styles.title}>{Translation.get(`socialprofile.${text}`)}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
  ));
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", marginHorizontal: 15 },
  tile: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    height: 124,
    margin: 5,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: 4,
  },
  missing: { opacity: MISSING_OPACITY },
  icon: { justifyContent: "center", height: ICON_SIZE, marginBottom: 12 },
  picture: { width: ICON_SIZE, height: ICON_SIZE },
  title: { ...font.bodyMedium, color: color.brand, textAlign: "center" },
});
