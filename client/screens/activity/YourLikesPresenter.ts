import { WhoYouLikeController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { PagedList } from "../../core/PagedList";
import { Path } from "../../core/Path";
import type { ProfileResponse } from "../../core/pageParams";
import type { Person } from "../../model/members";
import { onRemovedFrom } from "../common/onRemovedFrom";
import { tellFailure } from "../common/tellFailure";

const PAGE_SIZE = 30;

/** Decisions on a profile that put its member back into the list after a "no". */
const BEGINNINGS: readonly ProfileResponse["action"][] = ["LIKE", "SUPERLIKE", "MATCH"];

/** The people whom the member has liked. */
export class YourLikesPresenter extends PagedList<Person> {
  constructor(private readonly navigation: Navigation) {
    super({
      name: "the members whom the member liked",
      keyOf: ({ userid }) => userid ?? 0,
      load: async ({ offset }) => {
        const rows = (await WhoYouLikeController.getWhoYouLike(offset, PAGE_SIZE, true)) ?? [];
        return { rows, hasMore: rows.length === PAGE_SIZE };
      },
      tellFailure,
    });
  }

  /** Loads only when the member sees the page: as a tab beside another it exists before. */
  protected override onStart(): void {
    this.onEachShowing(this.navigation, this.ensure);
    this.untilEnd(onRemovedFrom("yourLikes", (userId) => this.remove(userId)));
  }

  readonly openProfile = (person: Person): void => {
    const { userid } = person;
    if (!userid) {
      return;
    }
    this.navigation.navigate(Path.PATH_THEIRPROFILE, {
      userId: userid,
      user: person,
      visitSource: "VS_WHOYOULIKE",
      handleResponse: ({ action }) => {
        if (BEGINNINGS.includes(action)) {
          this.put(person);
        }
      },
    });
  };
}
