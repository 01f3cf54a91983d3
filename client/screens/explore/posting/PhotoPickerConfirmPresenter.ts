import { ExploreController, PopupFactory } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { type ChosenPhoto, Photo } from "../../../model/photos";
import { InstagramTag } from "../../../model/stories";
import { squareForInstagram } from "../../../platform/instagramApp";
import { InstagramWebClient } from "./InstagramWebClient";
import { PhotoPost } from "./PhotoPost";
import { trackPosting } from "./trackPosting";

interface State {
  readonly description: string;
  /** Instagram's app is there to take the photo as well. */
  readonly instagramAvailable: boolean;
  readonly boostOnInstagramEnabled: boolean;
  readonly isLoadingTags: boolean;
  /** Suggested ones, and those that the member has added. */
  readonly tags: readonly InstagramTag[];
  readonly instagramAddTagVisible: boolean;
  readonly firstInExploreEnabled: boolean;
  readonly isPosting: boolean;
}

const hashtagsOf = (tags: readonly InstagramTag[]) => [
  ...new Set(tags.map(({ tag }) => `#${tag ?? ""}`)),
];

async function squareOf(photo: ChosenPhoto | Photo): Promise<string | null> {
  const path = photo instanceof Photo ? photo.fullUrl : photo.path;
  try {
    return path && (await squareForInstagram(path));
  } catch (error) {
    console.error("Could not cut a photo for Instagram", error);
    return null;
  }
}

/** Buys the first place in explore. The purchase shows its own dialogs. */
async function becomeFirst(): Promise<boolean> {
  try {
    const isFirst = (await ExploreController.addFirstInExplore()).success === true;
    trackPosting("EXPLORE", `FIRST_IN_EXPLORE_${isFirst ? "SUCCESS" : "FAILED"}`);
    return isFirst;
  } catch (error) {
    console.error("Could not buy the first place in explore", error);
    return false;
  }
}

/** The last step before a photo is posted to explore. */
export class PhotoPickerConfirmPresenter extends Presenter<State> {
  private readonly post: PhotoPost;
  private selectedTags: readonly InstagramTag[] = [];
  private hasSuggestions = false;
  private isPosted = false;

  constructor(
    private readonly navigation: Navigation,
    private readonly photo: ChosenPhoto | Photo,
    private readonly hasExploreInstagram: boolean,
  ) {
    super({
      description: (photo instanceof Photo && photo.photoDescription) || "",
      instagramAvailable: false,
      boostOnInstagramEnabled: false,
      isLoadingTags: false,
      tags: [],
      instagramAddTagVisible: false,
      firstInExploreEnabled: false,
      isPosting: false,
    });
    this.post = new PhotoPost(photo);
  }

  protected override onStart(): void {
    if (this.hasExploreInstagram && Utils.isAndroid()) {
      InstagramWebClient.check().then((instagramAvailable) => this.change({ instagramAvailable }));
    }
  }

  readonly onDescriptionTextareaChange = (description: string): void =>
    this.change({ description });

  readonly onBoostInstagramChange = (boostOnInstagramEnabled: boolean): void => {
    this.change({ boostOnInstagramEnabled });
    // The list is drawn anew, with all tags selected.
    this.selectedTags = this.state.tags;
    if (boostOnInstagramEnabled && !this.hasSuggestions) {
      this.suggestTags();
    }
  };

  /** This may first ask the member whether the app may know where they are. */
  private readonly suggestTags = this.action("suggest hashtags", async () => {
    this.change({ isLoadingTags: true });
    try {
      const suggested = (await this.whileHere(ExploreController.getInstagramTags())) ?? [];
      this.hasSuggestions = suggested.length > 0;
      this.addTags(suggested);
    } finally {
      this.change({ isLoadingTags: false });
    }
  });

  private addTags(tags: readonly InstagramTag[]): void {
    this.selectedTags = [...this.selectedTags, ...tags];
    this.change({ tags: [...this.state.tags, ...tags] });
  }

  readonly onBoostInstagramTagsSelectedChange = (selection: readonly InstagramTag[]): void => {
    this.selectedTags = selection;
  };

  readonly onAddTagButtonClick = (): void => this.change({ instagramAddTagVisible: true });
  readonly onAddTagCancelClick = (): void => this.change({ instagramAddTagVisible: false });

  readonly onAddTag = (tag: string): void => {
    this.onAddTagCancelClick();
    if (!this.selectedTags.some((selected) => selected.tag === tag)) {
      this.addTags([Object.assign(new InstagramTag(), { tag })]);
    }
  };

  readonly onFirstInExploreChange = (firstInExploreEnabled: boolean): void => {
    if (firstInExploreEnabled) {
      trackPosting("EXPLORE", "FIRST_IN_EXPLORE");
    }
    this.change({ firstInExploreEnabled });
  };

  readonly onConfirmButtonClick = this.action("post a photo", async () => {
    if (this.isPosted) {
      // The page is on its way out.
      return;
    }
    this.change({ isPosting: true });
    try {
      await this.send();
    } finally {
      this.change({ isPosting: false });
    }
  });

  private readonly caption = (): string => {
    const { description, boostOnInstagramEnabled } = this.state;
    return boostOnInstagramEnabled
      ? `${description} ${hashtagsOf(this.selectedTags).join(" ")}`
      : description;
  };

  private async send(): Promise<void> {
    if (!(await this.post.store(this.caption))) {
      return;
    }
    this.isPosted = true;
    // On a slow line the member has had time to change their mind, also about what costs something.
    const { description, boostOnInstagramEnabled, firstInExploreEnabled } = this.state;
    const picture = boostOnInstagramEnabled ? await squareOf(this.photo) : null;
    // Nothing is bought or opened behind the back of a member who has gone on to another page.
    const isFirst = firstInExploreEnabled && this.navigation.isFocused() && (await becomeFirst());
    if (!isFirst) {
      this.showFeedback();
    }
    if (!this.navigation.isFocused()) {
      // When they come back, they don't find the steps of a finished post either.
      this.navigation.popToTop();
      return;
    }
    this.navigation.navigate(Path.PATH_GAME);
    if (boostOnInstagramEnabled) {
      // Last, because it leaves the app.
      await InstagramWebClient.create(picture, description, hashtagsOf(this.selectedTags));
    }
  }

  private showFeedback(): void {
    PopupFactory.createToastPopup(Translation.get("explore.photo_added_to_explore")).show();
  }
}
