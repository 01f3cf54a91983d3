import { SocialProfileController } from "../../controllers";
import { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { PageProps } from "../../core/pageParams";
import type { Person } from "../../model/members";
import type { Photo } from "../../model/photos";
import { addPhoto } from "./addPhoto";

/** Without `personId` the page shows the member's own photos. */
export type ProfilePhotosProps = PageProps<typeof Path.PATH_MYPROFILE_DETAILS_PHOTOS> &
  Partial<PageProps<typeof Path.PATH_THEIRPROFILE_DETAILS_PHOTOS>>;

interface State {
  /** The other member, once they are there. */
  readonly person: Person | null;
  /** The last load has failed. Whoever was shown before still is. */
  readonly hasFailed: boolean;
}

/** All photos of a member. A press opens the large ones. */
export class ProfilePhotosPresenter extends Presenter<State> {
  constructor(private readonly given: ProfilePhotosProps) {
    super({ person: (given.personId && given.person) || null, hasFailed: false });
  }

  protected override onStart(): void {
    this.onEachShowing(this.given.navigation, this.load);
  }

  /** Runs at each showing: the member may have asked for private photos on the page above. */
  readonly load = this.action("load the photos of another member", async () => {
    const { personId } = this.given;
    if (!personId) {
      return;
    }
    this.change({ hasFailed: false });
    try {
      const person = await this.whileHere(SocialProfileController.getPerson(personId));
      this.change(person ? { person } : { hasFailed: true });
    } catch (error) {
      this.change({ hasFailed: true });
      throw error;
    }
  });

  readonly openPhoto = ({ photoId }: Photo): void => this.open(photoId);

  /** Opens the large photos at the place where the member can ask for access. */
  readonly askForPrivate = (): void => this.open(null);

  private open(photoId: string | null): void {
    const { navigation, personId } = this.given;
    const currentPhotoId = photoId ?? undefined;
    if (personId) {
      const { person } = this.state;
      navigation.navigate(Path.PATH_THEIRPROFILE_PHOTOS, {
        userId: personId,
        currentPhotoId,
        person,
      });
    } else {
      navigation.navigate(Path.PATH_MYPROFILE_PHOTOS, { currentPhotoId });
    }
  }

  readonly addPhoto = (): void => addPhoto(this.given.navigation);
}
