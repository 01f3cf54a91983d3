/*
 * Lists the account rows from the settings that `SettingsPage` hands to the function inside it.
 * The rows for e-mail and password appear together, and only if there is an address; the status
 * row is there either way. Any state but "FROZEN", a missing one included, reads as active. The
 * password row opens its page with a null code, which is the way that asks for the current
 * password.
 */
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { LabelWithValue } from "../kit";
import { SettingsPage } from "../SettingsPage";

/** Always the same, so that it doesn't tell how long the password is. */
const HIDDEN_PASSWORD = "*".repeat(8);

/** The member's e-mail address and password, and whether their account is hidden. */
export function AccountScreen({ navigation }: { readonly navigation: Navigation }) {
  const { get } = Translation;
  // `Boolean` turns a null, missing or empty address into false, which React draws as nothing; a
  // bare "" would itself become a child.
  return (
    <SettingsPage title={get("settings.title_account")} navigation={navigation}>
      {({ email, accountstate }) => (
        <>
          {Boolean(email) && (
            <>
              <LabelWithValue translation={get("settings.item_email")} value={email ?? ""} />
              <LabelWithValue
                translation={get("settings.item_password")}
                value={HIDDEN_PASSWORD}
                enabled
                onPress={() =>
                  navigation.navigate("SettingsAccountPassword", { email: null, code: null })
                }
              />
            </>
          )}
          <LabelWithValue
            translation={get("settings.item_status")}
            value={get(
              accountstate === "FROZEN"
                ? "settings.account_status_frozen"
                : "settings.account_status_active",
            )}
            enabled
            onPress={() => navigation.navigate("SettingsAccountStatus")}
          />
        </>
      )}
    </SettingsPage>
  );
}
