import type { Navigation } from "../../../core/Navigation";
import type { PhotoBoxResponse, PhotoBoxStyle } from "../../../core/pageParams";

type Action = PhotoBoxResponse["action"];

interface Given {
  readonly navigation: Navigation;
  readonly boxStyle?: PhotoBoxStyle;
  readonly handleResponse?: (response: PhotoBoxResponse) => void;
}

/**
 * Tells whoever has opened the photos what the member does there. To the explore game a vote is its own:
 * it hears of it once its card is in sight again, and of none when there was none.
 */
export class PhotoBoxAnswers {
  private heldVote: Action = null;
  private isHere = false;

  constructor(private readonly given: Given) {}

  /** The page is there; what is returned says that it has gone. */
  readonly start = (): (() => void) => {
    this.isHere = true;
    return () => {
      this.isHere = false;
      if (this.isForGame) {
        this.tell(this.heldVote);
      }
    };
  };

  private get isForGame(): boolean {
    return this.given.boxStyle === "DISCOVER";
  }

  /** What has gone wrong at the opener must not look like a failure of the server. */
  tell(action: Action): void {
    try {
      this.given.handleResponse?.({ action });
    } catch (error) {
      console.error("Could not tell what was done with the photos", error);
    }
  }

  /** A late answer closes no other page. */
  leave(): void {
    if (this.isHere) {
      this.given.navigation.goBack();
    }
  }

  readonly close = (): void => {
    this.leave();
    this.tell("CLOSE");
  };

  vote(action: "LIKE" | "DISLIKE" | "SUPERLIKE"): void {
    if (this.isForGame) {
      // The first one closes the photos: an answer that comes while they leave is no vote.
      this.heldVote ??= action;
      this.leave();
      return;
    }
    this.tell(action);
    if (action === "SUPERLIKE") {
      this.leave();
    }
  }
}
