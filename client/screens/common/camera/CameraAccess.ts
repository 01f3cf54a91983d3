import { Permissions } from "../../../core/Permissions";
import { Presenter } from "../../../core/Presenter";
import { hasCamera } from "../../../platform/photoPicker";
import { tellRefused } from "../ownPhotos";

interface State {
  readonly status: "asking" | "granted" | "refused" | "missing";
  /** The camera could not be opened, for example because another program has it. */
  readonly hasFailed: boolean;
}

const isGranted = (status: string) => status === Permissions.STATUS_AUTHORIZED;

/** Whether there is a camera, whether the member lets the app use it, and whether it opens. */
export class CameraAccess extends Presenter<State> {
  private hasAsked = false;

  /** `permissions`: all that the page needs. */
  constructor(private readonly permissions: readonly string[]) {
    super({ status: "asking", hasFailed: false });
  }

  /**
   * Called each time that the member gets to see the camera's page. The first time it asks for the
   * permissions. Later it only checks whether they have been granted in the system's settings.
   */
  readonly look = this.action("look for a camera", async () => {
    if (this.state.status !== "granted") {
      await this.find(this.hasAsked ? this.check : this.request);
    }
  });

  /** Called when the member presses "try again". */
  readonly askAgain = this.action("ask for the camera again", async () => {
    this.change({ status: "asking", hasFailed: false });
    await this.find(this.request);
    if (this.state.status === "refused") {
      await tellRefused("CAMERA");
    }
  });

  readonly onFail = (error: unknown): void => {
    console.warn("Could not open the camera", error);
    this.change({ hasFailed: true });
  };

  /** Lets the camera be opened again: by now another program may have released it. */
  forgetFailure(): void {
    this.change({ hasFailed: false });
  }

  private async find(isAllowed: () => Promise<boolean>): Promise<void> {
    if (!(await hasCamera())) {
      this.change({ status: "missing" });
    } else {
      this.change({ status: (await isAllowed()) ? "granted" : "refused" });
    }
  }

  private readonly check = async (): Promise<boolean> =>
    (await Promise.all(this.permissions.map(Permissions.check))).every(isGranted);

  /** One after the other: a phone can only ask one question at a time. */
  private readonly request = async (): Promise<boolean> => {
    this.hasAsked = true;
    let hasAll = true;
    for (const permission of this.permissions) {
      hasAll = isGranted(await Permissions.request(permission)) && hasAll;
    }
    return hasAll;
  };
}
