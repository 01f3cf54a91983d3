import type { Navigation } from "../../core/Navigation";
import { PagedList } from "../../core/PagedList";
import type { Person } from "../../model/members";
import { check } from "../common/check";
import { tellFailure } from "../common/tellFailure";

export interface PrivacyListSource {
  /** For the log. */
  readonly name: string;
  readonly load: () => Promise<Person[] | null>;
  /** Takes a member off the list; false when the server refuses. */
  readonly end: (userid: number) => Promise<boolean>;
}

/** Members with whom the member has settled something for good, until they take it back. */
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

  /** Fails when the server does: then the row comes back. */
  readonly end = async ({ userid }: Person): Promise<void> => {
    if (!userid) {
      return;
    }
    try {
      check(await this.people.end(userid));
    } catch (error) {
      // Also to who has left meanwhile: somebody can still see their private photos.
      tellFailure(error);
      throw error;
    }
    this.remove(userid);
    await this.whileHere(this.load());
    if (this.state.rows.length === 0 && this.navigation.isFocused()) {
      this.navigation.goBack();
    }
  };
}
