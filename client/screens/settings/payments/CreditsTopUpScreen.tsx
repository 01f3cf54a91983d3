/*
 * Joins the stored setting and the presenter's state in one switch. A press goes to the presenter,
 * whose wish then decides what the switch shows until the call has ended and the setting takes
 * over again.
 */
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { Explanation, LabelWithSwitch } from "../kit";
import { SettingsPage } from "../SettingsPage";
import { CreditsTopUpPresenter } from "./CreditsTopUpPresenter";

/** Where the member turns the automatic top-up on and off. */
export function CreditsTopUpScreen({ navigation }: { readonly navigation: Navigation }) {
  const topUp = usePresenter(() => new CreditsTopUpPresenter());
  // With hasCreditsTopup true and a wish of false, the switch is off and disabled while the call
  // runs. The false isn't skipped, because ?? passes over null and undefined alone.
  const { wish } = topUp.state;
  const { get } = Translation;
  return (
    <SettingsPage title={get("settings.title_credits")} navigation={navigation}>
      {({ hasCreditsTopup, canDisableTopup, creditsTopupCap }) => (
        <>
          <LabelWithSwitch
            translation={get(hasCreditsTopup ? "settings.on" : "settings.off")}
            label={get("settings.item_credits_topup")}
            value={wish ?? hasCreditsTopup === true}
            disabled={wish !== null || !canDisableTopup}
            onSettingChanged={topUp.turn}
          />
          <Explanation
            translation={get("settings.explanation_credits_topup", { creditsTopupCap })}
          />
        </>
      )}
    </SettingsPage>
  );
}
