import { SettingsController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { Presenter } from "../../core/Presenter";
import type { Person } from "../../model/members";

export interface Count {
  /** Null until the list has been read. */
  readonly people: number | null;
  readonly hasFailed: boolean;
}

interface State {
  /** Those who may see the member's private photos. */
  readonly privateAccess: Count;
  readonly blocked: Count;
}

const UNKNOWN: Count = { people: null, hasFailed: false };

/** Counts the people who may see the member's private photos, and those who are blocked. */
export class PermissionsPrivacyPresenter extends Presenter<State> {
  private visits = 0;

  constructor(private readonly navigation: Navigation) {
    super({ privateAccess: UNKNOWN, blocked: UNKNOWN });
  }

  /** Counted at each showing: the member changes the lists on the pages that open from here. */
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
