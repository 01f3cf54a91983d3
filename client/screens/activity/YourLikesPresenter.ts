import { WhoYouLikeController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { PagedList } from "../../core/PagedList";
import { Path } from "../../core/Path";
import type { ProfileResponse } from "../../core/pageParams";
import type { Person } from "../../model/members";
import { tellFailure } from "../common/tellFailure";
import { whoLeaves } from "../common/whoLeaves";

const PAGE_SIZE = 30;

/** A member who was unliked on the same visit may be liked again. */
const BEGINNINGS: readonly ProfileResponse["action"][] = ["LIKE", "SUPERLIKE", "MATCH"];

/** The members whom the member liked. */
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

  /** The page exists before it is seen, as a tab beside another. */
  protected override onStart(): void {
    this.onEachShowing(this.navigation, this.ensure);
    this.untilEnd(whoLeaves("yourLikes", (userId) => this.remove(userId)));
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
