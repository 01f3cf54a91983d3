/*
 * Builds two pages with a single switch each, which differ only in their texts and in the filter
 * they are given. The filter's read turns the settings into the switch's value, and its send
 * passes a value on to the controller. Between the two, SavedWhenLeft holds what the member has
 * changed, and the switch shows the settings with those changes laid over them.
 */
import { SettingsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { LabelWithSwitch } from "../kit";
import { type SavedTogether, SavedWhenLeft } from "../SavedWhenLeft";
import { SettingsPage } from "../SettingsPage";

interface Filter {
  readonly enabled: boolean;
}

/** A page on which the member keeps some people from writing to them. */
function screenFor(name: string, filter: SavedTogether<Filter>) {
  // screenFor is called once for each page when the module loads. Calling it while rendering would
  // make a new component type each time, and React would then remount the page and lose its state.
  return function FilterScreen({ navigation }: { readonly navigation: Navigation }) {
    const saved = usePresenter(() => new SavedWhenLeft(navigation, filter));
    const { get } = Translation;
    return (
      <SettingsPage title={get(`settings.title_messageoptions_${name}`)} navigation={navigation}>
        {(settings) => (
          <LabelWithSwitch
            translation={get(`settings.explanation_messageoptions_${name}`)}
            value={saved.withChanges(settings).enabled}
            onSettingChanged={(enabled) => saved.set({ enabled })}
          />
        )}
      </SettingsPage>
    );
  };
}

export const MessageOptionsVerifiedOnlyScreen = screenFor("verifiedOnly", {
  // A setting that is missing or null counts as off.
  read: ({ canContactByVerifiedOnly }) => ({ enabled: canContactByVerifiedOnly === true }),
  send: ({ enabled }) => SettingsController.saveVerifiedProfilesOnly(enabled),
});

export const MessageOptionsFirstContactWallScreen = screenFor("firstContactWall", {
  read: ({ firstContactWall }) => ({ enabled: firstContactWall === true }),
  send: ({ enabled }) => SettingsController.saveFirstContactWall(enabled),
});
