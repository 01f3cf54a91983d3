import type { Navigation } from "../../../core/Navigation";
import { Path } from "../../../core/Path";
import { Presenter } from "../../../core/Presenter";

interface State {
  readonly selectedGiftId: number | null;
}

/** The chosen gift. A press marks it, and opens the page on which it is sent. */
export class GiftChoice extends Presenter<State> {
  constructor(
    private readonly navigation: Navigation,
    private readonly receiverId: number,
    private readonly onSendGift: () => void,
  ) {
    super({ selectedGiftId: null });
  }

  protected override onStart(): void {
    // After the phone's back key, the gift's page gives no result that would end the mark.
    this.onEachShowing(this.navigation, () => this.change({ selectedGiftId: null }));
  }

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
