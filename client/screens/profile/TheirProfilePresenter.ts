import { asDecided, decide, decisions } from "../../api/members/decisions";
import { isRefusedWith } from "../../api/refusals";
import { PersonRelationHelper, PopupFactory, SocialProfileController } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import { isSame } from "../../core/isSame";
import { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import type { PageProps, ProfileResponse } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import type { PersistentCounters } from "../../model/badgeCounters";
import type { Person } from "../../model/members";
import type { Photo } from "../../model/photos";
import { afterAnswer, afterStoppedLike, isLiked, type Relation } from "../../model/relationChanges";
import { check } from "../common/check";
import { inviteToPartner } from "../common/inviteToPartner";
import { tellFailure } from "../common/tellFailure";
import { SuperLikeOffer } from "./SuperLikeOffer";

const { iLikedUser, iSuperLikedUser, isMatch } = PersonRelationHelper;

type Given = PageProps<typeof Path.PATH_THEIRPROFILE>;

interface State {
  /**
   * The stored copy is being read. The page stays blank for that moment: drawn without the member,
   * it would jump.
   */
  readonly isOpening: boolean;
  /** The member shown; null while nothing is known of them. */
  readonly user: Person | null;
  /** False while only those facts are known that a card or a row has shown. */
  readonly isWhole: boolean;
  readonly isFetchingUser: boolean;
  /** The last load has failed. Whoever was shown before still is. */
  readonly hasUserError: boolean;
  readonly persistentCounters: PersistentCounters | null;
  readonly isSuperLiking: boolean;
}

/** The profile of another member, and all that the signed-in one does about them there. */
export class TheirProfilePresenter extends Presenter<State> {
  readonly superLikes: SuperLikeOffer;
  /** The member as read last, and when that was asked for. */
  private copy: Person | null = null;
  private askedAt = 0;
  /** Identifies the newest load: the answers to older ones are dropped. */
  private loading: object | null = null;
  /**
   * The vote has been handed to the page that wanted it. While this page closes it can still be
   * pressed, and a second vote would undo the first.
   */
  private hasHandedVote = false;

  constructor(private readonly given: Given) {
    super({
      isOpening: !given.user,
      user: null,
      isWhole: false,
      isFetchingUser: true,
      hasUserError: false,
      persistentCounters: null,
      isSuperLiking: false,
    });
    this.superLikes = new SuperLikeOffer(given.userId);
    if (given.user) {
      // Nobody knows how old this copy is, so that every decision counts on top of it.
      this.show(given.user, 0);
    }
  }

  /**
   * Worked out anew and not read from the state, which no longer changes once the page has gone:
   * its opener still has to be told.
   */
  private get relation(): Relation {
    return (this.copy && asDecided(this.copy, this.askedAt).details?.relation) ?? [];
  }

  protected override onStart(): void {
    this.untilEnd(decisions().watch((userId) => userId === this.given.userId && this.draw()));
    this.load();
    // Each answer changes how well the two match, which a stored copy can't know.
    let hasAnswered = false;
    this.untilEnd(
      EventHandler.addListener("QUESTION_ANSWERED", () => {
        hasAnswered = true;
      }),
    );
    let isFirst = true;
    this.onEachShowing(this.given.navigation, () => {
      if (!isFirst) {
        // An ordinary read is enough, since decisions on the pages above have dropped the stored
        // copy. But if a fresh copy was still on its way, a stored one would take its place.
        this.fetch(this.loading !== null || hasAnswered);
      }
      isFirst = false;
      hasAnswered = false;
    });
  }

  // The member shown

  /** Shows the stored copy first, then a fresh one. */
  readonly load = (): void => {
    this.showCached();
    this.fetch(true);
    this.superLikes.load();
  };

  readonly reload = (): Promise<void> => this.fetch(true);

  private async showCached(): Promise<void> {
    const asked = decisions().now;
    const copy = await this.whileHere(SocialProfileController.getPersonCached(this.given.userId));
    if (copy && !this.state.isWhole) {
      this.show(copy, asked);
    }
    this.change({ isOpening: false });
  }

  private async fetch(force: boolean): Promise<void> {
    const own = {};
    this.loading = own;
    this.change({ isFetchingUser: true });
    const asked = decisions().now;
    try {
      const answer = SocialProfileController.getPerson(this.given.userId, force);
      const copy = await this.whileHere(answer);
      if (own !== this.loading) {
        return;
      }
      if (!copy) {
        throw new Error("The server has sent nobody");
      }
      this.loading = null;
      this.show(copy, asked);
    } catch (error) {
      if (own === this.loading) {
        this.loading = null;
        this.onFetchFailed(error);
      }
      return;
    }
    if (force || !this.state.persistentCounters) {
      this.loadCounters();
    }
  }

  private onFetchFailed(error: unknown): void {
    if (isRefusedWith(error, "ERROR_PROFILE_USERNOTFOUND")) {
      PopupFactory.createToastPopup(Translation.get("shared.error_user_not_found")).show();
      this.given.navigation.goBack();
      return;
    }
    console.error("Could not load the profile", error);
    this.change({ isFetchingUser: false, hasUserError: true });
  }

  private show(person: Person, asked: number): void {
    this.copy = person;
    this.askedAt = asked;
    this.draw();
    this.change({
      isOpening: false,
      isWhole: person !== this.given.user || person.photos !== null,
      isFetchingUser: false,
      hasUserError: false,
    });
  }

  /** Keeps the old record if nothing in it has changed, so that no section is drawn anew. */
  private draw(): void {
    const user = this.copy && asDecided(this.copy, this.askedAt);
    if (!isSame(user, this.state.user)) {
      this.change({ user });
    }
  }

  private async loadCounters(): Promise<void> {
    try {
      const { userId } = this.given;
      const persistentCounters = await this.whileHere(
        SocialProfileController.getPersistentCounters(userId),
      );
      this.change({ persistentCounters });
    } catch (error) {
      console.error("Could not load the counters of the profile", error);
    }
  }

  // Telling the page from which this one was opened

  /** An error in that page must not look like a failure of the server. */
  private respond(response: ProfileResponse): void {
    try {
      this.given.handleResponse?.(response);
    } catch (error) {
      console.error("Could not tell what was done on a profile", error);
    }
  }

  private report(
    action: "LIKE" | "SUPERLIKE" | "DISLIKE" | "MATCH" | "HIDE" | "BLOCK" | "UNBLOCK",
  ) {
    this.respond({ action, userId: this.given.userId });
  }

  /** Whoever came from explore goes back there, to the next story. */
  private reportLike(action: "LIKE" | "SUPERLIKE" | "MATCH"): void {
    this.report(action);
    if (this.given.visitSource === "VS_EXPLORE") {
      this.given.navigation.goBack();
    }
  }

  /**
   * Hands the vote to the page that wanted it, and closes this one without waiting for the server.
   */
  private handVote(action: "like" | "dislike", vote: Promise<unknown> | null): void {
    vote?.catch((error: unknown) => console.error(`Could not ${action} the member`, error));
    this.hasHandedVote = true;
    this.respond({ action, item: this.given.metaData });
    this.given.navigation.goBack();
  }

  /** Tells the member when it hasn't worked. */
  private async attempt(doing: string, run: () => Promise<unknown>): Promise<void> {
    try {
      await run();
    } catch (error) {
      console.error(`Could not ${doing}`, error);
      tellFailure(error);
    }
  }

  /** Does the same, but only once at a time. */
  private single(doing: string, run: () => Promise<unknown>): () => Promise<void> {
    return this.action(doing, () => this.attempt(doing, run));
  }

  // Votes

  readonly like = async (): Promise<void> => {
    if (this.hasHandedVote) {
      return;
    }
    const vote = isLiked(this.relation) ? null : this.sendLike();
    if (this.given.shouldVote) {
      this.handVote("like", vote);
    } else if (vote) {
      await this.attempt("like the member", async () => {
        await vote;
        if (isLiked(this.relation)) {
          this.reportLike(isMatch(this.relation) ? "MATCH" : "LIKE");
        }
      });
    }
  };

  private sendLike(): Promise<void> {
    const { userId } = this.given;
    return decide(userId, "LIKE", async () => {
      const { success, relation } = await SocialProfileController.likePerson(userId);
      if (!success) {
        decisions().note(userId, relation ? afterAnswer(relation) : afterStoppedLike);
      }
    });
  }

  readonly decline = async (): Promise<void> => {
    if (this.hasHandedVote) {
      return;
    }
    const vote = this.sendNo();
    if (this.given.shouldVote) {
      this.handVote("dislike", vote);
    } else {
      await this.reportEnd("decline the member", vote);
    }
  };

  readonly unlike = (): Promise<void> => this.reportEnd("unlike the member", this.sendNo());

  private sendNo(): Promise<boolean> {
    const { userId } = this.given;
    return decide(userId, "DISLIKE", async () => {
      const attempt = await SocialProfileController.dislikePerson(userId);
      return attempt?.success === true;
    });
  }

  private reportEnd(doing: string, vote: Promise<boolean>): Promise<void> {
    return this.attempt(doing, async () => {
      check(await vote);
      this.report("DISLIKE");
    });
  }

  readonly superLike = this.single("super-like the member", async () => {
    const { user } = this.state;
    if (!user || this.isBeyondSuperLike || this.hasHandedVote) {
      return;
    }
    this.change({ isSuperLiking: true });
    try {
      if ((await this.superLikes.isFree()) || (await this.agreesToPay(user))) {
        await decide(this.given.userId, "SUPERLIKE", this.sendSuperLike);
      }
    } finally {
      this.change({ isSuperLiking: false });
    }
  });

  private async agreesToPay(user: Person): Promise<boolean> {
    await this.untilInFront(this.given.navigation);
    return this.whileHere(this.superLikes.isAgreed(user));
  }

  private get isBeyondSuperLike(): boolean {
    return isMatch(this.relation) || iSuperLikedUser(this.relation);
  }

  private readonly sendSuperLike = async (): Promise<void> => {
    if (this.isBeyondSuperLike) {
      // An earlier vote went out first, or a fresh copy has arrived while the member was asked
      // about the price.
      return;
    }
    const { superLikePerson } = SocialProfileController;
    const { success, hasLiked } = await superLikePerson(this.given.userId);
    if (success) {
      this.superLikes.onSuperLiked();
    }
    if (iSuperLikedUser(this.relation)) {
      this.reportLike("SUPERLIKE");
    } else if (hasLiked && iLikedUser(this.relation)) {
      this.reportLike("LIKE");
    }
  };

  // The rest of the menu

  readonly hide = this.single("hide the member", async () => {
    check(await SocialProfileController.hidePerson(this.given.userId));
    this.report("HIDE");
    this.given.navigation.goBack();
  });

  readonly block = this.single("block the member", async () => {
    check(await SocialProfileController.blockPerson(this.given.userId));
    this.report("BLOCK");
    this.given.navigation.goBack();
  });

  readonly unblock = this.single("unblock the member", async () => {
    check(await SocialProfileController.unblockPerson(this.given.userId));
    this.report("UNBLOCK");
  });

  // Other pages

  readonly chat = this.single("open the conversation", async () => {
    const { navigation, userId } = this.given;
    if (await this.whileHere(SocialProfileController.canChat(userId))) {
      const otherUser = this.state.user;
      navigation.navigate(Path.PATH_CONVERSATION, { threadId: userId, otherUser });
    }
  });

  readonly reportUser = (): void => {
    const { navigation, userId } = this.given;
    navigation.navigate(Path.PATH_REPORT_ABUSE, { userId });
  };

  readonly seeAllPhotos = (): void => {
    const { navigation, userId } = this.given;
    navigation.navigate(Path.PATH_THEIRPROFILE_DETAILS_PHOTOS, { personId: userId });
  };

  private openPhotos(photoId?: string | null): void {
    const { navigation, userId } = this.given;
    navigation.navigate(Path.PATH_THEIRPROFILE_PHOTOS, {
      userId,
      currentPhotoId: photoId ?? undefined,
      person: this.state.isWhole ? this.state.user : null,
      handleResponse: (response) => this.respond(response),
    });
  }

  readonly openPhoto = ({ photoId }: Photo): void => this.openPhotos(photoId);

  readonly openPrivatePhotos = (): void => this.openPhotos();

  /** If the photo has the ring of a sibling service, the invitation to that comes first. */
  readonly openAvatar = this.single("open the profile photo", async () => {
    const { user } = this.state;
    if (user && !(await this.whileHere(inviteToPartner(user, "profile")))) {
      this.openPhotos(user.avatar?.photoId);
    }
  });
}
