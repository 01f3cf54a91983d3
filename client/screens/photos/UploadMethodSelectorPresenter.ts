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

/** How long the page stays once the photo is on its way, so that the member sees that it is. */
const CLOSE_AFTER_MS = 500;

interface State {
  readonly photoType: PhotoType;
  readonly hasCamera: boolean;
  /** The source from which the member is getting a photo, until that is on its way. */
  readonly busy: PhotoSource | null;
}

/** Gets a photo from one of the sources, and uploads it or hands it on. */
export class UploadMethodSelectorPresenter extends Presenter<State> {
  private readonly openers = new Set<Opener>();
  /** What the openers are told. A promise stands for an upload that goes on without the page. */
  private hasAdded: boolean | Promise<boolean> = false;

  constructor(private readonly given: Given) {
    super({ photoType: photoTypeOf(given.photoType), hasCamera: true, busy: null });
  }

  protected override onStart(): void {
    // The only place that tells the openers: each hears once, however the page is closed.
    this.untilEnd(() => this.tellOpeners());
    if (!this.given.justGiveMeThePhotos && !ReduxStore.getState().CACHE_IS_LOGGED_IN) {
      // A visitor has come here by a link: nobody is signed in whose photo it could be.
      this.given.navigation.goBack();
      return;
    }
    hasCamera().then((isThere) => this.change({ hasCamera: isThere }));
  }

  /**
   * Adds somebody who waits for the result. When the page is opened a second time, the same one
   * serves both.
   */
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
    // Keeps the choice in the page's address, for a reload in a browser.
    this.given.navigation.setParams({ photoType });
  };

  /** One source at a time: a second press would open a second picker, or send a photo twice. */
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
