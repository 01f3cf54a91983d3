/*
 * Shows the state of premium and of VIP, each as a row on its own page. The settings go from
 * SettingsPage to a status component, which checks them in a fixed order and returns at the first
 * case that fits. That case decides the end of the text's key, the values in the text and what a
 * press does: buy, or open the page that stops the renewal. Premium has two extras: a case for
 * members who have it through VIP, and details for subscriptions from Apple's store.
 */
import { StyleSheet, Text, View } from "react-native";
import { SettingsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import type { Settings } from "../../../model/memberSettings";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";
import { buyFromSettings } from "../buyFromSettings";
import { Explanation, LabelWithValue } from "../kit";
import { SettingsPage } from "../SettingsPage";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly navigation: Navigation;
}

interface RowProps {
  /** The end of its text's key. */
  readonly status: string;
  readonly values?: object;
  /**
   * Without it the row is disabled, as for premium that comes with VIP.
   */
  readonly onPress?: () => unknown;
}

const StatusRow = ({ status, values, onPress }: RowProps) => (
  <LabelWithValue
    translation={Translation.get("settings.item_premiumsubscription")}
    value={Translation.get(`settings.item_premiumsubscription_${status}`, values)}
    enabled={onPress !== undefined}
    onPress={onPress}
  />
);

/**
 * 5 becomes { days: "5" }, and a missing count becomes "0". The pages for premium and VIP both
 * read this one count.
 */
const daysLeft = ({ diamondDaysLeft }: Settings) => ({ days: String(diamondDaysLeft ?? 0) });

/** What a page about a subscription in Apple's store has to say and to link to. */
function StoreDetails({ navigation, details }: Props & { readonly details: object }) {
  const { get } = Translation;
  // "as const" keeps each pair a tuple of literals. Without it, title and route would both be
  // plain strings to the compiler.
  const links = [
    ["termsConditions", "SettingsTerms"],
    ["privacyPolicy", "SettingsPrivacyPolicy"],
  ] as const;
  return (
    <>
      <Explanation translation={get("settings.itunes_recurring_info", details)} />
      <View style={styles.links}>
        {links.map(([title, route]) => (
          <TouchableOpacity
            key={route}
            accessibilityRole="link"
            onPress={() => navigation.navigate(route)}
            style={styles.link}
          >
            <Text style={styles.linkText}>{get(`settings.title_${title}`)}</Text>
          </TouchableOpacity>
        ))}
      </View>
    </>
  );
}

function PremiumStatus({ navigation, settings }: Props & { readonly settings: Settings }) {
  const { isdiamond, isdiamondRecurring, isdiamondVip, diamondEndDate } = settings;
  const buy = () => buyFromSettings("premium", SettingsController.buyPremium);
  if (!isdiamond) {
    return <StatusRow status="inactive" onPress={buy} />;
  }
  // This has to come before the check for VIP. A member with both flags gets the row that leads to
  // stopping the renewal; the other way round, they would see an end date and a row that can't be
  // pressed.
  if (isdiamondRecurring) {
    const details = settings.diamondSubscriptionDetails;
    return (
      <>
        <StatusRow
          status="active_recurring"
          onPress={() => navigation.navigate("SettingsPremiumRecurring")}
        />
        {details?.provider === "IOS" && <StoreDetails navigation={navigation} details={details} />}
      </>
    );
  }
  // Nothing is for sale here, so the row gets a date in place of the days and no onPress.
  if (isdiamondVip) {
    const date = ViewHelper.dateFromTimestamp(Number(diamondEndDate));
    return <StatusRow status="vip_active" values={{ date }} />;
  }
  // What is left is premium that neither renews nor comes with VIP. With 12 days left the text
  // gets days "12", and a press buys more.
  return <StatusRow status="active_nonrecurring" values={daysLeft(settings)} onPress={buy} />;
}

/** Whether the member has premium, for how long, and a way to buy it or to stop its renewal. */
export const PremiumScreen = ({ navigation }: Props) => (
  <SettingsPage title={Translation.get("settings.title_premium")} navigation={navigation}>
    {(settings) => <PremiumStatus navigation={navigation} settings={settings} />}
  </SettingsPage>
);

function VipStatus({ navigation, settings }: Props & { readonly settings: Settings }) {
  const { isdiamondVip, isVipRecurring } = settings;
  const buy = () => buyFromSettings("VIP", SettingsController.buyPremiumVip);
  // Asks for VIP and not for premium, so a member who has premium alone sees "inactive" here and
  // can buy VIP.
  if (!isdiamondVip) {
    return <StatusRow status="inactive" onPress={buy} />;
  }
  if (isVipRecurring) {
    const open = () => navigation.navigate("SettingsPremiumVipRecurring");
    return <StatusRow status="active_recurring" onPress={open} />;
  }
  return <StatusRow status="active_nonrecurring" values={daysLeft(settings)} onPress={buy} />;
}

/** The same for VIP, which is premium with more advantages. */
export const PremiumVipScreen = ({ navigation }: Props) => (
  <SettingsPage title={Translation.get("settings.title_premiumvip")} navigation={navigation}>
    {(settings) => <VipStatus navigation={navigation} settings={settings} />}
  </SettingsPage>
);

const styles = StyleSheet.create({
  links: { flexDirection: "row", flexWrap: "wrap", columnGap: spacing.x3, padding: spacing.x2 },
  link: { justifyContent: "center", minHeight: spacing.x5 },
  linkText: { ...font.caption, color: color.azure, textDecorationLine: "underline" },
});
