import { UnsentText } from "../../../api/cache/UnsentText";
import { DialogFactory, SocialProfileController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import { check } from "../../common/check";
import { reasonOf } from "../../common/tellFailure";
import { writeInDialog } from "../../common/writeInDialog";

interface State {
  /** What the member has written, until the server has it. */
  readonly unsaved: string | null;
}

/** Lets the member write about themselves. What can't be saved stands in the dialog again. */
export class AboutMeEditor extends Presenter<State> {
  private readonly unsent = new UnsentText("aboutMe");

  constructor(private readonly navigation: Navigation) {
    super({ unsaved: null });
  }

  /** Ends when the text is saved or given up. Only if it is saved is `onSaved` called. */
  readonly edit = this.action(
    "change what the member says about themselves",
    async (text: string | null, onSaved: () => void) => {
      const isSaved = await writeInDialog({
        dialog: DialogFactory.createMyInformationInputDialog(this.unsent.text || text),
        unsent: this.unsent,
        send: (written) => this.save(written),
        page: this.navigation,
        untilInFront: () => this.untilInFront(this.navigation),
      });
      if (isSaved) {
        onSaved();
      }
    },
  );

  /** Answers why the text could not be saved; null once it is. */
  private async save(unsaved: string): Promise<string | null> {
    this.change({ unsaved });
    try {
      const answer = await SocialProfileController.setMyInformation(unsaved);
      check(answer?.success === true);
      return null;
    } catch (error) {
      console.error("Could not save what the member says about themselves", error);
      return reasonOf(error);
    } finally {
      this.change({ unsaved: null });
    }
  }
}
