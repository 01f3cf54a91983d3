import { Turns } from "../../api/cache/Turns";
import { SocialProfileController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { memberOn } from "../../model/memberOn";
import { type SearchCard, SearchCardType } from "../../model/searches";
import { check } from "../common/check";
import { tellFailure } from "../common/tellFailure";
import type { SearchUserCardEvents } from "./cards/SearchUserCard";
import { personOf } from "./personOf";
import type { SearchGrid } from "./SearchGrid";

/**
 * What members do about those whom they have found. The grid may change while a page is open or a call
 * runs: a card is looked for again when there is something to change.
 */
export class MemberActions implements SearchUserCardEvents {
  private readonly turns = new Turns();
  /** By mark and member. An answer changes nothing that was pressed after its question. */
  private readonly lastPresses = new Map<string, { readonly isSet: boolean }>();
  /** What the server holds, by the same, while presses are on their way to it. */
  private readonly held = new Map<string, boolean>();

  constructor(
    private readonly grid: SearchGrid,
    private readonly navigation: Navigation,
  ) {}

  readonly onCardPress = (card: SearchCard): void => {
    const member = memberOn(card);
    if (member?.userid) {
      this.grid.leaveForProfile();
      // A blurred face must not become clear before the server has agreed.
      const user = card.type === SearchCardType.USER ? personOf(member) : undefined;
      const { userid: userId, photos: photoCounts } = member;
      this.navigation.navigate(Path.PATH_THEIRPROFILE, { userId, user, photoCounts });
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
    mark: "isHidden" | "isBlocked",
    isSet: boolean,
    send: (userid: number) => Promise<boolean>,
  ): Promise<void> {
    const key = this.grid.keyOf(card);
    const userid = memberOn(card)?.userid ?? 0;
    const press = { isSet };
    const name = `${mark} ${userid}`;
    this.lastPresses.set(name, press);
    this.held.set(name, this.held.get(name) ?? !isSet);
    const show = (value: boolean) =>
      this.grid.alter(key, (now) =>
        now[mark] === value ? now : Object.assign(now.clone(), { [mark]: value }),
      );
    show(isSet);
    try {
      // One after the other: what is pressed last has to hold.
      check(await this.turns.take(String(key), () => send(userid)));
      this.held.set(name, isSet);
    } catch (error) {
      console.error("Could not hide or block a member, or take that back", error);
      tellFailure(error);
    }
    const last = this.lastPresses.get(name);
    if (press === last) {
      show(this.held.get(name) ?? isSet);
      this.held.delete(name);
    } else {
      // All grids may just have been told of this press.
      show(last?.isSet ?? isSet);
    }
  }
}
