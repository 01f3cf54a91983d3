import { EventHandler } from "../../core/EventHandler";
import type { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { PageProps } from "../../core/pageParams";
import { alsoClosing } from "./alsoClosing";

type Given = PageProps<typeof Path.PATH_UPLOAD_PROGRESS>;

interface State {
  readonly hasBegun: boolean;
}

/** Keeps the page open while photos are stored, and then tells how that went. */
export class UploadProgressPresenter extends Presenter<State> {
  constructor(private readonly given: Given) {
    super({ hasBegun: false });
  }

  protected override onStart(): void {
    const { navigation, uploadCallback, onFinished } = this.given;
    if (!uploadCallback || !onFinished) {
      // A link opens this page without anything to store: locked, it could never be left.
      navigation.goBack();
      return;
    }
    // The back key is locked only in front: a link may have opened another page over this one.
    const unlock = EventHandler.addBackAndroidListener(() => navigation.isFocused());
    this.untilEnd(unlock);
    const finish = alsoClosing(navigation, onFinished);
    // Told also when the page has gone meanwhile: somebody waits for the result.
    uploadCallback()
      .catch((error: unknown) => {
        console.error("Could not store photos", error);
        return false;
      })
      .finally(unlock)
      .then(finish);
    this.change({ hasBegun: true });
  }
}
