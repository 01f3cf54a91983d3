import { ReduxStore } from "../../api/store/ReduxStore";
import { PopupFactory, UploadController } from "../../controllers";
import { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import type { ChosenPhoto, ImporterName, PhotoType } from "../../model/photos";
import { hasCamera } from "../../platform/photoPicker";
import { getPhoto, mayOpen } from "../common/ownPhotos";
import { storePhotos } from "../common/storePhotos";
import { askFacebookForPhotos } from "./askFacebookForPhotos";
import { photoTypeOf } from "./photoTypeOf";

export type PhotoSource = ChosenPhoto["source"] | ImporterName;
type Given = PageProps<typeof Path.PATH_UPLOAD>;
type Opener = (hasAdded: boolean) => void;

/** The member should see that their photo is on its way before the page closes. */
const CLOSE_AFTER_MS = 500;

interface State {
  readonly photoType: PhotoType;
  readonly hasCamera: boolean;
  /** Where the member is getting a photo from, until it is on its way. */
  readonly busy: PhotoSource | null;
}

/** Gets a photo from where the member has it, and sees to it that it becomes one of theirs. */
export class UploadMethodSelectorPresenter extends Presenter<State> {
  private readonly openers = new Set<Opener>();
  /** What the openers are told. An upload under way goes on without the page, and decides then. */
  private hasAdded: boolean | Promise<boolean> = false;

  constructor(private readonly given: Given) {
    super({ photoType: photoTypeOf(given.photoType), hasCamera: true, busy: null });
  }

  protected override onStart(): void {
    // The one place that tells them: each hears once, however the page is closed.
    this.untilEnd(() => this.tellOpeners());
    if (!this.given.justGiveMeThePhotos && !ReduxStore.getState().CACHE_IS_LOGGED_IN) {
      // A link has brought a visitor here, who has no photos yet.
      this.given.navigation.goBack();
      return;
    }
    hasCamera().then((isThere) => this.change({ hasCamera: isThere }));
  }

  /** Opened once more, the page stays the same one, and has one opener more that waits. */
  readonly addOpener = (opener: Opener | null | undefined): void => {
    if (opener) {
      this.openers.add(opener);
    }
  };

  private async tellOpeners(): Promise<void> {
    const openers = [...this.openers];
    this.openers.clear();
    const hasAdded = await this.hasAdded;
    for (const opener of openers) {
      try {
        opener(hasAdded);
      } catch (error) {
        console.error("Could not tell whether a photo was added", error);
      }
    }
  }

  readonly onTogglePrivate = (isPrivate: boolean): void => {
    const photoType = isPrivate ? "PRIVATE" : "PUBLIC";
    this.change({ photoType });
    // After a reload in a browser the choice is still there.
    this.given.navigation.setParams({ photoType });
  };

  /** One at a time: a second press would open a second picker, or send a photo twice. */
  readonly onSelect = this.action("add a photo", async (source: PhotoSource) => {
    this.change({ busy: source });
    try {
      await this.open(source);
    } finally {
      this.change({ busy: null });
    }
  });

  private async open(source: PhotoSource): Promise<void> {
    if (source === "FACEBOOK") {
      await this.openFacebook();
    } else if (source === "INSTAGRAM") {
      this.given.navigation.navigate(Path.PATH_UPLOAD_SERVICE_LOGIN, {
        ...this.forImport,
        importer: "INSTAGRAM",
      });
    } else if (await this.whileHere(mayOpen(source))) {
      const path = await this.whileHere(getPhoto(source));
      if (path) {
        await this.handOn({ path, type: this.state.photoType, source });
      }
    }
  }

  private async handOn(photo: ChosenPhoto): Promise<void> {
    const { navigation, justGiveMeThePhotos, uploadInBackground = true } = this.given;
    if (justGiveMeThePhotos) {
      justGiveMeThePhotos([photo]);
      navigation.goBack();
    } else if (!uploadInBackground) {
      const upload = storePhotos(UploadController.uploadPhotos([photo]));
      this.waitFor(upload);
      navigation.navigate(Path.PATH_UPLOAD_PROGRESS, {
        onFinished: this.finish,
        uploadCallback: () => upload,
      });
      await upload;
    } else if (photo.source === "LIBRARY") {
      storePhotos(UploadController.uploadPhotos([photo]));
      this.finish(true);
    } else {
      this.hasAdded = true;
      storePhotos(UploadController.uploadPhoto(photo));
      const notice = Translation.get("socialprofile.photo_uploading", { amount: 1 });
      PopupFactory.createToastPopup(notice).show();
      await Utils.sleep(CLOSE_AFTER_MS);
      this.finish(true);
    }
  }

  private async openFacebook(): Promise<void> {
    const { accessToken, problem } = await this.whileHere(askFacebookForPhotos());
    if (problem) {
      PopupFactory.createToastPopup(Translation.get(problem)).show();
    } else if (accessToken) {
      this.given.navigation.navigate(Path.PATH_UPLOAD_SERVICE_SELECTOR, {
        ...this.forImport,
        importer: "FACEBOOK",
        accessToken,
      });
    }
  }

  private get forImport() {
    const { justGiveMeThePhotos, uploadInBackground = true } = this.given;
    const { photoType } = this.state;
    return {
      photoType,
      justGiveMeThePhotos,
      uploadInBackground,
      onStoring: this.waitFor,
      onFinished: this.finish,
    };
  }

  private readonly waitFor = (stored: Promise<boolean>): void => {
    this.hasAdded = stored;
  };

  private readonly finish = (hasAdded: boolean): void => {
    this.hasAdded = hasAdded;
    this.given.navigation.goBack();
  };
}
