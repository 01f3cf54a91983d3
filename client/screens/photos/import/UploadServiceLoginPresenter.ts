import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import { alsoClosing } from "../alsoClosing";
import { findInstagramToken } from "./instagramLogIn";

export type LoginProps = PageProps<typeof Path.PATH_UPLOAD_SERVICE_LOGIN>;

interface State {
  /** The page of the other service is shown. */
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

  /** Told the address of each page that has loaded. It may hold the token: it stays out of the log. */
  readonly onWebLoginNavigationStateChange = (address: string): void => {
    const accessToken = findInstagramToken(address);
    // A page may be told of twice.
    if (!accessToken || !this.state.isOpen) {
      return;
    }
    // Seen again, the log-in page would lead straight back to the photos.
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
