import type { Navigation } from "../../core/Navigation";
import { PagedList } from "../../core/PagedList";
import type { Person } from "../../model/members";
import { check } from "../common/check";
import { tellFailure } from "../common/tellFailure";

export interface PrivacyListSource {
  /** For the log. */
  readonly name: string;
  readonly load: () => Promise<Person[] | null>;
  /** Takes the right or the block back. False when the server refuses. */
  readonly revoke: (userid: number) => Promise<boolean>;
}

/** A list of people who may see the member's private photos, or who are blocked. */
export class PrivacyListPresenter extends PagedList<Person> {
  constructor(
    private readonly navigation: Navigation,
    private readonly people: PrivacyListSource,
  ) {
    super({
      name: people.name,
      keyOf: ({ userid }) => userid ?? 0,
      load: async () => ({ rows: (await people.load()) ?? [], hasMore: false }),
      tellFailure,
    });
  }

  protected override onStart(): void {
    this.onEachShowing(this.navigation, this.ensure);
  }

  /** Takes somebody off the list at once. They come back if the server refuses. */
  readonly revoke = async ({ userid }: Person): Promise<void> => {
    if (!userid) {
      return;
    }
    const work = this.people.revoke(userid).then(check);
    this.remove(userid, work);
    try {
      await work;
    } catch (error) {
      console.error(`Could not take somebody off ${this.people.name}`, error);
      // Members who have left the page are told, too: somebody can still see their private photos.
      tellFailure(error);
      return;
    }
    await this.whileHere(this.load());
    if (this.state.rows.length === 0 && this.navigation.isFocused()) {
      this.navigation.goBack();
    }
  };
}
