import { InboxController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { PagedList } from "../../../core/PagedList";
import type { InboxThread } from "../../../model/inboxes";
import type { Person } from "../../../model/members";
import { onRemovedFrom } from "../../common/onRemovedFrom";

const PAGE_SIZE = 30;

/** The list of conversations below these people, which also opens new ones. */
export interface Conversations extends Pick<PagedList<InboxThread>, "state" | "watch"> {
  readonly openWhen: (threadId: number, mayOpen: () => Promise<unknown>) => Promise<void>;
}

/** The people whom the member has liked, from whom a conversation can be begun. */
export class PeopleYouLiked extends PagedList<Person> {
  private isPulled = false;

  constructor(
    private readonly navigation: Navigation,
    private readonly conversations: Conversations,
  ) {
    super({
      name: "the people above the inbox",
      keyOf: ({ userid }) => userid ?? 0,
      load: async ({ offset }) => {
        const { isRefreshing } = this.state;
        const rows = (await InboxController.getWhoYouLike(offset, PAGE_SIZE, isRefreshing)) ?? [];
        return { rows, hasMore: rows.length === PAGE_SIZE };
      },
    });
  }

  protected override onStart(): void {
    this.onEachShowing(this.navigation, this.load);
    this.untilEnd(onRemovedFrom("yourLikes", (userId) => this.remove(userId)));
    this.untilEnd(this.conversations.watch(this.followPull));
  }

  /**
   * When the member pulls the list of conversations to refresh it, these people are read anew, too.
   */
  private readonly followPull = (): void => {
    const { isRefreshing } = this.conversations.state;
    if (isRefreshing && !this.isPulled) {
      this.refresh();
    }
    this.isPulled = isRefreshing;
  };

  readonly open = ({ userid }: Person): void => {
    if (userid !== null) {
      this.conversations.openWhen(userid, () => InboxController.canChat(userid));
    }
  };
}
