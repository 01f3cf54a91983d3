import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { DialogHost } from "../../dialogs/DialogHost";
import { GenericPaywallRequestType } from "../../model/payments";
import { CoveredView } from "../../platform/CoveredView";
import { PaywallReport } from "./PaywallReport";
import { PaywallView } from "./PaywallView";

const { GENERIC_PAYWALL_REQUEST_PREMIUM: PREMIUM, GENERIC_PAYWALL_REQUEST_TOKENS: TOKENS } =
  GenericPaywallRequestType;

/** In a browser these values stand in the page's address, and all of them are texts. */
interface Props {
  readonly type?: string;
  readonly trigger?: string;
  readonly otherUserId?: string | null;
  readonly itemId?: number | string;
  readonly productId?: number | string;
  /** An order of the live partner, for which the host waits. */
  readonly liveMeOrderId?: string | null;
}

function offerOf({ type, trigger = "default", productId, ...others }: Props) {
  const known = GenericPaywallRequestType.isValid(type) ? type : PREMIUM;
  return {
    ...others,
    type: known,
    trigger,
    productId: Number(productId) || 0,
    isFullScreen: known === TOKENS && trigger === "profile",
  };
}

/** A paywall that the host shows outside the app. */
export function PaywallRoot(props: Props) {
  const [offer] = useState(() => offerOf(props));
  const [report] = useState(() => new PaywallReport(props.liveMeOrderId ?? null));
  useEffect(() => void report.start(), [report]);
  useEffect(() => void TranslationHelper.loadBase(), []);
  return (
    <>
      <CoveredView style={styles.page}>
        <PaywallView offer={offer} navigation={null} resolve={report.send} />
      </CoveredView>
      <DialogHost />
    </>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
