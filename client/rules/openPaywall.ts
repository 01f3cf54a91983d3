import { Session } from "../api/Session";
import { EventHandler } from "../core/EventHandler";
import { GenericPaywallRequest } from "../model/payments";

type Offer = Omit<Partial<GenericPaywallRequest>, "resolve" | "reject">;

/** Waits until the paywall is left; true when the member has paid. */
export function openPaywall(offer: Offer): Promise<boolean> {
  const showPage = () =>
    new Promise<boolean>((resolve, reject) => {
      const request = Object.assign(new GenericPaywallRequest(), offer, { resolve, reject });
      EventHandler.emit("LAUNCH_PAYWALL", request);
    });
  return Session.during(showPage);
}
