import { settingsSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import { LabelWithSwitch } from "./kit";
import { LiveConsentPresenter } from "./LiveConsentPresenter";

/**
 * Whether the partner for live video may show the member. Members who see the live video of
 * Qel don't need the switch.
 */
export function LiveConsentSwitch() {
  const { value: settings } = useStored(settingsSlice);
  const consent = usePresenter(() => new LiveConsentPresenter());
  const { wish } = consent.state;
  if (settings?.qelLive?.enabled) {
    return null;
  }
  return (
    <LabelWithSwitch
      translation={Translation.get("settings.item_permissions_live")}
      subTitleTranslation={Translation.get("settings.item_permissions_live_subtitle")}
      value={wish ?? settings?.hasLiveStreamingConsent === true}
      disabled={wish !== null || !settings}
      onSettingChanged={consent.turn}
    />
  );
}
