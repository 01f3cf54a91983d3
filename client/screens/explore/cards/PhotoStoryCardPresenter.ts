import type { UnsentText } from "../../../api/cache/UnsentText";
import { Presenter } from "../../../core/Presenter";
import type { Story } from "../../../model/stories";
import { ExploreCardConstants } from "../ExploreCardConstants";
import { giveBack, wordsTo } from "../wordsTo";

const { MESSAGE_TYPE_PHOTOCOMMENT } = ExploreCardConstants;

/** What the card tells its owner. These functions never change while the card is there. */
export interface PhotoStoryCardEvents {
  readonly story: Story;
  readonly onPressPerson: (story: Story) => void;
  readonly onHoldStart: (story: Story) => void;
  readonly onHoldEnd: (story: Story) => void;
  /** Each answers whether the vote counts. */
  readonly onPressLike: (story: Story) => Promise<boolean>;
  readonly onPressSuperLike: (story: Story) => Promise<boolean>;
  /**
   * Answers whether the message was sent. It is about the photo of the last `onPhotoIndexChanged`.
   */
  readonly onPressSendMessage: (
    type: typeof MESSAGE_TYPE_PHOTOCOMMENT,
    story: Story,
    text: string,
  ) => Promise<boolean>;
  readonly onPhotoIndexChanged: (
    identifier: Story["identifier"],
    index: number,
    typing: boolean,
  ) => void;
  /** Whether there are words in the message field that wait to be sent. */
  readonly onDraftChanged: (story: Story, hasDraft: boolean) => void;
}

interface State {
  /** A photo has come, or can't be had. */
  readonly isReady: boolean;
  readonly photoIndex: number;
  readonly isTyping: boolean;
  readonly message: string;
  readonly liked: boolean;
  readonly superLiked: boolean;
}

/** Remembers what the member does on the card of one story. */
export class PhotoStoryCardPresenter extends Presenter<State> {
  private isHeld = false;
  private isTurning = false;
  private readonly words: UnsentText;

  constructor(private readonly events: PhotoStoryCardEvents) {
    const words = wordsTo(events.story);
    super({
      isReady: !events.story.photos?.length,
      photoIndex: 0,
      isTyping: false,
      message: words.text,
      liked: false,
      superLiked: false,
    });
    this.words = words;
  }

  readonly getReady = () => {
    if (!this.state.isReady) {
      this.change({ isReady: true });
    }
  };

  showPhoto(photoIndex: number): void {
    if (photoIndex !== this.state.photoIndex) {
      this.change({ photoIndex });
      this.tellPlace();
    }
  }

  readonly beginTyping = () => {
    this.change({ isTyping: true });
    this.tellPlace();
  };

  readonly endTyping = () => {
    this.change({ isTyping: false });
    this.tellPlace();
  };

  readonly type = (message: string) => {
    this.words.text = message;
    this.show(message);
  };

  private show(message: string): void {
    this.change({ message });
    this.tellDraft();
  }

  /** Tells everything again, since the owner forgets it when another card comes on top. */
  tellAgain(): void {
    this.tellPlace();
    this.tellDraft();
  }

  /** False once a failed message is back in the field; null if there is nothing to send. */
  send(): Promise<boolean> | null {
    return this.state.message.trim() ? this.sendMessage(this.state.message) : null;
  }

  readonly like = this.action("like a member", async () => {
    if (await this.whileHere(this.events.onPressLike(this.events.story))) {
      this.change({ liked: true });
    }
  });

  readonly superLike = this.action("super like a member", async () => {
    if (await this.whileHere(this.events.onPressSuperLike(this.events.story))) {
      this.change({ superLiked: true });
    }
  });

  openPerson(): void {
    this.events.onPressPerson(this.events.story);
  }

  hold(): void {
    this.isHeld = true;
    this.events.onHoldStart(this.events.story);
  }

  /** Keeps the card from leaving while a finger turns its photos. */
  turn(isTurning: boolean): void {
    const { story, onHoldStart, onHoldEnd } = this.events;
    this.isTurning = isTurning;
    (isTurning ? onHoldStart : onHoldEnd)(story);
  }

  /** Answers whether the finger had held the photo. */
  letGo(): boolean {
    const wasHeld = this.isHeld;
    this.isHeld = false;
    if (wasHeld && !this.isTurning) {
      this.events.onHoldEnd(this.events.story);
    }
    return wasHeld;
  }

  private async sendMessage(message: string): Promise<boolean> {
    const { story, onPressSendMessage } = this.events;
    // Only the field is emptied. `words` keeps the message until it is sent: the app may end
    // before.
    this.show("");
    const wasSent = await this.whileHere(
      onPressSendMessage(MESSAGE_TYPE_PHOTOCOMMENT, story, message),
    );
    if (!wasSent) {
      giveBack(this.words, message);
      this.show(this.words.text);
    }
    return wasSent;
  }

  private tellDraft(): void {
    this.events.onDraftChanged(this.events.story, this.state.message.trim() !== "");
  }

  private tellPlace(): void {
    const { photoIndex, isTyping } = this.state;
    this.events.onPhotoIndexChanged(this.events.story.identifier, photoIndex, isTyping);
  }
}
