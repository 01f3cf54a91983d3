/*
 * Holds the text of a hashtag search together with its results, and passes the chosen tag to the
 * owner. `type` stores the text and then searches, while `add` works on the stored text.
 */
import { ExploreController } from "../../../controllers";
import { EventHandler } from "../../../core/EventHandler";
import { Presenter } from "../../../core/Presenter";
import type { InstagramTag } from "../../../model/stories";

const MOST_RESULTS = 20;

interface State {
  readonly tag: string;
  readonly results: readonly InstagramTag[];
}

interface Owner {
  readonly onBackClick: () => void;
  /** The tag comes without its "#". */
  readonly onTagAdd: (tag: string) => void;
}

/** Finds hashtags by their beginning. */
export class InstagramTagSearchPresenter extends Presenter<State> {
  constructor(private readonly owner: Owner) {
    super({ tag: "", results: [] });
  }

  protected override onStart(): void {
    this.untilEnd(
      EventHandler.addBackAndroidListener(() => {
        // True tells Android that the press has been dealt with, so that it doesn't leave the page
        // as well.
        this.owner.onBackClick();
        return true;
      }),
    );
  }

  readonly type = async (tag: string): Promise<void> => {
    // Stored before the request, because the check after the `await` compares against it.
    this.change({ tag });
    if (tag === "") {
      this.change({ results: [] });
      return;
    }
    try {
      const results = await ExploreController.searchInstagramTags(tag, MOST_RESULTS);
      // Results for an older text come too late.
      if (this.state.tag === tag) {
        this.change({ results: results ?? [] });
      }
    } catch (error) {
      // The results found before stay in the list.
      console.error("Could not search for hashtags", error);
    }
  };

  /** Whoever types "#sun" means the tag "sun". */
  readonly add = (): void => {
    // Removes the leading run of spaces and "#", then all other spaces: "  # summer sun " becomes
    // "summersun". A later "#" stays, as in "c#".
    const tag = this.state.tag.replace(/^[\s#]+|\s/g, "");
    if (tag) {
      this.owner.onTagAdd(tag);
    }
  };
}
