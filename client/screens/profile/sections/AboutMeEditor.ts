import { UnsentText } from "../../../api/cache/UnsentText";
import { Session } from "../../../api/Session";
import { DialogFactory, SocialProfileController } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";
import { tellFailure } from "../../common/tellFailure";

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
      const { unsent } = this;
      const dialog = DialogFactory.createMyInformationInputDialog(unsent.text || text)
        .setCancelable(unsent.text === "")
        .onWrite((typed) => {
          unsent.text = typed;
        });
      const session = await Session.now();
      let isOpen = true;
      while (isOpen) {
        const { action, input } = await dialog.show();
        session.check();
        isOpen = action !== null && !(await this.save(String(input ?? "")));
        // The dialog would stand above the log-in, for whoever comes next.
        session.check();
        if (action && !isOpen) {
          onSaved();
        }
        // What could not be saved is given up with the button alone, not with a tap beside it.
        dialog.setCancelable(false);
      }
      unsent.text = "";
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
