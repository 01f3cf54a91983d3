import { StyleSheet, View } from "react-native";
import type { Person } from "../../model/members";
import type { PhotoCollection } from "../../model/photos";
import DefaultStyle from "../../ui/theme";
import { PhotoGrid } from "./sections/PhotoGrid";
import { PhotoGridTile, photoSide } from "./sections/PhotoGridTile";
import { Seperator } from "./sections/Seperator";
import type { TheirProfilePresenter } from "./TheirProfilePresenter";

const { color, spacing } = DefaultStyle;

const PLACEHOLDERS = [1, 2, 3, 4, 5, 6];

function isAnyThere(photos: PhotoCollection | null): photos is PhotoCollection {
  const counts = [photos?.photoCountProfile, photos?.photoCountPublic, photos?.photoCountPrivate];
  return counts.every((count) => count != null) && counts.some((count) => count);
}

/** Room for photos that are still on their way. */
function Placeholders() {
  return (
    <View style={styles.grid}>
      {PLACEHOLDERS.map((place) => (
        <PhotoGridTile
          key={place}
          tile={{ kind: "placeholder" }}
          side={photoSide()}
          place={place}
        />
      ))}
    </View>
  );
}

interface Props {
  readonly user: Person | null;
  readonly profile: TheirProfilePresenter;
}

/** The photos on another member's profile, each a way to see it whole. */
export function TheirPhotos({ user, profile }: Props) {
  if (user && !isAnyThere(user.photos)) {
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
        <Placeholders />
      )}
      <Seperator />
    </>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: "row", flexWrap: "wrap" },
  line: { height: 1, marginBottom: spacing.x3, backgroundColor: color.border },
});
