/*
 * Turns presses on a member's card into navigation or into a decision that is sent to the server.
 * The first three handlers find the member on the card, do nothing without a user id, and open a
 * page. The other four share one private method, which differs only in the action and the
 * controller call it is given. This class changes no card itself.
 */
import { decide } from "../../api/members/decisions";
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

/** What the member can do on the cards of other members. */
export class MemberActions implements SearchUserCardEvents {
  constructor(
    private readonly grid: SearchGrid,
    private readonly navigation: Navigation,
  ) {}

  readonly onCardPress = (card: SearchCard): void => {
    const member = memberOn(card);
    if (member?.userid) {
      // The grid is told before the page changes. Opening the profile or its questions does this;
      // opening the report form doesn't.
      this.grid.leaveForProfile();
      // A blurred card hands nothing on: the profile would show the face clearly before the server
      // has allowed it.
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

  /**
   * The controller's function is passed on without its object, so it must work without a `this` of
   * its own, as must the three below.
   */
  readonly onHideUserPress = (card: SearchCard) =>
    this.decide(card, "HIDE", SocialProfileController.hidePerson);

  readonly onUndoHidePress = (card: SearchCard) =>
    this.decide(card, "UNHIDE", SocialProfileController.unhidePerson);

  readonly onBlockUserPress = (card: SearchCard) =>
    this.decide(card, "BLOCK", SocialProfileController.blockPerson);

  readonly onUnblockUserPress = (card: SearchCard) =>
    this.decide(card, "UNBLOCK", SocialProfileController.unblockPerson);

  private async decide(
    card: SearchCard,
    action: "HIDE" | "UNHIDE" | "BLOCK" | "UNBLOCK",
    send: (userid: number) => Promise<boolean>,
  ): Promise<void> {
    const userid = memberOn(card)?.userid ?? 0;
    try {
      // This calls the imported decide, not the method around it. The request is handed over as a
      // function, so that decide determines when it goes out: an unblock pressed during a block is
      // sent after it. A false answer is turned into an error by check.
      check(await decide(userid, action, () => send(userid)));
    } catch (error) {
      // The error ends here, so the promise that a card gets resolves even when the decision
      // failed.
      console.error("Could not hide or block a member, or take that back", error);
      tellFailure(error);
    }
  }
}
