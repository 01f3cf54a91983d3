import { ExploreController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Permissions } from "../../../core/Permissions";
import { Presenter } from "../../../core/Presenter";
import { Utils } from "../../../core/Utils";
import type { ChosenPhoto, Photo } from "../../../model/photos";
import type { CameraType } from "../../../model/stories";
import type { Camera } from "../../../platform/CameraView";
import { CameraAccess } from "../../common/camera/CameraAccess";
import { getPhoto, mayOpen } from "../../common/ownPhotos";
import { tellFailure } from "../../common/tellFailure";

/**
 * On a new phone, only the server knows which camera the member used last. On a slow line, nobody
 * waits for that.
 */
const LONGEST_WAIT_MS = 1000;

interface State {
  /** Null until the member's last choice is known, for a moment at most. */
  readonly cameraType: CameraType | null;
  readonly flashOn: boolean;
  /** Null while no camera shows its picture. */
  readonly camera: Camera | null;
  /** From the press until the member sees the picker again. */
  readonly record: boolean;
}

/** The memory that the tabs of the photo picker share with the bar under them. */
export class PhotoPickerPresenter extends Presenter<State> {
  readonly access = new CameraAccess([Permissions.PERMISSION_CAMERA]);

  constructor(private readonly navigation: Navigation) {
    super({ cameraType: null, flashOn: false, camera: null, record: false });
  }

  protected override onStart(): void {
    this.getDefaultCameraType();
    this.onEachShowing(this.navigation, () => {
      this.change({ record: false });
      this.access.forgetFailure();
    });
  }

  private async getDefaultCameraType(): Promise<void> {
    const known = ExploreController.getDefaultCameraType().catch((error) => {
      console.error("Could not find out which camera the member uses", error);
      return null;
    });
    const patience = Utils.sleep(LONGEST_WAIT_MS).then(() => null);
    const cameraType = await Promise.race([known, patience]);
    this.change({ cameraType: cameraType ?? "CAMERATYPE_FRONT" });
  }

  /** A camera that has gone may never deliver its photo: the shutter must not wait for that. */
  readonly onCamera = (camera: Camera | null): void =>
    this.change(camera ? { camera } : { camera, record: false });

  readonly onPressToggleCameraType = (): void => {
    const cameraType =
      this.state.cameraType === "CAMERATYPE_BACK" ? "CAMERATYPE_FRONT" : "CAMERATYPE_BACK";
    this.change({ cameraType });
    ExploreController.setDefaultCameraType(cameraType).catch((error) =>
      console.error("Could not remember which camera the member uses", error),
    );
  };

  readonly onToggleFlash = (): void => this.change({ flashOn: !this.state.flashOn });

  readonly onPressRecord = async (): Promise<void> => {
    const { camera, record } = this.state;
    if (!camera || record) {
      return;
    }
    this.change({ record: true });
    try {
      const path = await this.whileHere(camera.takePhoto());
      this.post({ path, type: "PUBLIC", source: "CAMERA" });
    } catch (error) {
      console.error("Could not take a photo", error);
      tellFailure(error);
      this.change({ record: false });
    }
  };

  readonly selectFromLibrary = this.action("choose a photo", async () => {
    const path =
      (await this.whileHere(mayOpen("LIBRARY"))) && (await this.whileHere(getPhoto("LIBRARY")));
    if (path) {
      this.post({ path, type: "PUBLIC", source: "LIBRARY" });
    }
  });

  /** Nothing is stored before the member has confirmed it. */
  readonly post = (photo: ChosenPhoto | Photo): void =>
    this.navigation.navigate(Path.PATH_EXPLORE_CONFIRM, { photo });
}
