import { Presenter } from "../../../core/Presenter";
import { tellFailure } from "../../common/tellFailure";

interface State {
  /** The id of the member who was asked. */
  readonly askedId: number | null;
}

/**
 * Asks another member for something, such as a photo. They count as asked from the press on, even
 * if an older copy of them arrives, unless the server refuses.
 */
export class PersonRequest extends Presenter<State> {
  constructor(private readonly send: (userId: number) => Promise<boolean>) {
    super({ askedId: null });
  }

  readonly ask = async (userId: number): Promise<void> => {
    if (this.state.askedId === userId) {
      return;
    }
    this.change({ askedId: userId });
    let failure: unknown = null;
    const isTaken = await this.whileHere(this.send(userId)).catch((error: unknown) => {
      console.error("Could not ask another member for more", error);
      failure = error;
      return false;
    });
    if (!isTaken) {
      this.change({ askedId: null });
      tellFailure(failure);
    }
  };
}
