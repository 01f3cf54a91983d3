import { UnsentText } from "../../../api/cache/UnsentText";
import { Session } from "../../../api/Session";
import { ownUserSlice } from "../../../api/store/slices";
import { DialogFactory, SocialProfileController } from "../../../controllers";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import type { Photo, PhotoType } from "../../../model/photos";
import type { GenericApiSuccessResponse } from "../../../model/results";
import { check } from "../../common/check";
import { tell } from "../../common/tell";
import { tellFailure } from "../../common/tellFailure";
import type { OwnPhotoOption } from "./ownPhotoOptions";
import { PhotoBoxAnswers } from "./PhotoBoxAnswers";
import { PhotoPager } from "./PhotoPager";
import { pagesOf, photosOf } from "./viewerPages";

type Given = PageProps<typeof Path.PATH_MYPROFILE_PHOTOS>;

/** Changes a photo; null stands for a deleted one. */
type Change = (photo: Photo) => Photo | null;

interface Write {
  /** Completes "Could not …" in the log. */
  readonly doing: string;
  readonly change: Change;
  readonly send: () => Promise<GenericApiSuccessResponse | null>;
}

const only = (id: string | null, fields: Partial<Photo>): Change => {
  return (photo) => (photo.photoId === id ? Object.assign(photo.clone(), fields) : photo);
};

/**
 * The member's own photos. A change shows at once, laid over the photos as the server has told
 * them. If the server refuses, only that change disappears, whatever has happened since.
 */
export class OwnPhotosPresenter extends Presenter<object> {
  readonly pager = new PhotoPager();
  private readonly changes = new Set<Change>();
  /** Changes that the server has taken. They go once it has told the photos anew. */
  private readonly taken = new Set<Change>();
  private readonly answers: PhotoBoxAnswers;
  /** Whether the dialog for a description is open. */
  private isAsking = false;
  /** The photo that is becoming the profile photo. */
  private wishedFirst: string | null = null;

  constructor(private readonly given: Given) {
    super({});
    this.answers = new PhotoBoxAnswers(given);
    this.pager.openOn(given.currentPhotoId);
    this.draw();
  }

  protected override onStart(): void {
    this.untilEnd(this.answers.start());
    this.untilEnd(
      ownUserSlice.watch(() => {
        for (const change of this.taken) {
          this.changes.delete(change);
        }
        this.taken.clear();
        this.draw();
      }),
    );
    this.draw();
  }

  private draw(): void {
    const user = ownUserSlice.last;
    if (user) {
      const photos = photosOf(user).flatMap((photo) => this.changed(photo) ?? []);
      this.pager.show(pagesOf(user, photos));
    }
  }

  private changed(photo: Photo): Photo | null {
    let changed: Photo | null = photo;
    for (const change of this.changes) {
      changed = changed && change(changed);
    }
    return changed;
  }

  /** Shows a change, and returns whether the server has taken it. */
  private async write({ doing, change, send }: Write): Promise<boolean> {
    const told = ownUserSlice.last;
    this.changes.add(change);
    this.draw();
    const isTaken = await this.isTaken(doing, send);
    if (isTaken && ownUserSlice.last === told) {
      this.taken.add(change);
    } else {
      this.changes.delete(change);
    }
    this.draw();
    return isTaken;
  }

  private async isTaken(doing: string, send: Write["send"]): Promise<boolean> {
    try {
      check((await send())?.success === true);
      return true;
    } catch (error) {
      console.error(`Could not ${doing}`, error);
      tellFailure(error);
      return false;
    }
  }

  readonly close = (): void => this.answers.close();

  readonly addPhoto = (): void => {
    this.given.navigation.navigate(Path.PATH_UPLOAD, { photoType: "PUBLIC" });
  };

  /** `photo` is the one on which the menu was opened. */
  readonly choose = (option: OwnPhotoOption, photo: Photo): Promise<void> => {
    switch (option) {
      case "AVATAR":
        return this.showFirst(photo);
      case "DELETE":
        return this.delete(photo);
      default:
        return this.moveTo(option, photo);
    }
  };

  private async moveTo(type: PhotoType, photo: Photo): Promise<void> {
    if (await this.move(type, photo)) {
      tell("socialprofile.photo_moved");
    }
  }

  private move(type: PhotoType, { photoId }: Photo): Promise<boolean> {
    return this.write({
      doing: "move a photo",
      change: only(photoId, { type }),
      send: () => SocialProfileController.movePhoto(Number(photoId), type),
    });
  }

  /**
   * Makes a photo the profile photo. It has to be moved to the profile's photos first. When the
   * member chooses another one meanwhile, that one wins.
   */
  private async showFirst(photo: Photo): Promise<void> {
    const { photoId, type } = photo;
    if (this.wishedFirst === photoId) {
      return;
    }
    this.wishedFirst = photoId;
    const isWished = () => this.wishedFirst === photoId;
    const isAllowed = type === "PROFILE" || (await this.move("PROFILE", photo));
    const isChosen =
      isAllowed &&
      isWished() &&
      (await this.write({
        doing: "choose a profile photo",
        change: (other) => Object.assign(other.clone(), { isAvatar: other.photoId === photoId }),
        send: () => SocialProfileController.setAvatar(Number(photoId)),
      }));
    if (!isWished()) {
      return;
    }
    this.wishedFirst = null;
    if (isChosen) {
      this.close();
    }
  }

  private async delete({ photoId }: Photo): Promise<void> {
    const isDeleted = this.write({
      doing: "delete a photo",
      change: (photo) => (photo.photoId === photoId ? null : photo),
      send: () => SocialProfileController.deletePhoto(Number(photoId)),
    });
    if (this.pager.state.pages.length === 0) {
      this.close();
    }
    if (await isDeleted) {
      tell("socialprofile.photo_deleted");
    }
  }

  /**
   * Asks for the description of the photo on show. It can be called for the next photo while the
   * text of the first is on its way.
   */
  readonly describe = async (): Promise<void> => {
    const { photo } = this.pager;
    if (!photo || this.isAsking) {
      return;
    }
    this.isAsking = true;
    const unsent = new UnsentText(`description_${photo.photoId}`);
    const before = unsent.text || photo.photoDescription;
    const dialog = DialogFactory.createEditPhotoDescriptionInputDialog(before)
      .setCancelable(unsent.text === "")
      .onWrite((text) => {
        unsent.text = text;
      });
    const { action, input } = await Session.during(() => dialog.show()).finally(() => {
      this.isAsking = false;
    });
    unsent.text = action ? String(input ?? "") : "";
    if (action) {
      await this.setDescription(photo, unsent);
    }
  };

  private async setDescription({ photoId }: Photo, unsent: UnsentText): Promise<void> {
    const photoDescription = unsent.text;
    const isTaken = await this.write({
      doing: "describe a photo",
      change: only(photoId, { photoDescription }),
      send: () => SocialProfileController.setPhotoDescription(Number(photoId), photoDescription),
    });
    if (isTaken && unsent.text === photoDescription) {
      unsent.text = "";
    }
  }
}
