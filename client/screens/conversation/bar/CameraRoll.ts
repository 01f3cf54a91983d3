/*
 * Lists the photos and videos on the phone and passes a chosen one to the page that sends it.
 * Starting asks for the permissions, and a yes loads the list of the current kind. Each kind keeps
 * its own list, and `kind` in the state decides which one is used. A press on a listed asset and a
 * choice in the system's library both run through `take`, which marks the state as busy and ends
 * in `share`.
 */
import { ConversationController, DialogFactory } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { PagedList } from "../../../core/PagedList";
import { Path } from "../../../core/Path";
import { Permissions } from "../../../core/Permissions";
import { Presenter } from "../../../core/Presenter";
import { Utils } from "../../../core/Utils";
import {
  type CameraRollAsset,
  chooseMedia,
  HAS_CAMERA_ROLL,
  type MediaKind,
  mayReadCameraRoll,
  prepareAsset,
  readCameraRoll,
} from "../../../platform/cameraRoll";
import { tellFailure } from "../../common/tellFailure";

/** A few more than a phone shows beside each other. */
const PAGE_SIZE = 6;

interface State {
  /** Null while the phone or the member is asked. */
  readonly hasPermissions: boolean | null;
  readonly kind: MediaKind;
  /** A chosen photo or video is being made ready, which takes a while for a large one. */
  readonly isTaking: boolean;
}

const listOf = (kind: MediaKind) =>
  new PagedList<CameraRollAsset>({
    name: `the ${kind}s of the phone`,
    keyOf: ({ uri }) => uri,
    load: async ({ offset }) => {
      const rows = await readCameraRoll(kind, offset, PAGE_SIZE);
      // A full page means that more may follow. With 12 photos the pages hold 6, 6 and 0, and only
      // the empty one ends the list.
      return { rows, hasMore: rows.length === PAGE_SIZE };
    },
  });

/** The photos and videos on the phone. A press on one opens the page that sends it. */
export class CameraRoll extends Presenter<State> {
  private readonly lists = { photo: listOf("photo"), video: listOf("video") };

  constructor(
    private readonly navigation: Navigation,
    private readonly threadId: number,
    private readonly onShareMediaClose: () => void,
    private readonly onSendMedia: () => void,
  ) {
    // Without a camera roll there is nothing to ask for, so the permissions count as given and
    // `onStart` loads no list.
    super({ hasPermissions: HAS_CAMERA_ROLL ? null : true, kind: "photo", isTaking: false });
  }

  get list(): PagedList<CameraRollAsset> {
    return this.lists[this.state.kind];
  }

  protected override onStart(): void {
    if (HAS_CAMERA_ROLL) {
      this.ask();
    }
  }

  /** Asks the member for the permissions that are missing. */
  private async isAllowed(): Promise<boolean> {
    // The member is asked only if the check fails, and `mayReadCameraRoll` has the last word even
    // after a yes.
    return (
      ((await ConversationController.hasPermissions()) ||
        (await ConversationController.requestPermissions())) &&
      mayReadCameraRoll()
    );
  }

  private async ask(): Promise<boolean> {
    this.change({ hasPermissions: null });
    // An error while asking counts as a refusal, so the state doesn't stay at null.
    const hasPermissions = await this.whileHere(this.isAllowed()).catch((error: unknown) => {
      console.error("Could not ask for the photos of the phone", error);
      return false;
    });
    this.change({ hasPermissions });
    if (hasPermissions) {
      this.list.load();
    }
    return hasPermissions;
  }

  readonly onPressDeniedPermissions = this.action("ask for the photos again", async () => {
    if (Utils.isIos()) {
      this.navigation.navigate(Path.PATH_IOS_PERMISSIONS, { permissionType: "photo" });
      return;
    }
    if (await this.ask()) {
      return;
    }
    const camera = await Permissions.check(Permissions.PERMISSION_CAMERA);
    const hasCamera = camera === Permissions.STATUS_AUTHORIZED;
    if (!hasCamera) {
      await this.offerSettings(DialogFactory.createFailedCameraPermissionsDialog());
    }
    const photos = await Permissions.check(Permissions.PERMISSION_PHOTOS);
    // With the camera allowed, the photos must be why `ask` failed, so their dialog is shown
    // whatever the status says. Without the camera, it follows the camera's dialog only if the
    // photos aren't authorized either.
    if (hasCamera || photos !== Permissions.STATUS_AUTHORIZED) {
      await this.offerSettings(DialogFactory.createFailedPhotoPermissionsDialog());
    }
  });

  private async offerSettings(
    dialog: ReturnType<typeof DialogFactory.createFailedPhotoPermissionsDialog>,
  ): Promise<void> {
    const { action } = await this.whileHere(dialog.show());
    if (action) {
      await Permissions.openSettings();
    }
  }

  readonly onPressSwitchCameraRoll = (): void => {
    this.change({ kind: this.state.kind === "photo" ? "video" : "photo" });
    // `list` already means the new kind here, because the state was changed first. A list loaded
    // earlier is shown again as it is.
    if (!this.list.state.isLoaded) {
      this.list.load();
    }
  };

  /** Opens the system's own library. */
  readonly onPressCameraRollButton = (): Promise<void> =>
    this.take(() => chooseMedia(this.state.kind));

  /**
   * The uri known to the list goes along as `libraryId`, beside the uri of the prepared asset. A
   * choice from the system's library has no such id.
   */
  readonly onPressSelectAsset = (asset: CameraRollAsset): Promise<void> =>
    this.take(() => prepareAsset(asset), asset.uri);

  /**
   * The handlers above read this field only when pressed, so it may be defined after them.
   */
  private readonly take = this.action(
    "take a photo or video of the phone",
    async (choose: () => Promise<CameraRollAsset | null>, libraryId?: string) => {
      this.change({ isTaking: true });
      try {
        const asset = await this.whileHere(choose());
        // Null means that nothing was chosen: the page stays as it is.
        if (asset) {
          this.share(asset, libraryId);
        }
      } catch (error) {
        tellFailure(error);
        // The member has been told by now; throwing again lets `action` learn of the failure too.
        throw error;
      } finally {
        this.change({ isTaking: false });
      }
    },
  );

  private share({ kind, uri }: CameraRollAsset, libraryId?: string): void {
    const { onShareMediaClose, onSendMedia, threadId } = this;
    // The media picker is closed before the next page opens, and the same callback is handed on as
    // `onClose`.
    onShareMediaClose();
    this.navigation.navigate(Path.PATH_INBOX_MEDIASHARING, {
      threadId,
      dataPhoto: kind === "photo" ? { uri } : null,
      dataVideo: kind === "video" ? { uri } : null,
      libraryId,
      onClose: onShareMediaClose,
      onSend: onSendMedia,
    });
  }
}
