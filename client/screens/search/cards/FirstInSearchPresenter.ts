/*
 * Runs the purchases of the first place and watches the countdown to its end. `follow` takes the
 * end time from the card's data and sets the countdown, whose changes lead to `tellEnd` and from
 * there to `onOver`. The countdown runs while the page is seen.
 */
import { SearchController } from "../../../controllers";
import { Countdown } from "../../../core/Countdown";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import type { FirstInSearchCardData } from "../../../model/firstInSearch";
import { tellFailure } from "../../common/tellFailure";

/** How long the server gets to notice that the time is over, before the card is read once more. */
const TELL_AGAIN_AFTER_MS = 60_000;
const TRIGGER = "search";

interface State {
  readonly isBuying: boolean;
}

/** Buys the first place in search, and counts down the member's time there. */
export class FirstInSearchPresenter extends Presenter<State> {
  readonly countdown = new Countdown();
  private endTime = 0;
  /**
   * Minus infinity makes the first check pass whatever the clock says.
   */
  private toldAt = Number.NEGATIVE_INFINITY;

  constructor(
    private readonly navigation: Navigation,
    private readonly onOver: () => void,
  ) {
    super({ isBuying: false });
  }

  protected override onStart(): void {
    this.untilEnd(this.countdown.watch(this.tellEnd));
    this.whileSeen(this.navigation, this.countdown.run);
  }

  /** Takes over what the server has told last. */
  follow({ isFirstInSearch, isDailyFirstInSearchEnabled, timeEnd }: FirstInSearchCardData): void {
    // Zero stands for no end, and `tellEnd` stays silent for it.
    const endTime = isFirstInSearch || isDailyFirstInSearchEnabled ? (timeEnd ?? 0) : 0;
    // The same end again must not reset `toldAt`: a server that is late would then be asked again
    // at once, over and over.
    if (endTime !== this.endTime) {
      this.endTime = endTime;
      this.toldAt = Number.NEGATIVE_INFINITY;
      this.countdown.setEnd(endTime);
    }
  }

  readonly buy = this.purchase(() => SearchController.buyFirstInSearch(TRIGGER));

  readonly buyDaily = this.purchase(() => SearchController.buyDailyFirstInSearch(TRIGGER));

  private purchase(buy: () => Promise<unknown>) {
    return this.action("buy the first place in search", async () => {
      this.change({ isBuying: true });
      try {
        await buy();
      } catch (error) {
        tellFailure(error);
        // Thrown on so that `action` learns of the failure too. `isBuying` is reset in either
        // case.
        throw error;
      } finally {
        this.change({ isBuying: false });
      }
    });
  }

  private readonly tellEnd = (): void => {
    const isOver = this.endTime > 0 && this.countdown.state.secondsLeft === 0;
    const now = Date.now();
    if (isOver && now - this.toldAt >= TELL_AGAIN_AFTER_MS) {
      this.toldAt = now;
      this.onOver();
    }
  };
}
