/*
 * Connects the presenter for the member's own photos to the shared viewer. The stored user decides
 * whether the viewer or the waiting page is drawn, while the presenter's pager decides which photo
 * the actions and options apply to. Presses go to the presenter, which makes the changes; this
 * component only turns its state into props.
 */
import { ownUserSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { type Path, Translation } from "../../../core";
import type { PageProps } from "../../../core/pageParams";
import { usePresenter, useStateOf } from "../../../core/usePresenter";
import { useMovingValue } from "../../../platform/useMovingValue";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { Box } from "./Box";
import { BoxPhotoFooterMyProfile } from "./BoxPhotoFooterMyProfile";
import { BoxWaiting } from "./BoxWaiting";
import { OwnPhotosPresenter } from "./OwnPhotosPresenter";
import { isAllowed, type OwnPhotoOption } from "./ownPhotoOptions";

const { pencil, cameraIconSmall, photoTypeProfile, photoTypePublic, photoTypePrivate, bin } =
  SocialProfileResources.images;

/**
 * Each entry holds the option given to the presenter, the end of its text's key and its icon. The
 * order here is the order in which the options reach the viewer.
 */
const OPTIONS: readonly (readonly [OwnPhotoOption, text: string, icon: typeof bin])[] = [
  ["AVATAR", "setavatar", photoTypeProfile],
  ["PUBLIC", "movepublic", photoTypePublic],
  ["PRIVATE", "moveprivate", photoTypePrivate],
  ["DELETE", "delete", bin],
];

/** The member's own photos, which they can describe, move and delete. */
export function OwnPhotos(given: PageProps<typeof Path.PATH_MYPROFILE_PHOTOS>) {
  const page = usePresenter(() => new OwnPhotosPresenter(given));
  // The result isn't used, since the pager is read directly below. The call is there so that a
  // change of the pager draws this component again.
  useStateOf(page.pager);
  const typing = useMovingValue(0);
  const { value: user, error, retry } = useStored(ownUserSlice);
  // Must come after the hooks, which React needs in the same order on each render. An error counts
  // only while there is no user: if a later load fails, the photos stay on screen.
  if (!user) {
    return <BoxWaiting hasFailed={Boolean(error)} onRetry={retry} onPressClose={page.close} />;
  }
  const { get } = Translation;
  // Without a current photo, the camera is the only action and the list of options is empty.
  const { photo } = page.pager;
  const camera = {
    key: "camera",
    name: get("socialprofile.add_photo"),
    icon: cameraIconSmall(),
    onPress: page.addPhoto,
  };
  const description = {
    key: "photoDescription",
    name: get("socialprofile.screen_photobox_editdescription_message"),
    icon: pencil(),
    // The arrow function keeps the press event from reaching describe as an argument.
    onPress: () => page.describe(),
  };
  return (
    <Box
      pager={page.pager}
      actions={photo ? [description, camera] : [camera]}
      options={
        photo
          ? OPTIONS.map(([option, text, icon]) => ({
              text: get(`socialprofile.screen_photohox_action_${text}`),
              icon: icon(),
              isDisabled: !isAllowed(option, photo),
              // Binds the photo from this render, so the choice holds for that photo even if the
              // pager turns while the request runs.
              run: () => page.choose(option, photo),
            }))
          : []
      }
      onPressClose={page.close}
      drawFooter={(shown) => <BoxPhotoFooterMyProfile photo={shown} />}
      typing={typing}
    />
  );
}
