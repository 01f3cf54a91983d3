import { Utils } from "../../core/Utils";

/** Ignores presses while the call that an earlier one started still runs. */
export class PressGuard {
  private isWaiting = false;

  /** A call that fails later has to report that itself: here it only ends the waiting. */
  readonly run = (call: (() => unknown) | null | undefined): void => {
    if (!call || this.isWaiting) {
      return;
    }
    this.isWaiting = true;
    const release = () => {
      this.isWaiting = false;
    };
    try {
      const result = call();
      if (Utils.isPromise(result)) {
        result.then(release, release);
      } else {
        release();
      }
    } catch (error) {
      release();
      console.error("A press failed", error);
    }
  };
}
