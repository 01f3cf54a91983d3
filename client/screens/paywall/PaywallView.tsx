/*
 * Draws a header and, below it, an error that can be pressed to load again, a loading view, or the
 * web page that sells. A presenter made from the offer holds the state that decides between them.
 * Presses and the messages of the web page go back to that presenter, which also gets the host's
 * `resolve`.
 */
import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import type { Navigation } from "../../core/Navigation";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import { GenericPaywallRequestType } from "../../model/payments";
import { ListErrorView } from "../../ui/kit";
import { Webpage } from "../../ui/kit/Webpage";
import DefaultStyle from "../../ui/theme";
import { PaywallCompactHeader } from "./PaywallCompactHeader";
import { PaywallHeader } from "./PaywallHeader";
import { PaywallLoadingView } from "./PaywallLoadingView";
import { PaywallPresenter } from "./PaywallPresenter";
import type { PaywallOffer } from "./paywallAddress";

interface Props {
  readonly offer: PaywallOffer;
  /** Null when the host shows the paywall by itself. */
  readonly navigation: Navigation | null;
  /** Called once, with whether something was paid. */
  readonly resolve?: ((isPaid: boolean) => void) | null;
}

/** Sells memberships, credits, live tokens and daily products, on a web page of the service. */
export function PaywallView({ offer, navigation, resolve }: Props) {
  const paywall = usePresenter(() => new PaywallPresenter(offer, navigation));
  // Runs again when the host passes another `resolve`; whatever `waitFor` returns serves React as
  // the cleanup of the run before.
  useEffect(() => paywall.waitFor(resolve), [paywall, resolve]);
  const { address, perks, hasFailed } = paywall.state;
  const { type, productId, isFullScreen } = offer;
  // Tokens get the compact header only while they don't fill the screen; in full screen they have
  // the same header as the rest.
  const isForTokens = type === GenericPaywallRequestType.GENERIC_PAYWALL_REQUEST_TOKENS;
  // Tokens have no info button even when perks are known, and neither has a paywall without a
  // navigation.
  const canShowPerks = perks !== null && navigation !== null && !isForTokens;
  return (
    <View style={styles.page}>
      {isForTokens && !isFullScreen ? (
        <PaywallCompactHeader type={type} />
      ) : (
        <PaywallHeader
          type={type}
          productId={productId}
          onPressBack={paywall.close}
          onPressInfo={canShowPerks ? paywall.showPerks : null}
        />
      )}
      {hasFailed && <ListErrorView onPress={paywall.load} />}
      {!hasFailed && address === null && <PaywallLoadingView />}
      {address !== null && (
        <Webpage uri={address} userAgent={Utils.getWebViewUserAgent()} onMessage={paywall.hear} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: DefaultStyle.color.white },
});
