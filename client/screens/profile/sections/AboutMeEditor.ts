import { UnsentText } from "../../../api/cache/UnsentText";
import { DialogFactory, SocialProfileController } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";
import { tellFailure } from "../../common/tellFailure";
import { writeInDialog } from "../../common/writeInDialog";

interface State {
  /** What the member has written, until the server has it. */
  readonly unsaved: string | null;
}

/** Lets the member write about themselves. What can't be saved stands in the dialog again. */
export class AboutMeEditor extends Presenter<State> {
  private readonly unsent = new UnsentText("aboutMe");

  constructor() {
    super({ unsaved: null });
  }

  /** Ends when the text is saved or given up; `onSaved` hears of the first. */
  readonly edit = this.action(
    "change what the member says about themselves",
    async (text: string | null, onSaved: () => void) => {
      const dialog = DialogFactory.createMyInformationInputDialog(this.unsent.text || text);
      if (await writeInDialog(dialog, this.unsent, (written) => this.save(written))) {
        onSaved();
      }
    },
  );

  private async save(unsaved: string): Promise<boolean> {
    this.change({ unsaved });
    try {
      const answer = await SocialProfileController.setMyInformation(unsaved);
      if (answer?.success) {
        return true;
      }
      tellFailure(null);
    } catch (error) {
      console.error("Could not save what the member says about themselves", error);
      tellFailure(error);
    } finally {
      this.change({ unsaved: null });
    }
    return false;
  }
}
