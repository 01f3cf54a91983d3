import { ClipsController } from "../../../controllers";
import type { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import type { Clip } from "../../../model/clips";
import { check } from "../../common/check";
import { tellFailure } from "../../common/tellFailure";

interface State {
  readonly media: Clip | null;
  /** The photo is in sight, or the video can begin. */
  readonly isThere: boolean;
}

/** A photo or video from a conversation, which its receiver may be able to see only once. */
export class MediaPlayPresenter extends Presenter<State> {
  private isOver = false;
  /** Whether the server knows that the photo or video was seen. */
  private isMarked = Promise.resolve(false);

  constructor(private readonly given: PageProps<typeof Path.PATH_INBOX_MEDIAPLAY>) {
    super({ media: null, isThere: false });
  }

  get isVideo(): boolean {
    return this.given.mediaType === "video";
  }

  /** Whether the member can't open the photo or video again after they have seen it. */
  private get isUsedUp(): boolean {
    return this.state.media?.expiring === true && !this.given.isOwner;
  }

  protected override onStart(): void {
    // The phone's back key closes the page without `close`. The photo counts as seen all the same,
    // or members could look at it again and again.
    this.untilEnd(() => this.finish());
    if (this.given.mediaType) {
      this.load();
    } else {
      // A link from outside the app doesn't tell whose photo it is.
      this.leave();
    }
  }

  private async load(): Promise<void> {
    const { mediaId } = this.given;
    try {
      const answer = await this.whileHere(
        this.isVideo ? ClipsController.getClip(mediaId) : ClipsController.getPhoto(String(mediaId)),
      );
      check(answer?.success === true);
      this.change({ media: answer?.clip ?? null });
    } catch (error) {
      this.fail(error);
    }
  }

  private fail(error: unknown): void {
    if (!this.isOver) {
      console.error("Could not show a photo or video of a conversation", error);
      tellFailure(error);
      this.leave();
    }
  }

  readonly onPicture = (isThere: boolean): void => {
    if (isThere) {
      this.change({ isThere: true });
      if (this.isUsedUp) {
        // Told at once, not only when the page closes: members could end the app before, and look
        // again and again.
        this.markSeen();
      }
    } else if (!this.state.isThere) {
      this.fail(new Error("The picture can't be had"));
    }
  };

  /** Called when the video begins. */
  readonly onThere = (): void => {
    if (this.isUsedUp && !this.state.isThere) {
      // The server hears of it only after the end, since it may take away a video that was seen.
      // The note makes up for an app that ends before.
      ClipsController.noteBegun(this.given.fromId, this.given.mediaId);
    }
    this.change({ isThere: true });
  };

  readonly close = (): void => {
    if (!this.isOver) {
      this.finish();
      this.leave();
    }
  };

  private leave(): void {
    this.isOver = true;
    this.given.navigation.goBack();
  }

  /** Counts the viewing once, and not at all if the photo or video never came. */
  private finish(): void {
    const { media, isThere } = this.state;
    if (this.isOver || !media) {
      return;
    }
    this.isOver = true;
    if (this.given.isOwner) {
      this.given.onMediaUpdate?.(media);
    } else if (isThere || !media.expiring) {
      this.markSeen();
      const playCount = (media.playCount ?? 0) + 1;
      const reachedPlayLimit = media.expiring;
      this.given.onMediaUpdate?.(Object.assign(media.clone(), { playCount, reachedPlayLimit }));
    }
  }

  /**
   * Tells the server, unless it knows already. If an earlier call is still under way, it waits for
   * whether that fails.
   */
  private markSeen(): void {
    this.isMarked = this.isMarked.then((isMarked) => isMarked || this.tellSeen());
  }

  private async tellSeen(): Promise<boolean> {
    const { fromId, mediaId } = this.given;
    try {
      await (this.isVideo
        ? ClipsController.setClipSeen(fromId, mediaId)
        : ClipsController.setPhotoSeen(fromId, String(mediaId)));
      return true;
    } catch (error) {
      console.error("Could not tell that a photo or video was seen", error);
      return false;
    }
  }
}
