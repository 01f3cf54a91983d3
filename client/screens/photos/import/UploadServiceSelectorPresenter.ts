import { PopupFactory, UploadController } from "../../../controllers";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import type { ImporterName, Photo, PhotoType } from "../../../model/photos";
import { storePhotos } from "../../common/storePhotos";
import { alsoClosing } from "../alsoClosing";
import { photoTypeOf } from "../photoTypeOf";
import { AlbumPhotos } from "./AlbumPhotos";
import { importText } from "./importText";

export type SelectorProps = PageProps<typeof Path.PATH_UPLOAD_SERVICE_SELECTOR>;

interface State {
  /**
   * Whether all photos are selected, but for the exceptions. It holds also for photos that haven't
   * loaded yet.
   */
  readonly isAllSelected: boolean;
  /** The ids of the photos for which the opposite holds. */
  readonly exceptions: ReadonlySet<string | null>;
}

const NONE: State["exceptions"] = new Set();

/**
 * Lets the member choose among their photos at Facebook or Instagram, and imports the chosen ones.
 */
export class UploadServiceSelectorPresenter extends Presenter<State> {
  readonly importer: ImporterName;
  readonly album: AlbumPhotos;
  private readonly type: PhotoType;
  private isImporting = false;

  constructor(private readonly given: SelectorProps) {
    const type = photoTypeOf(given.photoType);
    super({ isAllSelected: type !== "PROFILE", exceptions: NONE });
    this.type = type;
    this.importer = given.importer === "INSTAGRAM" ? "INSTAGRAM" : "FACEBOOK";
    this.album = new AlbumPhotos(given.navigation, this.importer, given.accessToken ?? "");
  }

  protected override onStart(): void {
    const { navigation, importer, accessToken, onFinished } = this.given;
    // A link can bring a stranger's token, and with it the stranger's photos, but never a function
    // such as `onFinished`.
    if (importer !== this.importer || !accessToken || !onFinished) {
      navigation.goBack();
      return;
    }
    this.untilEnd(this.album.start());
    if (this.type === "PROFILE") {
      this.selectFirst();
    }
    this.onEachShowing(navigation, () => {
      this.isImporting = false;
    });
  }

  /** For the profile, only the first photo is selected to begin with. */
  private selectFirst(): void {
    const end = this.album.watch(() => {
      const [first] = this.album.state.rows;
      if (first) {
        end();
        this.onToggleSelection(first);
      }
    });
    this.untilEnd(end);
  }

  readonly isSelected = ({ photoId }: Photo): boolean =>
    this.state.isAllSelected !== this.state.exceptions.has(photoId);

  get selected(): Photo[] {
    return this.album.state.rows.filter(this.isSelected);
  }

  readonly onToggleSelection = ({ photoId }: Photo): void => {
    const exceptions = new Set(this.state.exceptions);
    if (!exceptions.delete(photoId)) {
      exceptions.add(photoId);
    }
    this.change({ exceptions });
  };

  readonly onToggleAll = (isAllSelected: boolean): void =>
    this.change({ isAllSelected, exceptions: NONE });

  readonly onPressImportPhotos = (): void => {
    const photos = this.selected;
    // The button can still be pressed while the page closes.
    if (this.isImporting || photos.length === 0) {
      return;
    }
    this.isImporting = true;
    const { importer, type } = this;
    const { navigation, accessToken = "", uploadInBackground = true } = this.given;
    const finish = alsoClosing(navigation, this.given.onFinished);
    if (this.given.justGiveMeThePhotos) {
      this.given.justGiveMeThePhotos(photos);
      finish(true);
    } else if (uploadInBackground) {
      storePhotos(UploadController.importPhotos(importer, accessToken, type, photos));
      PopupFactory.createToastPopup(importText("importing", importer)).show();
      finish(true);
    } else {
      navigation.navigate(Path.PATH_UPLOAD_PROGRESS, {
        onFinished: finish,
        uploadCallback: () => {
          const stored = storePhotos(
            UploadController.importPhotosOneByOne(importer, accessToken, type, photos),
          );
          this.given.onStoring?.(stored);
          return stored;
        },
      });
    }
  };
}
