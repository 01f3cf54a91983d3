import { PremiumModule } from "../api/paywallProducts";
import { RuleModule } from "../api/RuleModule";
import { Session } from "../api/Session";
import { SettingsModule } from "../api/SettingsModule";
import { EventHandler } from "../core/EventHandler";
import { GenericPaywallRequest } from "../model/payments";

type Offer = Omit<Partial<GenericPaywallRequest>, "resolve" | "reject">;

const showPage = (offer: Offer) =>
  new Promise<boolean>((resolve, reject) => {
    const request = Object.assign(new GenericPaywallRequest(), offer, { resolve, reject });
    EventHandler.emit("LAUNCH_PAYWALL", request);
  });

/** By the rules from before, the member would be sold the same again. */
async function renewRights(): Promise<void> {
  await RuleModule.deleteSelfAndAllPersons();
  try {
    await SettingsModule.update();
  } catch (error) {
    console.error("Could not read the settings after a payment", error);
  }
}

/**
 * Opens the paywall and waits until the member leaves it; true if they have paid. `onPaid` drops
 * what would still show the product as not bought. `hasPaid` is asked if the page hasn't heard of a
 * payment when they leave.
 */
export async function openPaywall(
  offer: Offer,
  onPaid: () => Promise<unknown> = () => PremiumModule.handleSuccessfulBuy(),
  hasPaid: () => Promise<boolean> = async () => false,
): Promise<boolean> {
  const isPaid = await Session.during(async () => (await showPage(offer)) || hasPaid());
  if (isPaid) {
    await onPaid();
    await renewRights();
  }
  return isPaid;
}
