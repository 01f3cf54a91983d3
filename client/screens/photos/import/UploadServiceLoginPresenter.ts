import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import { alsoClosing } from "../alsoClosing";
import { findInstagramToken } from "./instagramLogIn";

export type LoginProps = PageProps<typeof Path.PATH_UPLOAD_SERVICE_LOGIN>;

interface State {
  /** Whether Instagram's own page is shown. */
  readonly isOpen: boolean;
}

/** Lets the member log in at Instagram, and goes on to their photos there. */
export class UploadServiceLoginPresenter extends Presenter<State> {
  constructor(private readonly given: LoginProps) {
    super({ isOpen: given.importer === "INSTAGRAM" });
  }

  protected override onStart(): void {
    const { importer, navigation } = this.given;
    if (importer !== "INSTAGRAM") {
      console.error(`Unknown weblogin for importer[${importer}]`);
      navigation.goBack();
    }
  }

  readonly open = (): void => this.change({ isOpen: true });

  readonly close = (): void => this.change({ isOpen: false });

  /**
   * Called with the address of each page that has loaded. The address may hold the token: it is
   * never logged.
   */
  readonly onWebLoginNavigationStateChange = (address: string): void => {
    const accessToken = findInstagramToken(address);
    // The same page may be told of twice.
    if (!accessToken || !this.state.isOpen) {
      return;
    }
    // The member may come back here from their photos: an open log-in page would lead straight to
    // them again.
    this.close();
    const { navigation, photoType, uploadInBackground, justGiveMeThePhotos, onStoring } =
      this.given;
    navigation.navigate(Path.PATH_UPLOAD_SERVICE_SELECTOR, {
      importer: "INSTAGRAM",
      photoType: photoType ?? "PROFILE",
      accessToken,
      uploadInBackground,
      justGiveMeThePhotos,
      onStoring,
      onFinished: alsoClosing(navigation, this.given.onFinished),
    });
  };
}
