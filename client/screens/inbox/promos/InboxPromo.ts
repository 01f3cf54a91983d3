import { PromoModule } from "../../../api/PromoModule";
import { InboxController, PromoLogger } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { openOutside } from "../../../core/openOutside";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { Inbox } from "../../../model/inboxes";
import type { Promo } from "../../../model/promos";
import { canOpenAddress } from "../../../platform/addresses";
import { tellFailure } from "../../common/tellFailure";
import { pickInboxPromo } from "./pickInboxPromo";

/** The server wants a version with each dismissal. */
const VERSION = "0";

async function openCampaign({ templateData, promoCode }: Promo): Promise<void> {
  const address = templateData?.promoUrl;
  if (typeof address === "string" && (await canOpenAddress(address))) {
    // The call isn't awaited: a browser opens a new page only soon after a press, and would block
    // it on a slow line.
    PromoLogger.logPromoAction("promoclick", promoCode ?? "").catch((error) =>
      console.error("Could not tell the server of a press on a promotion", error),
    );
    await openOutside(address);
  }
}

interface State {
  readonly promo: Promo | null;
}

/** The promotion above the conversations. */
export class InboxPromo extends Presenter<State> {
  constructor(
    private readonly navigation: Navigation,
    private readonly onDismissed: () => void,
  ) {
    super({ promo: null });
  }

  /**
   * Takes the promotions that have come with the first page. Those of later pages are left out: a
   * row that comes or goes above would move the rows that the member is reading.
   */
  readonly offer = ({ threads, promos }: Inbox): void => {
    if (threads?.length) {
      this.change({ promo: pickInboxPromo(promos, this.state.promo) });
    }
  };

  readonly press = this.action("follow a promotion", async (promo: Promo) => {
    const { template, rule } = promo;
    if (template === "stickers") {
      this.navigation.navigate(Path.PATH_INBOX_STICKERS);
    } else if (template === "message_bomb") {
      this.navigation.navigate(Path.PATH_INBOX_MESSAGEBOMB);
    } else if (template === "promo_campaign") {
      await openCampaign(promo);
    } else if (rule) {
      try {
        await InboxController.buyPremiumByPromo(rule);
      } catch (error) {
        tellFailure(error);
        throw error;
      }
    } else {
      console.warn(`Nothing follows from the promotion ${template}`);
    }
  });

  /** The promotion goes also when the call fails: the server may offer it again. */
  readonly dismiss = async ({ template, templateData }: Promo): Promise<void> => {
    try {
      await PromoModule.dismiss(String(templateData?.promoId), VERSION);
    } catch (error) {
      console.error("Could not tell the server that a promotion was dismissed", error);
    }
    if (this.state.promo?.template === template) {
      this.change({ promo: null });
      this.onDismissed();
    }
  };
}
