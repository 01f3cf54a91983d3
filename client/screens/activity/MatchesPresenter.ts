import { MatchesController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { NewestWish } from "../../core/NewestWish";
import { PagedList } from "../../core/PagedList";
import { Path } from "../../core/Path";
import type { Person } from "../../model/members";
import { onRemovedFrom } from "../common/onRemovedFrom";
import { tellFailure } from "../common/tellFailure";

const PAGE_SIZE = 30;

/** Somebody who likes the member and whom the member likes. */
export interface Match {
  readonly person: Person;
  /** A new match is "expiring": it ends unless one of the two writes. */
  readonly section: "expiring" | "active";
}

/** The expiring matches first. Each page brings some of both kinds. */
const inSections = (matches: readonly Match[]) =>
  (["expiring", "active"] as const).flatMap((name) =>
    matches.filter(({ section }) => section === name),
  );

/** The member's matches. */
export class MatchesPresenter extends PagedList<Match> {
  private readonly pressed = new NewestWish<number>();

  constructor(private readonly navigation: Navigation) {
    super({
      name: "the matches",
      keyOf: ({ person }) => person.userid ?? 0,
      load: async ({ pages, dropped }) => {
        // The server has two lists, and takes one start for both.
        const start = Math.max(0, pages * PAGE_SIZE - dropped);
        const { expiring, active } =
          (await MatchesController.getMatches(start, PAGE_SIZE, start === 0)) ?? {};
        const matchesOf = (section: Match["section"], people?: readonly Person[] | null) =>
          (people ?? []).map((person) => ({ person, section }));
        const rows = [...matchesOf("expiring", expiring), ...matchesOf("active", active)];
        const isFull = [expiring, active].some((people) => people?.length === PAGE_SIZE);
        return { rows, hasMore: isFull };
      },
      tellFailure,
      arrange: inSections,
    });
  }

  /** Loads only when the member sees the page: as a tab beside another it exists before. */
  protected override onStart(): void {
    this.onEachShowing(this.navigation, this.ensure);
    this.untilEnd(onRemovedFrom("matches", (userId) => this.remove(userId)));
  }

  readonly open = ({ person }: Match): Promise<void> => {
    const threadId = person.userid ?? 0;
    return this.pressed.follow(threadId, async (isNewest) => {
      try {
        const mayChat = await this.whileHere(MatchesController.canChat(threadId));
        if (mayChat && isNewest()) {
          this.navigation.navigate(Path.PATH_CONVERSATION, { threadId, otherUser: person });
        }
      } catch (error) {
        console.error("Could not open the conversation with a match", error);
        tellFailure(error);
      }
    });
  };
}
