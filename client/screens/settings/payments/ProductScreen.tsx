/*
 * Shows one row for the daily product that the page was opened for, and nothing in its place if
 * the settings don't contain that product. A recurring product leads to the page that stops its
 * renewal; any other shows the days that are left and, on Android, starts another purchase.
 */
import { SettingsController } from "../../../controllers";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { buyFromSettings } from "../buyFromSettings";
import { DAILY_PRODUCTS, type DailyProduct, findDailyProduct } from "../dailyProducts";
import { LabelWithValue } from "../kit";
import { SettingsPage } from "../SettingsPage";
import { type ProductPageProps, useDailyProduct } from "./useDailyProduct";

/**
 * The mapped type makes the compiler ask for a purchase for each DailyProduct. The functions are
 * handed on without their object, so they have to work without being called on SettingsController.
 */
const PURCHASES: { readonly [Product in DailyProduct]: () => Promise<boolean> } = {
  boost: SettingsController.buyDailyBoost,
  spotlight: SettingsController.buyDailySpotlight,
  pickMe: SettingsController.buyDailyPickme,
  firstInSearch: SettingsController.buyDailyFis,
};

/** How long the member still has a daily product, and a way to buy more. */
export function ProductScreen(props: ProductPageProps) {
  const product = useDailyProduct(props);
  if (!product) {
    // The hook closes the page in an effect, which runs after this render, so one render without a
    // product has to be survived.
    return null;
  }
  const { navigation } = props;
  const { get } = Translation;
  const title = get(`settings.product_${DAILY_PRODUCTS[product]}_title`);
  return (
    <SettingsPage title={get(`settings.product_${product}_title`)} navigation={navigation}>
      {(settings) => {
        const owned = findDailyProduct(settings, product);
        if (!owned) {
          return null;
        }
        if (owned.isRecurring) {
          return (
            <LabelWithValue
              translation={title}
              value={get("settings.product_active_recurring")}
              enabled
              onPress={() =>
                navigation.navigate("SettingsProductRecurring", { productKey: product })
              }
            />
          );
        }
        // Only Android's store sells a product to somebody who still has it.
        const canExtend = Utils.isAndroid();
        // With 3 days left, Android gets "settings.product_active_nonrecurring" with days "3" and
        // a row that can be pressed. Elsewhere the key ends in "_unsupported" and the row is
        // disabled.
        const end = `settings.product_active_nonrecurring${canExtend ? "" : "_unsupported"}`;
        return (
          <LabelWithValue
            translation={title}
            value={get(end, { days: String(owned.daysRemaining ?? 0) })}
            enabled={canExtend}
            onPress={() => buyFromSettings(product, PURCHASES[product])}
          />
        );
      }}
    </SettingsPage>
  );
}
