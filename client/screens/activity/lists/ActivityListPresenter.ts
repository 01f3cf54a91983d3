import { ActivityCenterConstants as constants } from "../../../api/ActivityCenterConstants";
import type { ActivityListType } from "../../../api/ActivityCenterModule";
import {
  ActivityCenterController,
  PathController,
  PopupFactory,
  Zorrin,
} from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { type Page, PagedList } from "../../../core/PagedList";
import { Path } from "../../../core/Path";
import type { ProfileResponse } from "../../../core/pageParams";
import type { Activity, ActivityItem } from "../../../model/activities";
import { FilterChanges } from "../../common/FilterChanges";
import { onRemovedFrom } from "../../common/onRemovedFrom";
import { tellFailure } from "../../common/tellFailure";
import { ActivityGate } from "./ActivityGate";

const PAGE_SIZE = 30;

/** Something that somebody else has done. */
export interface ActivityEntry {
  readonly item: ActivityItem;
  /** Entries of one category stand below one heading; "none" has no heading. */
  readonly category: string;
  /** The text of the heading, which comes from the server. */
  readonly heading: string;
}

const LOOKS = {
  ACTIVITY_LIKES: { counter: "likesTab", people: "likes" },
  ACTIVITY_VIEWS: { counter: "viewsTab", people: "visitors" },
  ACTIVITY_MORE: { counter: "moreTab", people: "otherActivity" },
} as const;

/**
 * Sorts the entries by category: a further page brings more for the headings of those before it.
 */
function byCategory(entries: readonly ActivityEntry[]): readonly ActivityEntry[] {
  const categories = [...new Set(entries.map(({ category }) => category))];
  return categories.length < 2
    ? entries
    : categories.flatMap((each) => entries.filter(({ category }) => category === each));
}

/** One list of the activity center, with what the member does about its entries. */
export class ActivityListPresenter extends PagedList<ActivityEntry> {
  readonly gate: ActivityGate;
  /** Whether the search filter has changed, by which the server sorts the likes. */
  private readonly filters = new FilterChanges();
  /** Only the first load may take the stored page. */
  private isFirstLook = true;
  /** The people whom the member's decisions have taken off the list, in that order. */
  private readonly left: number[] = [];
  /**
   * How many had left when a list was asked for, by its stamp. The server cuts all pages from the
   * list as it was then: a later page may still hold those who have left since.
   */
  private readonly leftBefore = new Map<number, number>();

  constructor(
    readonly type: ActivityListType,
    private readonly navigation: Navigation,
  ) {
    super({
      name: `the activity list ${type}`,
      keyOf: ({ item }) => item.activityId ?? "",
      load: ({ offset, pages, stamp }) => this.loadPage(offset, pages === 0, stamp),
      loadNews: (stamp) => this.loadNewer(stamp),
      tellFailure,
      arrange: byCategory,
    });
    this.gate = new ActivityGate(type, this.onTurn);
  }

  protected override onStart(): void {
    this.untilEnd(this.gate.start());
    this.untilEnd(this.filters.follow());
    this.untilEnd(onRemovedFrom(LOOKS[this.type].people, this.letGo));
    this.onEachShowing(this.navigation, this.onShow);
    this.whileSeen(this.navigation, () =>
      Zorrin.addListenerRequestCounterChange((counters) => {
        if ((counters?.[LOOKS[this.type].counter] ?? 0) > 0) {
          this.look();
        }
      }),
    );
  }

  // Reading it

  /**
   * Called when the list has opened or closed to the member. It is loaded anew: an open one must
   * not go on hiding names, nor a closed one show any.
   */
  private readonly onTurn = (): void => {
    if (!this.gate.state.ruleData || this.isSecret(this.state.rows)) {
      this.restart();
    }
  };

  private isSecret(entries: readonly ActivityEntry[]): boolean {
    return this.gate.state.ruleData !== null && entries.some(({ item }) => Boolean(item.userId));
  }

  private readonly onShow = async (): Promise<void> => {
    if (this.isFirstLook) {
      await this.load();
      if (!this.state.isLoaded) {
        return;
      }
      // The first page may have been the stored one: what follows brings it up to date.
    } else {
      this.gate.check();
    }
    if (this.filters.take() && this.type === "ACTIVITY_LIKES") {
      this.restart();
    } else {
      this.renew();
    }
  };

  /** With the first page, the app also asks anew whether the member may read the list. */
  private async loadPage(
    offset: number,
    isFirst: boolean,
    stamp: number,
  ): Promise<Page<ActivityEntry>> {
    const isForced = isFirst && !this.isFirstLook;
    if (isFirst) {
      this.isFirstLook = false;
      this.gate.check();
    }
    const read = (force: boolean) =>
      this.pageOf(
        ActivityCenterController.getData(this.type, offset, PAGE_SIZE, stamp, force),
        isFirst ? undefined : this.leftBefore.get(stamp),
      );
    let page = await read(isForced);
    if (this.isSecret(page.rows)) {
      // The page was stored when the list was still open to the member.
      page = await read(true);
    }
    if (isFirst) {
      this.markSeen();
    }
    return page;
  }

  private async loadNewer(stamp: number): Promise<Page<ActivityEntry> | null> {
    const answer = ActivityCenterController.hasNewActivity(this.type, PAGE_SIZE, stamp);
    const page = await this.pageOf(answer.then((update) => update?.data ?? null));
    if (!(await answer)?.hasUpdate) {
      return null;
    }
    this.markSeen();
    return page;
  }

  private async pageOf(
    answer: Promise<Activity | null>,
    before = this.left.length,
  ): Promise<Page<ActivityEntry>> {
    const activity = await answer;
    const stamp = activity?.timestamp ?? 0;
    this.leftBefore.set(stamp, before);
    const left = this.left.slice(before);
    return {
      rows: (activity?.data ?? []).flatMap(({ category, translation, data }) =>
        (data ?? [])
          .filter(({ userId }) => !left.includes(userId ?? 0))
          .map((item) => ({ item, category: category ?? "none", heading: translation ?? "" })),
      ),
      hasMore: activity?.resultCount === PAGE_SIZE,
      stamp,
    };
  }

  private async markSeen(): Promise<void> {
    try {
      await ActivityCenterController.setLastSeen(this.type);
    } catch (error) {
      console.error("Could not mark an activity list as seen", error);
    }
  }

  /**
   * Looks for new entries while the member reads. What they read stays where it is, and a badge
   * tells of the new ones.
   */
  private readonly look = this.action("look for new activity", async () => {
    if (this.state.rows.length === 0 || this.gate.state.ruleData) {
      await this.update();
    } else {
      await this.lookForNews(() => true);
    }
  });

  /** Called when a button of the overlay has led to an end. `true` stands for a purchase. */
  readonly onOverlayResult = (result: unknown): void => {
    if (result === true) {
      this.gate.checkAfterPurchase();
      this.restart();
    }
  };

  // What the member does

  private readonly letGo = (userId: number): void => {
    this.left.push(userId);
    for (const { item } of this.allRows) {
      if (item.userId === userId) {
        this.remove(item.activityId ?? "");
      }
    }
  };

  readonly sayYes = ({ item }: ActivityEntry): Promise<void> =>
    this.answer(item, ActivityCenterController.handleYesAction);

  readonly sayNo = ({ item }: ActivityEntry): Promise<void> =>
    this.answer(item, ActivityCenterController.handleNoAction);

  /**
   * Answers an entry with yes or no. The entry goes at once, and comes back when the answer hasn't
   * reached the server.
   */
  private async answer(
    item: ActivityItem,
    send: typeof ActivityCenterController.handleYesAction,
  ): Promise<void> {
    const before = this.left.length;
    ActivityCenterController.deleteCache(this.type);
    const work = send(this.type, item).catch((error: unknown) => {
      // The vote on the profile has reached the server, even if this call hasn't.
      if (this.left.slice(before).includes(item.userId ?? 0)) {
        return null;
      }
      throw error;
    });
    this.remove(item.activityId ?? "", work);
    try {
      const answer = await work;
      if (answer?.feedback) {
        PopupFactory.createToastPopup(answer.feedback).show();
      }
    } catch (error) {
      console.error("Could not answer an entry of the activity center", error);
      tellFailure(error);
    }
  }

  /** Follows a press on an entry, or on the button or picture at its end. */
  readonly act = (entry: ActivityEntry, action: string | null): void => {
    const { item } = entry;
    const { navigation } = this;
    const { userId, metadata } = item;
    if (action?.startsWith(constants.ACTION_GOTO_YOURPROFILE)) {
      // All parts of the own profile are on one page.
      this.openOwnProfile();
      return;
    }
    this.markRead(item);
    if (!userId) {
      return;
    }
    switch (action) {
      case constants.ACTION_GOTO_THEIRPROFILE:
        navigation.navigate(Path.PATH_THEIRPROFILE, {
          userId,
          metaData: item,
          shouldVote: metadata?.isLikeFlow === true,
          handleResponse: (response) => this.onProfileResponse(entry, response),
        });
        break;
      case constants.ACTION_GOTO_THEIRPROFILE_PHOTOS:
        navigation.navigate(Path.PATH_THEIRPROFILE_PHOTOS, {
          userId,
          currentPhotoId: metadata?.photoID ? String(metadata.photoID) : undefined,
        });
        break;
      case constants.ACTION_GOTO_THEIRPROFILE_QUESTIONS:
        navigation.navigate(Path.PATH_THEIRPROFILE_QA, {
          userId,
          questionId: metadata?.questionId || undefined,
        });
        break;
      case constants.ACTION_GOTO_CONVERSATION:
        navigation.navigate(Path.PATH_CONVERSATION, { threadId: userId });
        break;
    }
  };

  private onProfileResponse(entry: ActivityEntry, { action }: ProfileResponse): void {
    if (action === "like") {
      this.sayYes(entry);
    } else if (action === "dislike") {
      this.sayNo(entry);
    }
  }

  private readonly openOwnProfile = this.action("open the own profile", async () => {
    const path = await this.whileHere(PathController.parsePath(Path.PATH_MYPROFILE));
    this.navigation.navigate(path);
  });

  private async markRead({ activityId, read }: ActivityItem): Promise<void> {
    if (read || !activityId) {
      return;
    }
    this.alter(activityId, (entry) => ({
      ...entry,
      item: Object.assign(entry.item.clone(), { read: true }),
    }));
    try {
      await ActivityCenterController.deleteCache(this.type);
      await ActivityCenterController.setAsRead(this.type, activityId);
    } catch (error) {
      console.error("Could not mark an entry of the activity center as read", error);
    }
  }
}
