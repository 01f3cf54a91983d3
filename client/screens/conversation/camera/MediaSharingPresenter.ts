import { ClipsController, ConversationController } from "../../../controllers";
import type { Path } from "../../../core/Path";
import { Permissions } from "../../../core/Permissions";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import { Utils } from "../../../core/Utils";
import { CameraCapturePresenter, type Capture } from "../../common/camera/CameraCapturePresenter";
import { shareOnce } from "../shareOnce";

interface State {
  /** The text that goes with the photo or video. */
  readonly message: string;
  /** The other member can look at it only once. */
  readonly isExpiringContent: boolean;
}

/** An iPhone itself asks for the microphone, as soon as a video needs it. */
const PERMISSIONS_OF_IPHONES = [Permissions.PERMISSION_PHOTOS, Permissions.PERMISSION_CAMERA];

type Given = PageProps<typeof Path.PATH_INBOX_MEDIASHARING>;

function chosenFrom({ dataPhoto, dataVideo }: Given): Capture | null {
  if (dataPhoto) {
    return { kind: "photo", path: dataPhoto.uri };
  }
  return dataVideo ? { kind: "video", path: dataVideo.uri } : null;
}

/** Sends a photo or a video into a conversation: a new one, or one that the member has chosen. */
export class MediaSharingPresenter extends Presenter<State> {
  /** The photo or video that the member had chosen before the page opened. */
  readonly chosen: Capture | null;
  readonly camera: CameraCapturePresenter;

  constructor(private readonly given: Given) {
    super({ message: "", isExpiringContent: given.isExpiringContent ?? false });
    this.chosen = chosenFrom(given);
    this.camera = new CameraCapturePresenter({
      cameraMode: "hybrid",
      startsWithFront: true,
      permissions: Utils.isIos() ? PERMISSIONS_OF_IPHONES : undefined,
      capture: this.chosen,
      onPressSend: this.share,
      onSent: given.navigation.goBack,
    });
  }

  protected override onStart(): void {
    this.untilEnd(this.camera.start());
  }

  readonly onChangeMessage = (message: string): void => this.change({ message });

  readonly onChangeExpiring = (isExpiringContent: boolean): void =>
    this.change({ isExpiringContent });

  /** Closes the camera when nothing was taken. */
  readonly onClosePress = (): void => {
    this.given.onClose?.();
    this.given.navigation.goBack();
  };

  /** Back to the camera, or to where the photo was chosen. */
  readonly onPressBackToRecord = (): void => {
    if (this.chosen) {
      this.given.navigation.goBack();
    } else {
      this.camera.onPressBackToRecord();
    }
  };

  private readonly share = async (capture: Capture): Promise<boolean> => {
    const { message, isExpiringContent } = this.state;
    const { threadId, libraryId = capture.path } = this.given;
    const isSent = await shareOnce(
      { threadId, look: capture.kind, name: [libraryId, isExpiringContent, message] },
      () => this.upload(capture, isExpiringContent, message),
    );
    if (isSent) {
      // Told also when the member has left meanwhile: the conversation has something new to show.
      this.given.onSend?.();
    }
    return isSent;
  };

  private async upload({ kind, path }: Capture, expiring: boolean, message: string) {
    const { threadId } = this.given;
    if (kind === "photo") {
      return ConversationController.sharePhoto(threadId, expiring, path, message);
    }
    const video = this.chosen ? path : await ClipsController.compress(path);
    return ConversationController.shareVideo(threadId, expiring, video, message);
  }
}
