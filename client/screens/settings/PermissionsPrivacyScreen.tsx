/*
 * Shows how many people may see the private photos and how many are blocked, in two rows that lead
 * to the lists, with the switch for live video below. The presenter counts anew at each showing,
 * and `CountRow` turns each count into a row that is loading, unknown, empty or filled.
 */
import type { Navigation } from "../../core/Navigation";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import { LabelWithValue, SettingsScreenFrame } from "./kit";
import { LiveConsentSwitch } from "./LiveConsentSwitch";
import { type Count, PermissionsPrivacyPresenter } from "./PermissionsPrivacyPresenter";

interface RowProps {
  /**
   * Also the end of two translation keys, so a new name needs its texts under both
   * `item_permissions_` and `value_permissions_`.
   */
  readonly name: "privatephoto" | "blockedusers";
  readonly count: Count;
  readonly onPress: () => void;
}

/** Leads to a list, unless it is empty. A list that could not be counted can be opened, too. */
const CountRow = ({ name, count: { people, hasFailed }, onPress }: RowProps) => {
  // A failure keeps an earlier number: 3 people with `hasFailed` still show as 3. Only null with
  // `hasFailed` is unknown, which leaves the value blank and the row open.
  const isUnknown = people === null && hasFailed;
  const count = String(people ?? 0);
  return (
    <LabelWithValue
      translation={Translation.get(`settings.item_permissions_${name}`)}
      value={isUnknown ? "" : Translation.get(`settings.value_permissions_${name}`, { count })}
      loading={people === null && !hasFailed}
      enabled={isUnknown || Boolean(people)}
      onPress={onPress}
    />
  );
};

/** The privacy settings: private photos, blocked people and live video. */
export function PermissionsPrivacyScreen({ navigation }: { readonly navigation: Navigation }) {
  const { privateAccess, blocked } = usePresenter(
    () => new PermissionsPrivacyPresenter(navigation),
  ).state;
  return (
    <SettingsScreenFrame
      title={Translation.get("settings.title_permissionsPrivacy")}
      onBackPress={navigation.goBack}
    >
      <CountRow
        name="privatephoto"
        count={privateAccess}
        onPress={() => navigation.navigate("SettingsPermissionsPrivatePhoto")}
      />
      <CountRow
        name="blockedusers"
        count={blocked}
        onPress={() => navigation.navigate("SettingsPermissionsBlockedUsers")}
      />
      <LiveConsentSwitch />
    </SettingsScreenFrame>
  );
}
