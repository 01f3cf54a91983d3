import { Turns } from "../../api/cache/Turns";
import { SocialProfileController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import type { ProfileResponse } from "../../core/pageParams";
import { type FoundMember, memberOn, type SearchCard } from "../../model/searches";
import { check } from "../common/check";
import { tellFailure } from "../common/tellFailure";
import type { SearchUserCardEvents } from "./cards/SearchUserCard";
import { SearchGrid } from "./SearchGrid";

type Marks = Partial<Pick<SearchCard, "isHidden" | "isBlocked">>;
type Change = Marks & { readonly data?: Partial<FoundMember> };

/** What a profile tells of the member, for their card. */
const ON_PROFILE: {
  readonly [Action in NonNullable<ProfileResponse["action"]>]?: Change;
} = {
  BLOCK: { isBlocked: true },
  UNBLOCK: { isBlocked: false },
  HIDE: { isHidden: true },
  LIKE: { data: { islike: true } },
  DISLIKE: { data: { islike: false, ismatch: false } },
  MATCH: { data: { ismatch: true } },
};

/**
 * What members do about those whom they have found. The grid may change while a page is open or a call
 * runs: a card is looked for again when there is something to change.
 */
export class MemberActions implements SearchUserCardEvents {
  private readonly turns = new Turns();
  /** By mark and member. An answer changes nothing that was pressed after its question. */
  private readonly lastPresses = new Map<string, symbol>();

  constructor(
    private readonly grid: SearchGrid,
    private readonly navigation: Navigation,
  ) {}

  readonly onCardPress = (card: SearchCard): void => {
    const userId = memberOn(card)?.userid;
    if (userId) {
      this.grid.leaveForProfile();
      this.navigation.navigate(Path.PATH_THEIRPROFILE, {
        userId,
        handleResponse: ({ action }) => this.follow(card, action),
      });
    }
  };

  readonly onDoYouMatchPress = (card: SearchCard): void => {
    const userId = memberOn(card)?.userid;
    if (userId) {
      this.grid.leaveForProfile();
      this.navigation.navigate(Path.PATH_THEIRPROFILE_QA, { userId });
    }
  };

  readonly onReportUserPress = (card: SearchCard): void => {
    const userId = memberOn(card)?.userid;
    if (userId) {
      this.navigation.navigate(Path.PATH_REPORT_ABUSE, { userId });
    }
  };

  readonly onHideUserPress = (card: SearchCard) =>
    this.mark(card, "isHidden", true, SocialProfileController.hidePerson);

  readonly onUndoHidePress = (card: SearchCard) =>
    this.mark(card, "isHidden", false, SocialProfileController.unhidePerson);

  readonly onBlockUserPress = (card: SearchCard) =>
    this.mark(card, "isBlocked", true, SocialProfileController.blockPerson);

  readonly onUnblockUserPress = (card: SearchCard) =>
    this.mark(card, "isBlocked", false, SocialProfileController.unblockPerson);

  /** Shows on the card at once, and no longer when the server doesn't take it. */
  private async mark(
    card: SearchCard,
    mark: keyof Marks,
    isSet: boolean,
    send: (userid: number) => Promise<boolean>,
  ): Promise<void> {
    const key = this.grid.keyOf(card);
    const userid = memberOn(card)?.userid ?? 0;
    const press = Symbol();
    const name = `${mark} ${userid}`;
    this.lastPresses.set(name, press);
    this.grid.alter(key, (now) => Object.assign(now.clone(), { [mark]: isSet }));
    try {
      // One after the other: what is pressed last has to hold.
      check(await this.turns.take(String(key), () => send(userid)));
      if (press === this.lastPresses.get(name)) {
        this.changeEverywhere(card, { [mark]: isSet });
      }
    } catch (error) {
      console.error("Could not hide or block a member, or take that back", error);
      tellFailure(error);
      if (press === this.lastPresses.get(name)) {
        this.grid.alter(key, (now) =>
          now[mark] === isSet ? Object.assign(now.clone(), { [mark]: !isSet }) : now,
        );
      }
    }
  }

  private follow(card: SearchCard, action: ProfileResponse["action"]): void {
    const change = action && ON_PROFILE[action];
    if (change) {
      this.changeEverywhere(card, change);
    }
  }

  /** The tabs show some of the same members. */
  private changeEverywhere(card: SearchCard, { data, ...marks }: Change): void {
    const key = this.grid.keyOf(card);
    for (const grid of SearchGrid.open) {
      const isThere = grid.alter(key, (now) => {
        const member = memberOn(now)?.clone();
        return Object.assign(now.clone(), marks, { data: member && Object.assign(member, data) });
      });
      if (isThere && (marks.isHidden || marks.isBlocked)) {
        // The server doesn't find them any more, although their card stays.
        grid.drop();
      }
    }
  }
}
