import type { Navigation } from "../../../core/Navigation";
import type { PhotoBoxResponse, PhotoBoxStyle } from "../../../core/pageParams";

type Action = PhotoBoxResponse["action"];

interface Given {
  readonly navigation: Navigation;
  readonly boxStyle?: PhotoBoxStyle;
  readonly handleResponse?: (response: PhotoBoxResponse) => void;
}

/**
 * Tells the page that has opened the photos what the member does there. The explore game hears of a
 * vote only once the photos have closed and its card is in sight again; if there was no vote, it
 * hears `null`.
 */
export class PhotoBoxAnswers {
  private heldVote: Action = null;
  private isHere = false;

  constructor(private readonly given: Given) {}

  /** Called when the page opens. What it returns is called when the page has gone. */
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

  /** An error in the opener's own code must not look like a refusal of the server. */
  tell(action: Action): void {
    try {
      this.given.handleResponse?.({ action });
    } catch (error) {
      console.error("Could not tell what was done with the photos", error);
    }
  }

  /** Closes the page, unless the member has left it: a late answer would close another one. */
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
      // The first vote closes the photos. A like that is answered while they close doesn't count.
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
