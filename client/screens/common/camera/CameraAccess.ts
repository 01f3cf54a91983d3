import { Permissions } from "../../../core/Permissions";
import { Presenter } from "../../../core/Presenter";
import { hasCamera } from "../../../platform/photoPicker";
import { tellRefused } from "../ownPhotos";

interface State {
  readonly status: "asking" | "granted" | "refused" | "missing";
}

const isGranted = (status: string) => status === Permissions.STATUS_AUTHORIZED;

/** Whether there is a camera, and whether the member lets the app use it. */
export class CameraAccess extends Presenter<State> {
  private hasAsked = false;

  /** `permissions`: all that the page needs. */
  constructor(private readonly permissions: readonly string[]) {
    super({ status: "asking" });
  }

  /**
   * For each time that the member sees the page of the camera. It asks them once by itself; later it
   * finds out whether they have changed their mind in the system's settings.
   */
  readonly look = this.action("look for a camera", async () => {
    if (this.state.status === "granted") {
      return;
    }
    if (!(await hasCamera())) {
      this.change({ status: "missing" });
    } else if (this.hasAsked) {
      const answers = await Promise.all(this.permissions.map(Permissions.check));
      this.take(answers.every(isGranted));
    } else {
      await this.ask();
    }
  });

  readonly askAgain = this.action("ask for the camera again", async () => {
    await this.ask();
    if (this.state.status === "refused") {
      await tellRefused("CAMERA");
    }
  });

  private async ask(): Promise<void> {
    this.hasAsked = true;
    this.change({ status: "asking" });
    let hasAll = true;
    for (const permission of this.permissions) {
      // One after the other: a phone shows one question at a time, and none for what it has granted.
      hasAll = isGranted(await Permissions.request(permission)) && hasAll;
    }
    this.take(hasAll);
  }

  private take(isAllowed: boolean): void {
    this.change({ status: isAllowed ? "granted" : "refused" });
  }
}
