/*
 * Shows two rows inside a settings page, which passes the settings to the function given as its
 * child. A press on the balance starts a purchase of credits, and a press on the top-up row opens
 * the page that holds its switch. A missing balance is shown as "0", and the top-up counts as on,
 * or its row as enabled, only if the flag is exactly true.
 */
import { SettingsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { buyFromSettings } from "../buyFromSettings";
import { LabelWithState, LabelWithValue } from "../kit";
import { SettingsPage } from "../SettingsPage";

/** How many credits the member has, and how they get more. */
export function CreditsScreen({ navigation }: { readonly navigation: Navigation }) {
  const { get } = Translation;
  return (
    <SettingsPage title={get("settings.title_credits")} navigation={navigation}>
      {({ credits, hasCreditsTopup, canModifyTopup }) => (
        <>
          <LabelWithValue
            translation={get("settings.item_credits_balance")}
            value={get("settings.value_credits_balance", { amount: String(credits ?? 0) })}
            enabled
            onPress={() => buyFromSettings("credits", SettingsController.buyCredits)}
          />
          <LabelWithState
            translation={get("settings.item_credits_topup")}
            value={hasCreditsTopup === true}
            enabled={canModifyTopup === true}
            onPress={() => navigation.navigate("SettingsCreditsTopUp")}
          />
        </>
      )}
    </SettingsPage>
  );
}
