import { SettingsController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { Presenter } from "../../core/Presenter";
import type { Person } from "../../model/members";

export interface Count {
  /** Null while nobody knows. */
  readonly people: number | null;
  readonly hasFailed: boolean;
}

interface State {
  /** Who may see the member's private photos. */
  readonly privateAccess: Count;
  readonly blocked: Count;
}

const UNKNOWN: Count = { people: null, hasFailed: false };

/** Counts whom the member has let in and shut out. */
export class PermissionsPrivacyPresenter extends Presenter<State> {
  private visits = 0;

  constructor(private readonly navigation: Navigation) {
    super({ privateAccess: UNKNOWN, blocked: UNKNOWN });
  }

  /** The lists behind the page change the counts. */
  protected override onStart(): void {
    this.onEachShowing(this.navigation, () => {
      this.visits++;
      this.count("privateAccess", SettingsController.getPrivateAccessPeopleList());
      this.count("blocked", SettingsController.getBlockedPeopleList());
    });
  }

  private async count(list: keyof State, people: Promise<Person[] | null>): Promise<void> {
    const { visits } = this;
    let count: Count;
    try {
      count = { people: (await people)?.length ?? 0, hasFailed: false };
    } catch (error) {
      console.error("Could not count members in the privacy settings", error);
      count = { ...this.state[list], hasFailed: true };
    }
    // A slow answer from before the member changed the list would bring the old count back.
    if (visits === this.visits) {
      this.change({ [list]: count });
    }
  }
}
