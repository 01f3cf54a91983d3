import { settingsSlice } from "../../../api/store/slices";
import { SettingsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import { rateTheApp } from "../../common/rateTheApp";
import { tellFailure } from "../../common/tellFailure";
import { buyHere } from "../buyHere";
import type { SettingsRowPress } from "../kit";

interface State {
  /** Stays set afterwards, until the pages of members have gone. */
  readonly isSigningOut: boolean;
}

/** Leads from the settings to all that can be set, and out of the account. */
export class MainSettingsPresenter extends Presenter<State> {
  constructor(private readonly navigation: Navigation) {
    super({ isSigningOut: false });
  }

  readonly open = ({ component = "" }: SettingsRowPress): void =>
    this.navigation.navigate(component);

  /** Who has nothing to look after there is offered it. */
  readonly openPremium = async (press: SettingsRowPress): Promise<void> => {
    const { isdiamond, isdiamondRecurring } = settingsSlice.last ?? {};
    if (isdiamond || isdiamondRecurring) {
      this.open(press);
    } else {
      await buyHere("premium", SettingsController.buyPremium);
    }
  };

  readonly openCredits = async (press: SettingsRowPress): Promise<void> => {
    const { credits, hasCreditsTopup, canModifyTopup } = settingsSlice.last ?? {};
    if ((credits ?? 0) > 0 || hasCreditsTopup || canModifyTopup) {
      this.open(press);
    } else {
      await buyHere("credits", SettingsController.buyCredits);
    }
  };

  readonly rate = this.action("ask what the member thinks of the app", () =>
    rateTheApp(this.navigation),
  );

  readonly signOut = this.action("sign out", async () => {
    if (this.state.isSigningOut) {
      return;
    }
    this.change({ isSigningOut: true });
    try {
      await SettingsController.logout();
    } catch (error) {
      this.change({ isSigningOut: false });
      tellFailure(error);
      throw error;
    }
  });
}
