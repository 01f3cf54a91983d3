import { settingsSlice } from "../../api/store/slices";
import { BuyDialogRule, DialogFactory, SocialProfileController } from "../../controllers";
import { Presenter } from "../../core/Presenter";
import type { Person } from "../../model/members";
import type { SuperLikeData } from "../../model/superLikes";
import { answerTo } from "../../rules/answerTo";
import type { SuperLikeHint } from "./barButtons";

/** The price in credits that is assumed until the server has told the real one. */
const USUAL_COST = 100;

interface State {
  readonly hasSuperLike: boolean;
  /** Null until the server has told. */
  readonly data: SuperLikeData | null;
}

/** Whether there are super-likes, what the next one costs, and what the member knows of them. */
export class SuperLikeOffer extends Presenter<State> {
  constructor(private readonly userId: number) {
    super({ hasSuperLike: settingsSlice.last?.hasSuperLike === true, data: null });
  }

  readonly load = async (): Promise<void> => {
    try {
      const hasSuperLike = await SocialProfileController.getHasSuperLike();
      this.change({ hasSuperLike });
      if (hasSuperLike) {
        await this.loadData();
      }
    } catch (error) {
      console.error("Could not load whether there are super-likes", error);
    }
  };

  /** Null after a failure. */
  private async loadData(): Promise<SuperLikeData | null> {
    try {
      const data = await SocialProfileController.getSuperLikePersonData(this.userId);
      this.change({ data });
      return data;
    } catch (error) {
      console.error("Could not load what a super-like costs", error);
      return null;
    }
  }

  /**
   * Whether the next super-like is free. The server is asked anew: the free one may have been used
   * elsewhere since, and credits are never taken unasked.
   */
  async isFree(): Promise<boolean> {
    const data = await this.loadData();
    return !BuyDialogRule.shouldShowBuyDialog(data?.hasFree);
  }

  /** Whether the member agrees to the price. */
  async isAgreed(person: Person): Promise<boolean> {
    const cost = this.state.data?.cost ?? USUAL_COST;
    return (await answerTo(DialogFactory.createSuperLikeBuyDialog(person, cost))) === "ok";
  }

  /** The free super-like may be used up by this one. */
  onSuperLiked(): void {
    this.change({ data: null });
    this.loadData();
  }

  readonly closeHint = (hint: SuperLikeHint): void => {
    const isFirst = hint === "onboarding";
    const seen = isFirst ? { onboardingShown: true } : { freeOnboardingShown: true };
    const { data } = this.state;
    this.change({ data: data && Object.assign(data.clone(), seen) });
    if (isFirst) {
      SocialProfileController.setSuperLikeOnboardingShown();
    } else {
      SocialProfileController.setSuperLikeFreeOnboardingShown();
    }
  };
}
