import { EventHandler } from "../../core/EventHandler";
import type { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { PageProps } from "../../core/pageParams";
import { alsoClosing } from "./alsoClosing";

type Given = PageProps<typeof Path.PATH_UPLOAD_PROGRESS>;

interface State {
  readonly hasBegun: boolean;
}

/** Keeps the member here while their photos are stored, and tells what came of it. */
export class UploadProgressPresenter extends Presenter<State> {
  constructor(private readonly given: Given) {
    super({ hasBegun: false });
  }

  protected override onStart(): void {
    const { navigation, uploadCallback, onFinished } = this.given;
    if (!uploadCallback || !onFinished) {
      // Links can open this page, but bring no work. Locked, it could never be left.
      navigation.goBack();
      return;
    }
    // On a page that a link has opened over this one, "back" has to work.
    const unlock = EventHandler.addBackAndroidListener(() => navigation.isFocused());
    this.untilEnd(unlock);
    const finish = alsoClosing(navigation, onFinished);
    // Also told when the page has gone meanwhile: somebody waits for the outcome.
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
