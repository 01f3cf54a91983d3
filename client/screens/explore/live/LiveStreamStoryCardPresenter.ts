import { ExploreController, PersonRelation } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";
import type { Story } from "../../../model/stories";
import type { ShareWay } from "../../common/shareStream";
import { tell } from "../../common/tell";
import { ExploreCardConstants } from "../ExploreCardConstants";
import { putBefore } from "../wordsTo";
import { LiveViewing } from "./LiveViewing";
import { RoomLog } from "./RoomLog";
import { ViewerArrivals } from "./ViewerArrivals";

const { MESSAGE_TYPE_STREAMCOMMENT, MESSAGE_TYPE_STREAMMESSAGE } = ExploreCardConstants;

/** What the card tells its owner. */
export interface LiveStreamStoryCardEvents {
  readonly story: Story;
  /** Each answers whether the vote counts. */
  readonly onPressLike: (story: Story) => Promise<boolean>;
  readonly onPressSuperLike: (story: Story) => Promise<boolean>;
  /** Answers whether the words were sent. */
  readonly onPressSendMessage: (
    type: typeof MESSAGE_TYPE_STREAMCOMMENT | typeof MESSAGE_TYPE_STREAMMESSAGE,
    story: Story,
    text: string,
  ) => Promise<boolean>;
  readonly onTypingChanged: (story: Story, isTyping: boolean) => void;
  /** Whether there are words in the message field that wait to be sent. */
  readonly onDraftChanged: (story: Story, hasDraft: boolean) => void;
  readonly onStreamEnded: (story: Story) => void;
}

interface State {
  readonly content: "loading" | "broadcasting" | "ended" | "failed";
  /** The member has seen something of the stream. */
  readonly hasWatched: boolean;
  /** The ways to share the stream are there in place of the streamer. */
  readonly isSharing: boolean;
  readonly isTyping: boolean;
  readonly message: string;
  readonly liked: boolean;
  readonly superLiked: boolean;
}

/** The card of a live stream, as its viewer sees and uses it. */
export class LiveStreamStoryCardPresenter extends Presenter<State> {
  readonly log: RoomLog;
  private viewing: LiveViewing | null = null;
  private isSending = false;

  constructor(private readonly events: LiveStreamStoryCardEvents) {
    const { liveStream, userId } = events.story;
    super({
      content: liveStream?.isBroadCasting ? "loading" : "ended",
      hasWatched: false,
      isSharing: false,
      isTyping: false,
      message: "",
      liked: false,
      superLiked: false,
    });
    this.log = new RoomLog(userId, {
      viewers: liveStream?.viewers ?? 0,
      shares: liveStream?.shares ?? 0,
    });
  }

  /**
   * Called when the card comes on top with nothing over it. The returned function is called when
   * that ends.
   */
  readonly watchStream = (): (() => void) => {
    this.tellAgain();
    if (this.state.content === "ended") {
      return () => {};
    }
    const { log } = this;
    const arrivals = new ViewerArrivals(log);
    const viewing = new LiveViewing(this.events.story, {
      onOpen: () => this.change({ content: "broadcasting", hasWatched: true }),
      onOver: () => {
        arrivals.close();
        this.change({ content: "ended" });
        this.events.onStreamEnded(this.events.story);
      },
      onFail: () => this.change({ content: "failed" }),
      onMessage: (text, from) => log.say(text, from),
      onLike: (from) => log.like(from),
      onShare: () => log.share(),
      onJoin: arrivals.onJoin,
      onLeave: arrivals.onLeave,
    });
    this.viewing = viewing;
    return () => {
      viewing.leave();
      arrivals.close();
      log.close();
      if (this.state.content !== "ended") {
        this.change({ content: "loading" });
      }
    };
  };

  readonly retry = (): void => {
    this.change({ content: "loading" });
    this.viewing?.retry();
  };

  /** Tells everything again, since the owner forgets it when another card comes on top. */
  private tellAgain(): void {
    const { story, onTypingChanged, onStreamEnded } = this.events;
    onTypingChanged(story, this.state.isTyping);
    this.tellDraft();
    if (this.state.content === "ended") {
      onStreamEnded(story);
    }
  }

  private tellDraft(): void {
    this.events.onDraftChanged(this.events.story, this.state.message.trim() !== "");
  }

  // What the viewer does

  /** Everybody in the room sees each press; the streamer is liked once. */
  readonly like = (): void => {
    const { story } = this.events;
    ExploreController.likeLiveStream(story.identifier ?? "").catch((error) =>
      console.warn("A like has not reached a live room", error),
    );
    if (!this.state.liked && !PersonRelation.isMatch(story.relation)) {
      this.likeStreamer();
    }
  };

  private readonly likeStreamer = this.action("like a streamer", async () => {
    if (await this.whileHere(this.events.onPressLike(this.events.story))) {
      this.change({ liked: true });
    }
  });

  readonly superLike = this.action("super like a streamer", async () => {
    if (await this.whileHere(this.events.onPressSuperLike(this.events.story))) {
      this.change({ superLiked: true });
    }
  });

  readonly openShare = (): void => this.change({ isSharing: true });

  readonly closeShare = (): void => this.change({ isSharing: false });

  readonly onShared = (way: ShareWay): void => {
    ExploreController.sharedLiveStream(String(this.events.story.userId)).catch((error) =>
      console.error("Could not tell that a live stream was shared", error),
    );
    if (way === "link") {
      tell("explore.live_share_link_success");
    }
  };

  readonly setTyping = (isTyping: boolean): void => {
    this.change({ isTyping });
    this.events.onTypingChanged(this.events.story, isTyping);
  };

  readonly type = (message: string): void => {
    this.change({ message });
    this.tellDraft();
  };

  /** Null if there is nothing to send, or the last message is still on its way. */
  send(): Promise<void> | null {
    return this.state.message.trim() && !this.isSending ? this.sendMessage() : null;
  }

  private async sendMessage(): Promise<void> {
    const { content, message } = this.state;
    const { story, onPressSendMessage } = this.events;
    this.isSending = true;
    this.type("");
    const isSent = await this.whileHere(
      onPressSendMessage(
        content === "broadcasting" ? MESSAGE_TYPE_STREAMMESSAGE : MESSAGE_TYPE_STREAMCOMMENT,
        story,
        message,
      ),
    );
    this.isSending = false;
    if (!isSent) {
      this.type(putBefore(message, this.state.message));
    }
  }
}
