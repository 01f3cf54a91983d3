import { useEffect } from "react";
import { Image, StyleSheet } from "react-native";
import { PromoLogger } from "../../../controllers";
import { Translation } from "../../../core/texts/Translation";
import type { Promo } from "../../../model/promos";
import { IconsResources } from "../../../ui/images/IconsResources";
import { InboxPromoAvatar } from "./InboxPromoAvatar";
import { InboxPromoContent } from "./InboxPromoContent";
import { InboxRow, type Removal } from "./InboxRow";

interface Props {
  readonly promo: Promo;
  /** What the rows below do when they are swiped, which this one is to look like. */
  readonly removal: Removal;
  readonly onPress: () => void;
  readonly onRemove: () => unknown;
}

/** What the service advertises among the conversations. Only campaigns can be swiped away. */
export function PromoRow({ promo, removal, onPress, onRemove }: Props) {
  const { template, templateData, promoCode } = promo;
  const isCampaign = template === "promo_campaign";
  const ground = templateData?.backgroundColor;
  useEffect(() => {
    // Nobody misses the server's statistics.
    PromoLogger.logPromoAction("promoview", promoCode ?? "").catch(() => {});
  }, [promoCode]);
  return (
    <InboxRow
      avatar={<InboxPromoAvatar promo={promo} />}
      ground={isCampaign && typeof ground === "string" ? ground : undefined}
      onPress={onPress}
      onRemove={isCampaign ? onRemove : undefined}
      removal={removal}
      removalLabel={isCampaign ? Translation.get("search.button_dismiss") : undefined}
    >
      <InboxPromoContent promo={promo} />
      {isCampaign && (
        <Image
          source={IconsResources.images.chevronRight()}
          tintColor="#0067f1"
          style={styles.chevron}
        />
      )}
    </InboxRow>
  );
}

const styles = StyleSheet.create({ chevron: { width: 16, height: 16 } });
