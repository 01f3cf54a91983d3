import { Session } from "../../../api/Session";
import { GiftsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";
import type { Gift } from "../../../model/giftsAndStickers";

interface State {
  /** Null until they are known. */
  readonly gifts: readonly Gift[] | null;
  readonly hasFailed: boolean;
  readonly selectedGiftId: number | null;
}

/** What was last seen: opened again, the panel has it in its first frame. */
const lastGifts = new WeakMap<Session, readonly Gift[]>();

/** The gifts for the other member. A press marks one and opens the page on which it is sent. */
export class GiftCatalogue extends Presenter<State> {
  constructor(
    private readonly navigation: Navigation,
    private readonly receiverId: number,
    private readonly onSendGift: () => void,
  ) {
    super({
      gifts: lastGifts.get(Session.current) ?? null,
      hasFailed: false,
      selectedGiftId: null,
    });
  }

  protected override onStart(): void {
    this.load();
    // The phone's own way back from the gift's page tells nobody.
    this.onEachShowing(this.navigation, () => this.change({ selectedGiftId: null }));
  }

  readonly load = async (): Promise<void> => {
    const session = Session.current;
    this.change({ hasFailed: false });
    try {
      const gifts = (await GiftsController.getGifts()) ?? [];
      lastGifts.set(session, gifts);
      this.change({ gifts });
    } catch (error) {
      console.error("Could not get the gifts", error);
      this.change({ hasFailed: true });
    }
  };

  readonly onPressGift = (giftId: number): void => {
    if (giftId === this.state.selectedGiftId) {
      this.change({ selectedGiftId: null });
      return;
    }
    this.change({ selectedGiftId: giftId });
    this.navigation.navigate(Path.PATH_INBOX_SEND_GIFT, {
      receiverId: this.receiverId,
      giftId,
      onGiftResult: (hasSent) => {
        if (hasSent) {
          this.onSendGift();
        }
      },
    });
  };
}
