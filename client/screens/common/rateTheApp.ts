import { DialogFactory, SettingsController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { openOutside } from "../../core/openOutside";

/** Members who give less are asked for feedback, not for a rating in the store. */
const GOOD_RATING = 4;

/**
 * Asks how the member likes the app. `onGood` is called before the store opens for their rating.
 */
export async function rateTheApp(navigation: Navigation, onGood = () => {}): Promise<void> {
  const { action, input } = await DialogFactory.createRateTheAppDialog().show();
  await SettingsController.setLastShownRateTheAppDialogTime(Date.now());
  if (!action) {
    return;
  }
  if (Number(input) < GOOD_RATING) {
    // The name of the route, not its path: the path would also open the settings below it.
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
