import { Permissions } from "../../../core/Permissions";
import { Presenter } from "../../../core/Presenter";
import { hasCamera } from "../../../platform/photoPicker";
import { tellRefused } from "../ownPhotos";

interface State {
  readonly status: "asking" | "granted" | "refused" | "missing";
  /** The permissions that the member hasn't given. */
  readonly refused: readonly string[];
  /** The camera could not be opened, for example because another program has it. */
  readonly hasFailed: boolean;
}

/** Whether there is a camera, whether the member lets the app use it, and whether it opens. */
export class CameraAccess extends Presenter<State> {
  private hasAsked = false;

  /** `permissions`: all that the page needs. */
  constructor(private readonly permissions: readonly string[]) {
    super({ status: "asking", refused: [], hasFailed: false });
  }

  /**
   * Called each time that the member gets to see the camera's page. The first time it asks for the
   * permissions. Later it only checks whether they have been granted in the system's settings.
   */
  readonly look = this.action("look for a camera", async () => {
    if (this.state.status !== "granted") {
      await this.find(this.hasAsked ? Permissions.check : Permissions.request);
    }
  });

  /** Called when the member presses "try again". */
  readonly askAgain = this.action("ask for the camera again", async () => {
    this.change({ status: "asking", hasFailed: false });
    await this.find(Permissions.request);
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

  private async find(ask: typeof Permissions.check): Promise<void> {
    if (!(await hasCamera())) {
      this.change({ status: "missing" });
      return;
    }
    this.hasAsked = true;
    const refused: string[] = [];
    // One after the other: a phone can only ask one question at a time.
    for (const permission of this.permissions) {
      if ((await ask(permission)) !== Permissions.STATUS_AUTHORIZED) {
        refused.push(permission);
      }
    }
    this.change({ status: refused.length === 0 ? "granted" : "refused", refused });
  }
}
