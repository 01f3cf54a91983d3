import { DialogFactory, SettingsController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { openOutside } from "../../core/openOutside";

/** Who rates the app lower has something to say to us rather than to the store. */
const GOOD_RATING = 4;

/** Asks how the member likes the app, and leads them on. `onGood` hears that they are off to the store. */
export async function rateTheApp(navigation: Navigation, onGood = () => {}): Promise<void> {
  const { action, input } = await DialogFactory.createRateTheAppDialog().show();
  await SettingsController.setLastShownRateTheAppDialogTime(Date.now());
  if (!action) {
    return;
  }
  if (Number(input) < GOOD_RATING) {
    // By the name of its route: its path would open the settings below it.
    navigation.navigate("SettingsFeedback");
    return;
  }
  const answer = await DialogFactory.createPositiveRatingDialog().show();
  if (answer.action) {
    onGood();
    await SettingsController.setRatedTheApp(true);
    const url = await SettingsController.getRateUrl();
    if (url) {
      await openOutside(url);
    }
  }
}
