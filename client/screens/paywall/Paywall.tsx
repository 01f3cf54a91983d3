import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { GenericPaywallRequestType } from "../../model/payments";
import { PaywallView } from "./PaywallView";

/** The paywall as a page of the app. A link doesn't say what to sell: then it is premium. */
export function Paywall({
  navigation,
  resolve,
  type = GenericPaywallRequestType.GENERIC_PAYWALL_REQUEST_PREMIUM,
  ...offer
}: PageProps<typeof Path.PATH_PAYWALL>) {
  return (
    <PaywallView
      offer={{ ...offer, type, isFullScreen: true }}
      navigation={navigation}
      resolve={resolve}
    />
  );
}
