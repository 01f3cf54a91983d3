/*
 * Drives the presenter with a fake navigation and the test service. Covering and uncovering the
 * page stands for a visit to a page above it, after which the presenter loads again.
 */
import { ownUserSlice } from "../../api/store/slices";
import { serviceForTests } from "../../api/TestService";
import { SocialProfileController } from "../../controllers";
import { Path } from "../../core/Path";
import { Utils } from "../../core/Utils";
import { PhotoCollection } from "../../model/photos";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { ProfilePhotosPresenter } from "./ProfilePhotosPresenter";

const service = serviceForTests("new");

const SOMEBODY = 101;

test("photos that couldn't be loaded are loaded when the member comes back to the page", async () => {
  // Has to come before the start, which sends the first load.
  await service.fail("user.getprofile", { kind: "drop" });
  const navigation = fakeNavigation();
  const photos = new ProfilePhotosPresenter({ navigation, personId: SOMEBODY });
  const leave = photos.start();
  await waitForState(photos, ({ hasFailed }) => hasFailed);
  // The failed call has to end before the next one.
  await Utils.sleep(0);
  navigation.cover();
  navigation.uncover();
  await waitForState(photos, ({ person }) => person !== null);
  // The state is read anew here: the loaded person is also what the large photos must be given
  // below.
  const { person } = photos.state;
  expect(person?.userid).toBe(SOMEBODY);

  photos.askForPrivate();
  expect(navigation.navigate).toHaveBeenLastCalledWith(Path.PATH_THEIRPROFILE_PHOTOS, {
    userId: SOMEBODY,
    person,
  });

  // Once the member has asked for access on the page above, it must not be offered again.
  await SocialProfileController.requestPrivatePhotoAccess(SOMEBODY);
  // Access was asked for through the controller, past this presenter, so only the load at the next
  // showing can bring `hasAskedPrivateAccess` into its state.
  navigation.cover();
  navigation.uncover();
  await waitForState(photos, (state) => state.person?.photos?.hasAskedPrivateAccess === true);
  leave();
});

test("the first photo of a member becomes their profile photo", async () => {
  const navigation = fakeNavigation();
  const photos = new ProfilePhotosPresenter({ navigation });
  const self = await SocialProfileController.getSelf();
  if (!self) {
    throw new Error("Nobody is signed in");
  }
  // Pressed before and after the stored user gets a photo, on the same presenter: the type of the
  // upload must follow the store at the time of the press, first "PROFILE" and then "PUBLIC".
  photos.addPhoto();
  const withPhoto = Object.assign(new PhotoCollection(), { photoCountProfile: 1 });
  // Changes a clone, so that the object the store handed out stays as it was.
  ownUserSlice.success(Object.assign(self.clone(), { photos: withPhoto }));
  photos.addPhoto();
  expect(navigation.navigate.mock.calls).toEqual([
    [Path.PATH_UPLOAD, { photoType: "PROFILE" }],
    [Path.PATH_UPLOAD, { photoType: "PUBLIC" }],
  ]);
});
