/*
 * Draws the line at the foot of a photo: the description on the left and, for the types it knows,
 * a translated label with an icon on the right. The photo's type drives both, first as the key
 * into the table of icons and then, in lower case, as the end of the text's key.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import type { Photo } from "../../../model/photos";
import type { Picture } from "../../../ui/images/Picture";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { onPhoto } from "../../../ui/kit/onPhoto";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;
const { photoTypeProfile, photoTypePublic, photoTypePrivate } = SocialProfileResources.images;

/**
 * Holds the functions that give the pictures, not the pictures, so one is fetched only when a
 * footer is drawn. A new type needs an entry here and a text whose key ends in its lower-case
 * name.
 */
const ICONS: { readonly [type: string]: () => Picture } = {
  PROFILE: photoTypeProfile,
  PUBLIC: photoTypePublic,
  PRIVATE: photoTypePrivate,
};

/** Stands under one of the member's own photos: its description, and who can see it. */
export function BoxPhotoFooterMyProfile({ photo }: { readonly photo: Photo }) {
  const type = photo.type ?? "";
  // The declared type promises a function for every string, but a type that isn't listed gives
  // undefined. The check on icon below then leaves out label and picture together.
  const icon = ICONS[type];
  return (
    <View style={[styles.row, { bottom: spacing.x2 + Utils.getFooterPadding() }]}>
      <Text style={[styles.description, onPhoto]}>{photo.photoDescription}</Text>
      {icon && (
        <View style={styles.type}>
          <Text style={[font.bodyMedium, onPhoto]}>
            {Translation.get(`socialprofile.screen_photobox_photoType_${type.toLowerCase()}`)}
          </Text>
          <Image source={icon()} tintColor={color.white} style={styles.icon} />
        </View>
      )}
    </View>
  );
}

/**
 * The row lies over the photo, so it lets touches through: a tap on the description still reaches
 * what is beneath.
 */
const styles = StyleSheet.create({
  row: {
    position: "absolute",
    left: spacing.x2,
    right: spacing.x2,
    flexDirection: "row",
    alignItems: "flex-end",
    pointerEvents: "none",
  },
  description: {
    ...font.bodyMedium,
    flex: 1,
    fontSize: 15,
    lineHeight: 20,
    marginRight: spacing.x3,
  },
  type: { minWidth: 100, flexDirection: "row", justifyContent: "flex-end", alignItems: "center" },
  icon: { width: 18, height: 18, marginLeft: spacing.x1 },
});
