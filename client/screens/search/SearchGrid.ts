import type { SearchOrder } from "../../api/cache/SearchCache";
import { advancedFilterSlice, searchFilterSlice } from "../../api/store/slices";
import { SearchController } from "../../controllers";
import type { MemberDecision } from "../../core/AppEvents";
import { EventHandler } from "../../core/EventHandler";
import { isSame } from "../../core/isSame";
import type { Navigation } from "../../core/Navigation";
import { PagedList } from "../../core/PagedList";
import { FirstInSearchCardData } from "../../model/firstInSearch";
import { memberOn } from "../../model/memberOn";
import { type FoundMember, type SearchCard, SearchCardType } from "../../model/searches";
import { hasNewResults } from "./hasNewResults";
import { pickPromo } from "./pickPromo";

const PAGE_SIZE = 52;
const LOOK_FOR_NEWS_EVERY_MS = 120_000;

const memberKey = (userId: number | null): string => `member ${userId}`;

/** Members are found once, however often the server sends them. Other cards have only their place. */
function keyOf(card: SearchCard): string {
  const member = memberOn(card);
  return member ? memberKey(member.userid) : `${card.type} ${card.place}`;
}

/** The promotion is picked once, so that it stays the same while the member scrolls. */
function withPlace(card: SearchCard, place: number): SearchCard {
  const promo = card.promos && pickPromo(card.promos, Math.random());
  return Object.assign(card.clone(), { place, promos: promo ? [promo] : [] });
}

const isFirstPlaceOffer = ({ promos }: SearchCard) => promos?.[0]?.template === "first_in_search";

/** Offers nothing: until the server tells more, nobody may pay for the same again. */
const JUST_BOUGHT = {
  isFirstInSearch: true,
  isDailyFirstInSearchEnabled: true,
  timeEnd: null,
} satisfies Partial<FirstInSearchCardData>;

/** By what the server finds members, as far as the app knows it. */
const knownFilters = () => [searchFilterSlice.last, advancedFilterSlice.last];

type Marks = Partial<Pick<SearchCard, "isHidden" | "isBlocked">>;

/** What a card shows once the member has decided about who is on it. */
const AFTER: {
  readonly [Action in MemberDecision["action"]]?: Marks & { readonly data?: Partial<FoundMember> };
} = {
  BLOCK: { isBlocked: true },
  UNBLOCK: { isBlocked: false },
  HIDE: { isHidden: true },
  UNHIDE: { isHidden: false },
  LIKE: { data: { islike: true } },
  DISLIKE: { data: { islike: false, ismatch: false } },
  MATCH: { data: { ismatch: true } },
};

/** What one of the search tabs has found. */
export class SearchGrid extends PagedList<SearchCard> {
  private isSeen = false;
  /** By what the cards were found. */
  private filters = knownFilters();
  /** By member. A page that was asked for before doesn't know of them. */
  private readonly marks = new Map<string, Marks>();
  private isOnProfile = false;
  private lookedForNewsAt = Number.NEGATIVE_INFINITY;
  /** The latest question for what the member has of the first place; null once it is answered. */
  private firstPlaceAsked: symbol | null = null;

  constructor(
    private readonly navigation: Navigation,
    order: SearchOrder,
  ) {
    super({
      name: `the search results (${order})`,
      keyOf,
      load: async ({ pages, dropped }) => {
        const start = Math.max(0, pages * PAGE_SIZE - dropped);
        const known = new Map(this.marks);
        const cards = await SearchController.get(start, PAGE_SIZE, order, true);
        this.forgetMarks(cards.map(keyOf), known);
        return {
          rows: cards.map((card, place) => withPlace(card, start + place)),
          hasMore: !cards.some(({ type }) => type === SearchCardType.ENDOFRESULTS),
        };
      },
      arrange: (cards) => (this.marks.size > 0 ? cards.map(this.withMarks) : cards),
    });
  }

  protected override onStart(): void {
    this.untilEnd(searchFilterSlice.watch(this.followFilters));
    this.untilEnd(advancedFilterSlice.watch(this.followFilters));
    this.untilEnd(EventHandler.addListener("MEMBER_DECISION", this.onDecision));
    this.untilEnd(EventHandler.addListener("FIRST_IN_SEARCH_BOUGHT", this.onFirstPlaceBought));
    this.whileSeen(this.navigation, () => {
      this.isSeen = true;
      this.onShow();
      return () => {
        this.isSeen = false;
      };
    });
  }

  /** The member comes back from there to the place that they left, not to look for others. */
  leaveForProfile(): void {
    this.isOnProfile = true;
  }

  private readonly onDecision = (decision: MemberDecision | null): void => {
    const change = decision && AFTER[decision.action];
    if (!change) {
      return;
    }
    const { data, ...marks } = change;
    const key = memberKey(decision.userId);
    if (!data) {
      this.marks.set(key, { ...this.marks.get(key), ...marks });
    }
    this.alter(key, (card) => {
      const member = memberOn(card)?.clone();
      return Object.assign(card.clone(), marks, { data: member && Object.assign(member, data) });
    });
    if (marks.isHidden || marks.isBlocked) {
      // The server doesn't find them any more, although their card stays, or is still to come.
      this.drop();
    }
  };

  /** Whom the server finds although it has heard of a mark, the member has taken back. */
  private forgetMarks(found: readonly string[], known: ReadonlyMap<string, Marks>): void {
    for (const key of found) {
      if (this.marks.get(key) === known.get(key)) {
        this.marks.delete(key);
      }
    }
  }

  private readonly withMarks = (card: SearchCard): SearchCard => {
    const marks = this.marks.get(keyOf(card));
    const isNew = card.isHidden == null && card.isBlocked == null;
    return marks && isNew ? Object.assign(card.clone(), marks) : card;
  };

  /** A press on any of the cards that sell it would take the credits once more, without a question. */
  private readonly onFirstPlaceBought = (): void => {
    for (const card of this.state.rows.filter(isFirstPlaceOffer)) {
      this.remove(keyOf(card));
    }
    if (this.tellFirstPlace(JUST_BOUGHT)) {
      this.renewFirstPlace();
    }
  };

  /** After a purchase, and when the member's time in the first place is over. */
  readonly renewFirstPlace = async (): Promise<void> => {
    const asked = Symbol();
    this.firstPlaceAsked = asked;
    try {
      const card = await SearchController.getFirstInSearchCard();
      if (card?.data && asked === this.firstPlaceAsked) {
        this.firstPlaceAsked = null;
        this.tellFirstPlace(card.data);
      }
    } catch (error) {
      console.error("Could not renew the card of the first place in search", error);
    }
  };

  /** False when no card shows it. */
  private tellFirstPlace(news: Partial<FirstInSearchCardData>): boolean {
    const card = this.state.rows.find(({ data }) => data instanceof FirstInSearchCardData);
    return (
      card !== undefined &&
      this.alter(keyOf(card), () =>
        Object.assign(card.clone(), {
          data: Object.assign(new FirstInSearchCardData(), card.data, news),
        }),
      )
    );
  }

  private onShow(): void {
    if (this.firstPlaceAsked) {
      this.renewFirstPlace();
    }
    if (this.isOutdated()) {
      this.findAnew();
    } else if (this.state.hasFailed) {
      this.load();
    } else {
      this.ensure();
      this.checkForNews();
    }
  }

  private async checkForNews(): Promise<void> {
    if (!this.state.isLoaded || this.state.hasNews) {
      return;
    }
    if (this.isOnProfile) {
      this.isOnProfile = false;
      return;
    }
    const now = Date.now();
    if (now - this.lookedForNewsAt >= LOOK_FOR_NEWS_EVERY_MS) {
      this.lookedForNewsAt = now;
      // Nobody has asked for them: a failure is nobody's loss.
      await this.lookForNews((fresh) => hasNewResults(this.state.rows, fresh)).catch(() => {});
    }
  }

  private readonly followFilters = (): void => {
    const now = knownFilters();
    // What is first heard of a filter is how the server has it already.
    this.filters = this.filters.map((filter, place) => filter ?? now[place] ?? null);
    if (this.isSeen && this.isOutdated()) {
      this.findAnew();
    }
  };

  /** A filter that the member has changed and changed back finds the same. */
  private isOutdated(): boolean {
    const now = knownFilters();
    return this.filters.some((filter, place) => now[place] && !isSame(filter, now[place]));
  }

  private findAnew(): void {
    this.filters = knownFilters();
    this.restart();
  }
}
