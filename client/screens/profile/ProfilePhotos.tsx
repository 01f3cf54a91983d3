/*
 * Shows the photos of one member in a grid below a header. With a `personId` the photos come from
 * the presenter's state, which it loads itself; without one they come from the stored own user,
 * and the presenter only handles the presses.
 */
import { StyleSheet, View } from "react-native";
import { ownUserSlice } from "../../api/store/slices";
import { useStoreEntry } from "../../api/store/useStored";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import type { User } from "../../model/members";
import { MainNavigationHeader } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { PageLoading } from "../common/PageLoading";
import { Stored } from "../common/Stored";
import { ProfilePhotosPresenter, type ProfilePhotosProps } from "./ProfilePhotosPresenter";
import { PhotoGrid } from "./sections/PhotoGrid";

const { color } = DefaultStyle;

interface OwnPhotosProps {
  readonly user: User;
  readonly presenter: ProfilePhotosPresenter;
}

/**
 * Only here can photos be added and private ones be seen without asking. While `photos` is
 * missing, nothing is drawn below the header.
 */
function OwnPhotos({ user, presenter }: OwnPhotosProps) {
  const uploads = useStoreEntry("CACHE_PHOTO_UPLOAD_IMPORT");
  return (
    user.photos && (
      <PhotoGrid
        photos={user.photos}
        fullList
        showAddPhoto
        showPrivatePhotos
        photoUploadStatus={uploads}
        onSelectPhoto={presenter.openPhoto}
        onAskPrivate={presenter.askForPrivate}
        onAddPhoto={presenter.addPhoto}
      />
    )
  );
}

function TheirPhotos({ presenter }: { readonly presenter: ProfilePhotosPresenter }) {
  const { person, hasFailed } = presenter.state;
  // Decides by the person and not by `hasFailed`: after a failed reload the photos that were there
  // stay, and the retry is offered only when there is nobody to show.
  if (!person) {
    return <PageLoading hasFailed={hasFailed} onRetry={presenter.load} />;
  }
  return (
    person.photos && (
      <PhotoGrid
        photos={person.photos}
        fullList
        onSelectPhoto={presenter.openPhoto}
        onAskPrivate={presenter.askForPrivate}
      />
    )
  );
}

/** All photos of the member, or of another one. */
export function ProfilePhotos(given: ProfilePhotosProps) {
  // The presenter takes the props it is built with, so a `personId` that changed later wouldn't
  // reach one that is already there.
  const presenter = usePresenter(() => new ProfilePhotosPresenter(given));
  return (
    <View style={styles.page}>
      <MainNavigationHeader
        title={Translation.get("socialprofile.their_profile_photos_title")}
        onBackPress={given.navigation.goBack}
      />
      {given.personId ? (
        <TheirPhotos presenter={presenter} />
      ) : (
        <Stored slice={ownUserSlice}>
          {(user) => <OwnPhotos user={user} presenter={presenter} />}
        </Stored>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
});
