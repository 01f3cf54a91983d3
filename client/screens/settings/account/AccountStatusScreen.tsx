import { StyleSheet, View } from "react-native";
import { SettingsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { openOutside } from "../../../core/openOutside";
import { Translation } from "../../../core/texts/Translation";
import type { Settings } from "../../../model/memberSettings";
import type { AccountState } from "../../../model/members";
import DefaultStyle from "../../../ui/theme";
import { check } from "../../common/check";
import { tellFailure } from "../../common/tellFailure";
import { LabelWithRadio, Separator, SettingsButton } from "../kit";
import { SettingsPage } from "../SettingsPage";

/** Runs on after the page has closed: members who aren't hidden after all have to be told. */
async function changeState(state: AccountState): Promise<void> {
  try {
    check(await SettingsController.changeAccountState(state));
  } catch (error) {
    console.error("Could not hide or show the account", error);
    tellFailure(error);
  }
}

/** Opens the service's web page on which an account is deleted. */
async function openDeletion({ sitelinks }: Settings): Promise<void> {
  const page = sitelinks?.delete;
  if (!page || !(await openOutside(`${page}#stopAccount`))) {
    tellFailure(null);
  }
}

/** Where members hide their account from others, show it again, or go on to delete it. */
export function AccountStatusScreen({ navigation }: { readonly navigation: Navigation }) {
  const { get } = Translation;
  const title = get("settings.item_status");
  const choose = (state: AccountState) => {
    navigation.goBack();
    changeState(state);
  };
  return (
    <SettingsPage title={title} navigation={navigation}>
      {(settings) => {
        const isHidden = settings.accountstate === "FROZEN";
        return (
          <>
            {/* In other groups arrow keys choose. Here they don't, since a choice closes the page. */}
            <View role="radiogroup" aria-label={title}>
              <LabelWithRadio
                translation={get("settings.account_status_active")}
                checked={!isHidden}
                onPress={() => choose("ACTIVE")}
              />
              <LabelWithRadio
                translation={get("settings.account_status_frozen")}
                checked={isHidden}
                onPress={() => choose("FROZEN")}
              />
            </View>
            <Separator />
            <View style={styles.border}>
              <SettingsButton
                translation={get("settings.account_action_delete")}
                onPress={() => openDeletion(settings)}
                textStyle={styles.delete}
              />
            </View>
          </>
        );
      }}
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  border: { borderTopWidth: 1, borderTopColor: DefaultStyle.color.borderGrey },
  delete: { color: "red" },
});
