/*
 * Draws up to four faces from a promotion's template data as two rows of two.
 */
import { StyleSheet, View } from "react-native";
import type { Promo } from "../../../../model/promos";
import { RemotePicture } from "../../../../ui/kit";
import { FACES } from "./promoMeasures";

const FACE = 31;
const MOST_FACES = 4;

/**
 * The data is checked, not trusted: no list gives no faces, and entries without a text as avatar
 * drop out before the cut, so they take no place from later ones.
 */
function facesOf({ templateData }: Promo): string[] {
  const users: unknown = templateData?.users;
  return (Array.isArray(users) ? users : [])
    .map((user: { readonly avatar?: unknown } | null) => user?.avatar)
    .filter((avatar) => typeof avatar === "string")
    .slice(0, MOST_FACES);
}

/** Some of the members whom the promotion is about. */
export function FaceSquare({ promo }: { readonly promo: Promo }) {
  return (
    <View style={styles.square}>
      {facesOf(promo).map((address, place) => (
        <RemotePicture key={place} picture={address} style={styles.face} />
      ))}
    </View>
  );
}

/**
 * Two faces and one gap fill `FACES` exactly, so the third wraps.
 */
const styles = StyleSheet.create({
  square: {
    flexDirection: "row",
    flexWrap: "wrap",
    gap: FACES - 2 * FACE,
    width: FACES,
    height: FACES,
  },
  face: { width: FACE, height: FACE, borderRadius: 4 },
});
