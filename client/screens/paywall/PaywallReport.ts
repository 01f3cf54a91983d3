import { PaywallController } from "../../controllers";
import { Utils } from "../../core/Utils";
import { PaywallModule } from "../../platform/host";

/** How long the report waits for the balance: until it comes, the host keeps the paywall open. */
const PATIENCE_MS = 3_000;

async function readTokens(): Promise<number | undefined> {
  try {
    return await PaywallController.getTokenAmount();
  } catch (error) {
    console.error("Could not read the balance of live tokens", error);
    return undefined;
  }
}

const afterPatience = () => Utils.sleep(PATIENCE_MS).then(() => undefined);

/**
 * Tells the host how its paywall has ended. The host wants the balance of live tokens, paid or not.
 */
export class PaywallReport {
  private tokens: number | undefined;

  /** `liveMeOrderId` is an order of the live partner, for which the host waits. */
  constructor(private readonly liveMeOrderId: string | null) {}

  readonly start = async (): Promise<void> => {
    this.tokens = await readTokens();
  };

  readonly send = async (isPaid: boolean): Promise<void> => {
    const known = isPaid ? undefined : this.tokens;
    const tokens = known ?? (await Promise.race([readTokens(), afterPatience()]));
    const { liveMeOrderId } = this;
    try {
      await PaywallModule.onPaywallResult({ success: true, tokens, liveMeOrderId });
    } catch (error) {
      console.error("Could not tell the host how its paywall ended", error);
    }
  };
}
