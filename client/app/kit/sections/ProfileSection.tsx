import { StyleSheet, View } from "react-native";
import { PersistentCounters } from "../../../model/badgeCounters";
import { XSellFrame } from "../../../model/crossSells";
import { Person } from "../../../model/members";
import { PhotoCollection } from "../../../model/photos";
import { PhotoGrid } from "../../../screens/profile/sections/PhotoGrid";
import { ProfileErrorHeader } from "../../../screens/profile/sections/ProfileErrorHeader";
import { StatsTheirProfile } from "../../../screens/profile/sections/StatsTheirProfile";
import { drawnPhoto } from "../drawnPhoto";
import { Example } from "../Example";

const nothing = () => {};

const COLORS = ["#8c4fe6", "#01d0af", "#ff3f63", "#fabe43", "#0983e1", "#4caf50", "#3e50b6"];
const SHAPES = [0.46, 0.8, 1, 1.5, 3];

const photosOf = (count: number, fields: Partial<PhotoCollection> = {}) =>
  Object.assign(new PhotoCollection(), {
    photosPublic: Array.from({ length: count }, (_, index) =>
      drawnPhoto(COLORS[index % COLORS.length] ?? "", SHAPES[index % SHAPES.length], {
        photoId: String(index),
        dateAdded: String(1000 - index),
        isVideo: index === 2,
      }),
    ),
    photoCountPublic: count,
    ...fields,
  });

const framed = Object.assign(new XSellFrame(), { enabled: true, id: 1, assets: {} });

const marieke = Object.assign(new Person(), {
  userid: 1,
  firstName: "Marieke",
  gender: "FEMALE",
  avatar: drawnPhoto("#8c4fe6"),
  ispremium: true,
  ispremiumvip: true,
  matchscore: 81,
  hereTo: 3,
  xSellFrame: framed,
});
const stranger = Object.assign(new Person(), { userid: 2, gender: "MALE" });

const counters = Object.assign(new PersistentCounters(), {
  formattedLikesCount: "1.2M",
  formattedVisitorCount: "345.6K",
});

function Stats() {
  return (
    <>
      <Example name="Stats: all there is, a member without a photo, one on their way, none">
        <View style={styles.wide}>
          <StatsTheirProfile user={marieke} persistentCounters={counters} onPressAvatar={nothing} />
          <StatsTheirProfile user={stranger} persistentCounters={null} onPressAvatar={nothing} />
          <StatsTheirProfile
            user={null}
            persistentCounters={null}
            isFetchingUser
            onPressAvatar={nothing}
          />
          <StatsTheirProfile user={null} persistentCounters={null} onPressAvatar={nothing} />
        </View>
      </Example>
      <Example name="In place of the header after a failure, and while it tries again">
        <View style={styles.wide}>
          <ProfileErrorHeader onBackPress={nothing} onRetryPress={nothing} />
          <ProfileErrorHeader showBackButton={false} onRetryPress={nothing} isLoading />
        </View>
      </Example>
    </>
  );
}

function Photos() {
  return (
    <>
      <Example name="Photos: closed private ones, and more than there is room for">
        <PhotoGrid
          photos={photosOf(12, { photoCountPrivate: 128 })}
          onSelectPhoto={nothing}
          onAskPrivate={nothing}
          onSeeMore={nothing}
          style={styles.wide}
        />
      </Example>
      <Example name="Photos: an open private one">
        <PhotoGrid
          photos={photosOf(1, {
            hasPrivateAccess: true,
            photoCountPrivate: 1,
            photosPrivate: [drawnPhoto("#6d7c85", 0.8, { type: "PRIVATE" })],
          })}
          onSelectPhoto={nothing}
          style={styles.wide}
        />
      </Example>
      <Example name="The member's own photos, and those on their way">
        <PhotoGrid
          photos={photosOf(1)}
          showAddPhoto
          onAddPhoto={nothing}
          onSelectPhoto={nothing}
          style={styles.wide}
        />
        <PhotoGrid
          photos={photosOf(0)}
          showAddPhoto
          photoUploadStatus={{ totalStarted: 3, totalDone: 1, finished: false }}
          style={styles.wide}
        />
      </Example>
    </>
  );
}

/** The sections of a profile, with much, little and nothing in them. */
export default function ProfileSection() {
  return (
    <View>
      <Stats />
      <Photos />
    </View>
  );
}

const styles = StyleSheet.create({
  /** As wide as the app: the page's own margin is taken back. */
  wide: { marginHorizontal: -16 },
});
