import { settingsSlice } from "../../../api/store/slices";
import { SettingsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import { rateTheApp } from "../../common/rateTheApp";
import { tellFailure } from "../../common/tellFailure";
import { buyFromSettings } from "../buyFromSettings";
import type { SettingsRowPress } from "../kit";

interface State {
  /** Stays true after the sign-out, until this page has closed. */
  readonly isSigningOut: boolean;
}

/** Opens the pages of the settings menu, and signs the member out. */
export class MainSettingsPresenter extends Presenter<State> {
  constructor(private readonly navigation: Navigation) {
    super({ isSigningOut: false });
  }

  readonly open = ({ component = "" }: SettingsRowPress): void =>
    this.navigation.navigate(component);

  /** Members who have no premium, and so nothing to set there, are offered to buy it. */
  readonly openPremium = async (press: SettingsRowPress): Promise<void> => {
    const { isdiamond, isdiamondRecurring } = settingsSlice.last ?? {};
    if (isdiamond || isdiamondRecurring) {
      this.open(press);
    } else {
      await buyFromSettings("premium", SettingsController.buyPremium);
    }
  };

  readonly openCredits = async (press: SettingsRowPress): Promise<void> => {
    const { credits, hasCreditsTopup, canModifyTopup } = settingsSlice.last ?? {};
    if ((credits ?? 0) > 0 || hasCreditsTopup || canModifyTopup) {
      this.open(press);
    } else {
      await buyFromSettings("credits", SettingsController.buyCredits);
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
