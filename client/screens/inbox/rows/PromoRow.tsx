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
  /** What a swipe does to the conversations below: the icon behind this row is the same. */
  readonly removal: Removal;
  readonly onPress: () => void;
  readonly onRemove: () => unknown;
}

/** The row of a promotion above the conversations. Only campaigns can be swiped away. */
export function PromoRow({ promo, removal, onPress, onRemove }: Props) {
  const { template, templateData, promoCode } = promo;
  const isCampaign = template === "promo_campaign";
  const ground = templateData?.backgroundColor;
  useEffect(() => {
    // A failure leaves a gap in the server's statistics, and nothing else.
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
