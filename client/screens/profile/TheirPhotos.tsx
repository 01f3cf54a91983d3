import { StyleSheet, View } from "react-native";
import type { Person } from "../../model/members";
import type { PhotoCollection } from "../../model/photos";
import { useWindowSize } from "../../platform/useWindowSize";
import DefaultStyle from "../../ui/theme";
import { PhotoGrid } from "./sections/PhotoGrid";
import { PhotoGridTile, photoSide } from "./sections/PhotoGridTile";
import { expectedTiles } from "./sections/photoTiles";
import { Seperator } from "./sections/Seperator";
import type { TheirProfilePresenter } from "./TheirProfilePresenter";

const { color, spacing } = DefaultStyle;

/** Drawn while nobody knows how many photos there are. */
const USUAL_TILES = 6;

function isAnyThere(photos: PhotoCollection | null): photos is PhotoCollection {
  const counts = [photos?.photoCountProfile, photos?.photoCountPublic, photos?.photoCountPrivate];
  return counts.every((count) => count != null) && counts.some((count) => count);
}

/** Room for photos that are still on their way. */
function Placeholders({ count }: { readonly count: number }) {
  const side = photoSide(useWindowSize().width);
  return (
    <View style={styles.grid}>
      {Array.from({ length: count }, (_, index) => (
        <PhotoGridTile key={index} tile={{ kind: "placeholder" }} side={side} place={index + 1} />
      ))}
    </View>
  );
}

interface Props {
  readonly user: Person | null;
  /** The numbers of photos, if they are known before the member is loaded. */
  readonly counts: PhotoCollection | null;
  readonly profile: TheirProfilePresenter;
}

/** The photos on another member's profile. A press opens the large ones. */
export function TheirPhotos({ user, counts, profile }: Props) {
  const known = user ? user.photos : counts;
  if ((user || counts) && !isAnyThere(known)) {
    return <View style={styles.line} />;
  }
  return (
    <>
      {user?.photos ? (
        <PhotoGrid
          photos={user.photos}
          onSelectPhoto={profile.openPhoto}
          onAskPrivate={profile.openPrivatePhotos}
          onSeeMore={profile.seeAllPhotos}
        />
      ) : (
        <Placeholders count={counts ? expectedTiles(counts) : USUAL_TILES} />
      )}
      <Seperator />
    </>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: "row", flexWrap: "wrap" },
  line: { height: 1, marginBottom: spacing.x3, backgroundColor: color.border },
});
