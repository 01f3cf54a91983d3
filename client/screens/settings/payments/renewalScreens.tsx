/*
 * Makes the pages on which a renewal is switched off. Each page leaves the switch, the question
 * and the call to RenewalSwitch and hands it a Renewal that says what to ask and what to call. The
 * pages for the two memberships come from screenFor, which runs once for each when the module
 * loads. A daily product has a component of its own, because its question and its call depend on
 * the product that the page gets as a prop.
 */
import { DialogFactory, SettingsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import type { Settings } from "../../../model/memberSettings";
import { DAILY_PRODUCTS, findDailyProduct } from "../dailyProducts";
import { Explanation } from "../kit";
import { SettingsPage } from "../SettingsPage";
import type { Renewal } from "./RenewalPresenter";
import { RenewalSwitch } from "./RenewalSwitch";
import { type ProductPageProps, useDailyProduct } from "./useDailyProduct";

interface Membership {
  readonly title: string;
  readonly isRenewed: (settings: Settings) => boolean;
  readonly ask: Renewal["ask"];
}

type ReasonProps = Pick<Settings, "isEnoughBeforeRecurringDueToStop">;

/** Why a membership can't be stopped now. */
const Reason = ({ isEnoughBeforeRecurringDueToStop }: ReasonProps) => (
  <Explanation
    translation={Translation.get(
      isEnoughBeforeRecurringDueToStop
        ? "settings.explanation_premium_recurringWait"
        : "settings.explanation_premium_recurringToLate",
    )}
  />
);

/** A page that stops the renewal of a membership. The call is the same for both memberships. */
function screenFor({ title, isRenewed, ask }: Membership) {
  // Lies outside the component, so all renders of a page share one object. Both functions are
  // passed without their object and have to work that way.
  const renewal = { ask, stop: SettingsController.stopUnlimitedRecurring };
  return function MembershipRenewal({ navigation }: { readonly navigation: Navigation }) {
    // Translated on each render. In screenFor itself it would happen once, while the module loads,
    // and a later change of language would be missed.
    const name = Translation.get(title);
    return (
      <SettingsPage title={name} navigation={navigation}>
        {(settings) => {
          // Only an explicit false blocks the switch. If the flag is missing, the switch stays
          // usable and no reason is shown.
          const canStop = settings.canDisableUnlimited !== false;
          return (
            <>
              <RenewalSwitch
                navigation={navigation}
                label={name}
                isRenewed={isRenewed(settings)}
                canStop={canStop}
                renewal={renewal}
              />
              {!canStop && (
                <Reason
                  isEnoughBeforeRecurringDueToStop={settings.isEnoughBeforeRecurringDueToStop}
                />
              )}
            </>
          );
        }}
      </SettingsPage>
    );
  };
}

export const PremiumRecurringScreen = screenFor({
  title: "settings.title_premium",
  // The comparison turns a missing flag into false, so the switch is off until the settings say
  // otherwise.
  isRenewed: ({ isdiamondRecurring }) => isdiamondRecurring === true,
  ask: DialogFactory.createConfirmDisablePremiumRecurringDialog,
});

export const PremiumVipRecurringScreen = screenFor({
  title: "settings.title_premiumvip",
  isRenewed: ({ isVipRecurring }) => isVipRecurring === true,
  ask: DialogFactory.createConfirmDisablePremiumVipRecurringDialog,
});

/** The same for a daily product. */
export function ProductRecurringScreen(props: ProductPageProps) {
  // Comes before the early return, as React needs the same hooks in each render. Without a product
  // the hook closes the page after a render that shows nothing.
  const product = useDailyProduct(props);
  if (!product) {
    return null;
  }
  const { navigation } = props;
  const productId = DAILY_PRODUCTS[product];
  const name = Translation.get(`settings.product_${product}_title`);
  return (
    <SettingsPage title={name} navigation={navigation}>
      {(settings) => {
        // A product that the settings don't contain counts as not renewed. The value is also
        // passed as canStop, so the switch is either on and usable or off and disabled.
        const isRenewed = findDailyProduct(settings, product)?.isRecurring === true;
        return (
          <RenewalSwitch
            navigation={navigation}
            label={name}
            isRenewed={isRenewed}
            canStop={isRenewed}
            renewal={{
              // Wrapped because a Renewal asks with the member alone, while this dialog also needs
              // the product's id and the table of products.
              ask: (member) =>
                DialogFactory.createConfirmDisableProductRecurringDialog(
                  productId,
                  DAILY_PRODUCTS,
                  member,
                ),
              stop: () => SettingsController.stopProductRecurring(productId),
            }}
          />
        );
      }}
    </SettingsPage>
  );
}
