import { ExploreController } from "../../../controllers";
import type { Story } from "../../../model/stories";
import { openRoom, type RoomListeners } from "./openRoom";

/** A room that closes sooner than this has never really let the member in. */
const LASTING_MS = 5000;

interface ViewingListeners extends Omit<RoomListeners, "onKick"> {
  readonly onOpen: () => void;
  /** The stream has ended. */
  readonly onOver: () => void;
  /** There is no connection; `retry` tries it again. */
  readonly onFail: () => void;
}

/**
 * One visit to a live stream: from the call that announces the viewer to the one that says they
 * have left.
 */
export class LiveViewing {
  private leaveRoom = () => {};
  private isAnnouncing = false;
  private hasEnded = false;
  /** The room has closed, and is being opened once more. */
  private isReturning = false;
  private openedAt = 0;

  constructor(
    private readonly story: Story,
    private readonly listeners: ViewingListeners,
  ) {
    this.announce();
  }

  readonly retry = (): void => {
    this.isReturning = false;
    this.announce();
  };

  /** Ends the visit. No listener is called any more. */
  leave(): void {
    if (this.hasEnded) {
      return;
    }
    this.hasEnded = true;
    this.leaveRoom();
    if (!this.isAnnouncing) {
      this.tellLeft();
    }
  }

  private get identifier(): string {
    return this.story.identifier ?? "";
  }

  private async announce(): Promise<void> {
    if (this.isAnnouncing || this.hasEnded) {
      return;
    }
    this.isAnnouncing = true;
    let isOn: boolean | null = null;
    try {
      const answer = await ExploreController.startViewingLiveStream(this.identifier);
      isOn = answer?.success === true;
    } catch (error) {
      console.error("Could not begin to watch a live stream", error);
    }
    this.isAnnouncing = false;
    if (this.hasEnded) {
      // This waits for the answer: sent earlier, it could have overtaken the first call, and the
      // member would count as a viewer for good.
      this.tellLeft();
    } else if (isOn === null) {
      this.listeners.onFail();
    } else if (isOn) {
      this.enter();
    } else {
      this.hasEnded = true;
      this.listeners.onOver();
    }
  }

  private enter(): void {
    this.leaveRoom = openRoom({
      ...this.listeners,
      address: this.story.liveStream?.ws ?? "",
      onOpen: () => {
        this.openedAt = Date.now();
        this.listeners.onOpen();
      },
      onKick: (userId) => {
        if (userId === this.story.userId) {
          this.leave();
          this.listeners.onOver();
        }
      },
      onEnd: this.comeBack,
    });
  }

  /**
   * The room has closed. Only the server knows whether the stream is over or the line was cut, so
   * that it is asked once more.
   */
  private readonly comeBack = (): void => {
    const hasLasted = this.openedAt > 0 && Date.now() - this.openedAt > LASTING_MS;
    this.openedAt = 0;
    if (this.isReturning && !hasLasted) {
      this.listeners.onFail();
      return;
    }
    this.isReturning = true;
    this.announce();
  };

  private async tellLeft(): Promise<void> {
    try {
      await ExploreController.stopViewingLiveStream(this.identifier);
    } catch (error) {
      console.error("Could not tell that the member has left a live stream", error);
    }
  }
}
