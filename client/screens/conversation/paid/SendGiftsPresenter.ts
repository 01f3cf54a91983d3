import { UnsentText } from "../../../api/cache/UnsentText";
import { GiftsController } from "../../../controllers";
import type { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { PageProps } from "../../../core/pageParams";
import { Utils } from "../../../core/Utils";
import type { Gift } from "../../../model/giftsAndStickers";
import type { Person } from "../../../model/members";
import { tellFailure } from "../../common/tellFailure";
import { firstSeen } from "./firstSeen";

interface State {
  /** In the order of the pages; null until they are loaded. */
  readonly gifts: readonly Gift[] | null;
  /** Which gift is on show. That one is sent. */
  readonly index: number;
  readonly person: Person | null;
  readonly hasFailed: boolean;
  readonly message: string;
  /** Stays true once the gift is sent: a press on the closing page would pay for another one. */
  readonly isLoading: boolean;
}

/**
 * Puts the wanted gift on the page that the member sees first. Where pages run to the left that is
 * the last one.
 */
export function orderGifts(gifts: readonly Gift[], giftId: number, isRtl: boolean) {
  const wanted = gifts.filter(({ giftid }) => giftid === giftId);
  const others = gifts.filter(({ giftid }) => giftid !== giftId);
  return isRtl ? [...others, ...wanted] : [...wanted, ...others];
}

/** Sends one gift to another member, for credits. */
export class SendGiftsPresenter extends Presenter<State> {
  private readonly unsent: UnsentText;
  private catalogue: readonly Gift[] = [];

  constructor(private readonly given: PageProps<typeof Path.PATH_INBOX_SEND_GIFT>) {
    const unsent = new UnsentText(`gift_${given.receiverId}`);
    super({
      gifts: null,
      index: 0,
      person: null,
      hasFailed: false,
      message: unsent.text,
      isLoading: false,
    });
    this.unsent = unsent;
  }

  protected override onStart(): void {
    this.onEachShowing(this.given.navigation, () => {
      if (!this.state.gifts) {
        this.load();
      }
    });
  }

  readonly load = this.action("load the gifts", async () => {
    const { receiverId, giftId } = this.given;
    this.change({ hasFailed: false });
    try {
      const [all, person] = await Promise.all([
        GiftsController.getGifts(),
        GiftsController.getPerson(receiverId),
      ]);
      if (!all || !person) {
        throw new Error("The server told nothing");
      }
      this.catalogue = all;
      const gifts = orderGifts(all, giftId, Utils.isRtl());
      this.change({ gifts, person, index: firstSeen(gifts.length) });
    } catch (error) {
      this.change({ hasFailed: true });
      throw error;
    }
  });

  /** A gift's number in the catalogue, by which the panel calls it, too. */
  readonly numberOf = (index: number): number => {
    const gift = this.state.gifts?.[index];
    return gift ? this.catalogue.indexOf(gift) + 1 : 0;
  };

  readonly turnTo = (index: number): void => this.change({ index });

  readonly type = (message: string): void => {
    this.unsent.text = message;
    this.change({ message });
  };

  readonly close = (): void => {
    this.given.onGiftResult?.(false);
    this.given.navigation.goBack();
  };

  readonly send = this.action("send a gift", async () => {
    const { gifts, index, message, isLoading } = this.state;
    const giftId = gifts?.[index]?.giftid;
    if (!giftId || isLoading) {
      return;
    }
    this.change({ isLoading: true });
    let isSent = false;
    try {
      isSent = await GiftsController.sendGift(this.given.receiverId, giftId, message);
    } catch (error) {
      // Members who have left the page are told, too: they believe that the gift is on its way.
      tellFailure(error);
      throw error;
    } finally {
      this.change({ isLoading: isSent });
    }
    this.given.onGiftResult?.(isSent);
    if (isSent) {
      this.unsent.text = "";
      await this.stillHere();
      this.given.navigation.goBack();
    }
  });
}
