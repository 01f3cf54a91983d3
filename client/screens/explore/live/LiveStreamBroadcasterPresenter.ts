import { ExploreController } from "../../../controllers";
import { isInFront, onFrontChange } from "../../../core/inFront";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import type { ExploreStartLiveStreamResponse } from "../../../model/liveStreams";
import { currentAppState } from "../../../platform/appState";
import { dismissKeyboard } from "../../../platform/keyboard";
import { check } from "../../common/check";
import type { ShareWay } from "../../common/shareStream";
import { tellFailure } from "../../common/tellFailure";
import { BroadcastArrivals } from "./BroadcastArrivals";
import { FanTally, type StreamSummary } from "./FanTally";
import type { LivePublisher } from "./LivePublisher";
import { stayInRoom } from "./openRoom";
import { RoomLog } from "./RoomLog";

interface State {
  readonly mode: "idle" | "loading" | "countdown" | "broadcasting" | "ended" | "kicked";
  /** The last start has failed. */
  readonly hasFailed: boolean;
  /** The messages and likes of the stream that is running. */
  readonly log: RoomLog | null;
  /** The address of the stream that is running, and the link by which others get there. */
  readonly stream: ExploreStartLiveStreamResponse | null;
  readonly isSharing: boolean;
  readonly dialog: "confirmEnd" | "linkCopied" | null;
  readonly message: string;
  /** The summary of the stream that has ended. */
  readonly summary: StreamSummary | null;
}

const IDLE: State = {
  mode: "idle",
  hasFailed: false,
  log: null,
  stream: null,
  isSharing: false,
  dialog: null,
  message: "",
  summary: null,
};

interface Given {
  readonly navigation: Navigation;
  readonly userId: number | null;
  readonly publisher: LivePublisher;
  /** Others can see the member from now on. */
  readonly onStartStreaming: () => void;
  /** The member is back at the offer to go live. */
  readonly onEndStreaming: () => void;
}

/** Everything that belongs to one stream and ends with it. */
interface Broadcast {
  readonly log: RoomLog;
  readonly arrivals: BroadcastArrivals;
  readonly fans: FanTally;
  readonly leaveRoom: () => void;
}

/** The member's own live stream, from the offer to go live to the summary. */
export class LiveStreamBroadcasterPresenter extends Presenter<State> {
  /** Null while nobody can see the member. */
  private broadcast: Broadcast | null = null;

  constructor(private readonly given: Given) {
    super(IDLE);
  }

  protected override onStart(): void {
    this.untilEnd(onFrontChange(this.given.navigation, this.look));
  }

  private get ownId(): string {
    return String(this.given.userId);
  }

  // From the start to the end

  readonly goLive = this.action("go live", async () => {
    this.change({ ...IDLE, mode: "loading" });
    try {
      this.enter(await this.publish());
    } catch (error) {
      this.change({ ...IDLE, hasFailed: true });
      throw error;
    }
  });

  private async publish(): Promise<ExploreStartLiveStreamResponse> {
    await this.given.publisher.start();
    try {
      const stream = await ExploreController.startLiveStream();
      if (stream?.success) {
        return stream;
      }
      throw new Error("The server has not taken the stream");
    } catch (error) {
      this.stopPublishing();
      throw error;
    }
  }

  private enter(stream: ExploreStartLiveStreamResponse): void {
    const log = new RoomLog(this.given.userId);
    const arrivals = new BroadcastArrivals(log);
    const fans = new FanTally(this.given.userId);
    const leaveRoom = stayInRoom({
      address: stream.ws ?? "",
      onMessage: (text, from) => {
        log.say(text, from);
        fans.onMessage(from);
      },
      onLike: (from) => {
        log.like(from);
        fans.onLike(from);
      },
      onShare: () => log.share(),
      onJoin: arrivals.onJoin,
      onLeave: arrivals.onLeave,
      onKick: () => this.end("kicked"),
      onClosed: this.finish,
    });
    this.broadcast = { log, arrivals, fans, leaveRoom };
    this.change({ mode: "countdown", stream, log });
    this.given.onStartStreaming();
    // The member may have gone while it started.
    this.untilEnd(this.stop);
    this.look();
  }

  readonly onElapsed = (): void => this.change({ mode: "broadcasting" });

  /**
   * Ends the stream once the member has left the page: nobody should be watched without knowing it.
   * They may only go to another app to share the stream there.
   */
  private readonly look = (): void => {
    const isSharingOutside = this.state.isSharing && currentAppState() !== "active";
    if (!this.broadcast || isInFront(this.given.navigation) || isSharingOutside) {
      return;
    }
    this.finish();
  };

  private readonly finish = (): void => {
    if (this.state.mode === "broadcasting") {
      this.end("ended");
    } else {
      this.stop();
      this.close();
    }
  };

  private end(mode: "ended" | "kicked"): void {
    if (!this.broadcast) {
      return;
    }
    const { arrivals, fans } = this.broadcast;
    this.stop();
    const summary = fans.summarize(arrivals.everybody);
    this.change({ ...IDLE, mode, summary });
  }

  private readonly stop = (): void => {
    const { broadcast } = this;
    if (broadcast) {
      this.broadcast = null;
      broadcast.leaveRoom();
      broadcast.arrivals.close();
      broadcast.log.close();
      this.stopPublishing();
    }
  };

  private async stopPublishing(): Promise<void> {
    this.given.publisher.stop();
    try {
      await ExploreController.stopLiveStream();
    } catch (error) {
      console.error("Could not tell that a live stream has ended", error);
    }
  }

  /** Back to the offer. */
  readonly close = (): void => {
    this.change(IDLE);
    this.given.onEndStreaming();
  };

  readonly askToEnd = (): void => {
    dismissKeyboard();
    this.change({ dialog: "confirmEnd" });
  };

  readonly confirmEnd = (): void => this.end("ended");

  readonly closeDialog = (): void => this.change({ dialog: null });

  // What the streamer says and shares

  readonly type = (message: string): void => this.change({ message });

  readonly send = this.action("write in the own live stream", async () => {
    const { message } = this.state;
    if (!message.trim()) {
      return;
    }
    try {
      const answer = await this.whileHere(
        ExploreController.sendLiveStreamMessage(this.ownId, message.trim()),
      );
      check(answer?.success === true);
      if (this.state.message.startsWith(message)) {
        // What was typed since then is the next message.
        this.change({ message: this.state.message.slice(message.length) });
      }
    } catch (error) {
      tellFailure(error);
      throw error;
    }
  });

  readonly openShare = (): void => this.change({ isSharing: true });

  readonly onPressOverlay = (): void => {
    dismissKeyboard();
    this.change({ isSharing: false });
  };

  readonly onShared = (way: ShareWay): void => {
    if (way === "link") {
      this.change({ isSharing: false, dialog: "linkCopied" });
    }
    ExploreController.sharedLiveStream(this.ownId).catch((error) =>
      console.error("Could not tell that a live stream was shared", error),
    );
  };
}
