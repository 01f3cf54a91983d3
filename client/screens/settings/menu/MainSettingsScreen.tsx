/*
 * Renders the settings menu from the settings that SettingsPage hands to its child function. Plain
 * rows pass their scene to the presenter's open, which navigates there. The rows for premium and
 * credits go to handlers that may offer a purchase instead, and the daily products navigate by
 * themselves because they need a parameter. At the end stands the sign-out button, or a spinner
 * while the presenter's state says that a sign-out is running.
 */
import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import type { Settings } from "../../../model/memberSettings";
import type { SettingsResources } from "../../../ui/images/SettingsResources";
import DefaultStyle from "../../../ui/theme";
import { DAILY_PRODUCTS, findDailyProduct } from "../dailyProducts";
import { LabelWithIcon, Separator, SettingsButton } from "../kit";
import { SettingsPage } from "../SettingsPage";
import { MainSettingsPresenter } from "./MainSettingsPresenter";

const { color, spacing } = DefaultStyle;

/** The daily products in the order of the menu, with the colours of their icons. */
const PRODUCT_ROWS = [
  ["pickMe", "#00cdaf"],
  ["boost", "#00bee7"],
  ["spotlight", "#ff3f63"],
  ["firstInSearch", "#8c4fe6"],
] as const;

/** Which memberships have a row. With VIP that renews itself, premium needs none. */
function membershipsOf({ isdiamond, isdiamondVip, isVipRecurring }: Settings) {
  // At least one of the two is true: hasPremium is false only when isdiamondVip and isVipRecurring
  // are both set, and then hasVip is true. With isdiamondVip and isdiamond but no renewal, both
  // rows appear. With isdiamondVip alone, only the premium row does.
  return {
    hasVip: Boolean(isdiamondVip && (isVipRecurring || isdiamond)),
    hasPremium: !(isdiamondVip && isVipRecurring),
  };
}

interface Props {
  readonly navigation: Navigation;
}

/** The menu of the settings. */
export function MainSettingsScreen({ navigation }: Props) {
  // The handlers and the sign-out state both come from this presenter, so the rows below keep no
  // state of their own.
  const menu = usePresenter(() => new MainSettingsPresenter(navigation));
  const { get } = Translation;

  // Makes a row that does nothing but open a page. The title is the end of a translation key and
  // is independent of the icon's name: the help desk, for example, uses "helpdesk" for its title
  // and "info" for its icon. The scene comes back to menu.open as the component of the press.
  const rowTo = (scene: string, title: string, icon: keyof typeof SettingsResources.images) => (
    <LabelWithIcon
      translation={get(`settings.title_${title}`)}
      icon={icon}
      iconColor={color.brand}
      scene={scene}
      onPress={menu.open}
    />
  );

  // The two rows differ in more than looks. VIP opens its page directly, while premium goes
  // through openPremium, which looks at the latest stored settings when pressed and offers a
  // purchase if neither isdiamond nor isdiamondRecurring is set.
  const membershipRows = (settings: Settings) => {
    const { hasVip, hasPremium } = membershipsOf(settings);
    return (
      <>
        {hasVip && (
          <LabelWithIcon
            translation={get("settings.title_premiumvip")}
            icon="premiumvip"
            iconColor={null}
            scene="SettingsPremiumVip"
            onPress={menu.open}
          />
        )}
        {hasPremium && (
          <LabelWithIcon
            translation={get("settings.title_premium")}
            icon="premium"
            iconColor="#4CAF50"
            scene="SettingsPremium"
            onPress={menu.openPremium}
          />
        )}
      </>
    );
  };

  // Filtering PRODUCT_ROWS, rather than going through the member's products, keeps the order of
  // the menu whatever order the settings list them in. These rows call navigate themselves, since
  // a SettingsRowPress has no place for the productKey that the shared product page is given.
  const productRows = (settings: Settings) =>
    PRODUCT_ROWS.filter(([key]) => findDailyProduct(settings, key)).map(([key, iconColor]) => (
      <LabelWithIcon
        key={key}
        translation={get(`settings.product_${DAILY_PRODUCTS[key]}_title`)}
        icon={key}
        iconColor={iconColor}
        onPress={() => navigation.navigate("SettingsProduct", { productKey: key })}
      />
    ));

  // The number of aliases is made a Boolean because React would render a bare 0, and React Native
  // doesn't accept text outside a Text. When a sign-out fails, isSigningOut goes back to false and
  // the button takes the spinner's place again, so the member can try once more.
  return (
    <SettingsPage title={get("settings.title_main")} navigation={navigation}>
      {(settings) => (
        <>
          {rowTo("SettingsAccount", "account", "account")}
          {rowTo("SettingsNotifications", "notifications", "notifications")}
          {rowTo("SettingsMessages", "messageOptions", "messageOptions")}
          {rowTo("SettingsPrivacy", "permissionsPrivacy", "permissionsPrivacy")}
          {membershipRows(settings)}
          <LabelWithIcon
            translation={get("settings.title_credits")}
            icon="credits"
            iconColor="#FBBF32"
            scene="SettingsCredits"
            onPress={menu.openCredits}
          />
          {productRows(settings)}
          {Boolean(settings.activeAliases?.length) &&
            rowTo("SettingsPaymentMethod", "paymentmethod", "paymentMethod")}
          <LabelWithIcon
            translation={get("settings.title_ratetheapp")}
            icon="rateTheApp"
            iconColor={color.brand}
            onPress={menu.rate}
          />
          {rowTo("SettingsHelpdesk", "helpdesk", "info")}
          {rowTo("SettingsSafety", "safety", "lifeBuoy")}
          {rowTo("SettingsPrivacyPolicy", "privacyPolicy", "privacy")}
          {rowTo("SettingsCode", "codeOfConduct", "codeOfConduct")}
          {rowTo("SettingsTerms", "termsConditions", "termsConditions")}
          <Separator />
          {menu.state.isSigningOut ? (
            <View style={styles.signingOut}>
              <ActivityIndicator
                size="small"
                color={color.brand}
                accessibilityLabel={get("settings.sign_out")}
              />
            </View>
          ) : (
            <SettingsButton
              translation={get("settings.sign_out")}
              onPress={menu.signOut}
              textStyle={styles.signOut}
            />
          )}
          <Separator />
        </>
      )}
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  signOut: { color: "red" },
  /** As high as the button in whose place it stands. */
  signingOut: { justifyContent: "center", minHeight: spacing.x6 },
});
