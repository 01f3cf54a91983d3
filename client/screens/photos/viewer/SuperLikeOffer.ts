import { SocialProfileController } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";

/** Credits, where nobody knows better. */
const USUAL_COST = 100;

interface State {
  readonly personCost: number;
  readonly photoCost: number;
  readonly hasFreePhoto: boolean;
}

/** What the next super-like costs, of the member or of one of their photos. */
export class SuperLikeOffer extends Presenter<State> {
  /** Ends when all is known that can be. */
  private loading = Promise.resolve();

  constructor() {
    super({ personCost: USUAL_COST, photoCost: USUAL_COST, hasFreePhoto: false });
  }

  load(): void {
    this.loading = this.ask();
  }

  /** For whoever is about to ask the member to pay. */
  async known(): Promise<State> {
    await this.loading;
    return this.state;
  }

  /** The free one is on its way: the next costs credits until the server says otherwise. */
  spendFreePhoto(): void {
    this.change({ hasFreePhoto: false });
  }

  private async ask(): Promise<void> {
    const log = (error: unknown) => console.error("Could not tell what a super-like costs", error);
    const hasSuperLike = await SocialProfileController.getHasSuperLike().catch(log);
    if (hasSuperLike) {
      await Promise.all([this.askForPerson().catch(log), this.askForPhoto().catch(log)]);
    }
  }

  private async askForPerson(): Promise<void> {
    const { cost } = await SocialProfileController.getSuperLikePersonData();
    this.change({ personCost: cost ?? USUAL_COST });
  }

  private async askForPhoto(): Promise<void> {
    const { cost, hasFree } = await SocialProfileController.getSuperLikePhotoData();
    this.change({ photoCost: cost ?? USUAL_COST, hasFreePhoto: hasFree === true });
  }
}
