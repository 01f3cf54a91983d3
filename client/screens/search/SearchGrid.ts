import type { SearchOrder } from "../../api/cache/SearchCache";
import { decisions } from "../../api/members/decisions";
import { SearchController } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import { isInFront } from "../../core/inFront";
import type { Navigation } from "../../core/Navigation";
import { PagedList } from "../../core/PagedList";
import { FirstInSearchCardData } from "../../model/firstInSearch";
import { memberOn } from "../../model/memberOn";
import type { Relation } from "../../model/relationChanges";
import { type SearchCard, SearchCardType } from "../../model/searches";
import { FilterChanges } from "../common/FilterChanges";
import { decidedCard, relationOn } from "./decidedCard";
import { hasNewResults } from "./hasNewResults";
import { pickSearchPromo } from "./pickSearchPromo";

const PAGE_SIZE = 52;
const LOOK_FOR_NEWS_EVERY_MS = 120_000;

/** A member has one card, however often the server sends them. Other cards go by their place. */
function keyOf(card: SearchCard): string {
  const member = memberOn(card);
  return member ? `member ${member.userid}` : `${card.type} ${card.place}`;
}

/** The promotion is picked once, so that it stays the same while the member scrolls. */
function withPlace(card: SearchCard, place: number): SearchCard {
  const promo = card.promos && pickSearchPromo(card.promos, Math.random());
  return Object.assign(card.clone(), { place, promos: promo ? [promo] : [] });
}

const isFirstPlaceOffer = ({ promos }: SearchCard) => promos?.[0]?.template === "first_in_search";

/**
 * What the card of the first place tells right after a purchase. It offers nothing, so that nobody
 * pays twice before the server tells more.
 */
const JUST_BOUGHT = {
  isFirstInSearch: true,
  isDailyFirstInSearchEnabled: true,
  timeEnd: null,
} satisfies Partial<FirstInSearchCardData>;

/** How the two members stand to each other, as the last page has told it. */
interface ToldRelation {
  readonly relation: Relation;
  /** What `decisions().now` was when the page was asked for. */
  readonly asked: number;
}

/** The results of one search tab. */
export class SearchGrid extends PagedList<SearchCard> {
  private readonly filters = new FilterChanges();
  /** By user id. */
  private readonly relations = new Map<number, ToldRelation>();
  private isOnProfile = false;
  private lookedForNewsAt = Number.NEGATIVE_INFINITY;
  /** The latest request for the card of the first place; null once it is answered. */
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
        const asked = decisions().now;
        const cards = await SearchController.get(start, PAGE_SIZE, order, true);
        for (const card of cards) {
          const userId = memberOn(card)?.userid;
          if (userId) {
            this.relations.set(userId, { relation: relationOn(card), asked });
          }
        }
        return {
          rows: cards.map((card, place) => withPlace(card, start + place)),
          hasMore: !cards.some(({ type }) => type === SearchCardType.ENDOFRESULTS),
        };
      },
      arrange: (cards) => cards.map(this.asDecided),
    });
  }

  protected override onStart(): void {
    this.untilEnd(
      this.filters.follow(() => isInFront(this.navigation) && this.restartForNewFilter()),
    );
    this.untilEnd(decisions().watch((userId) => this.relations.has(userId) && this.rearrange()));
    // Hidden and blocked members keep their cards, but the server no longer counts them: its next
    // page begins earlier.
    this.untilEnd(EventHandler.addListener("MEMBER_SENT_AWAY", (work) => work && this.drop(work)));
    this.untilEnd(EventHandler.addListener("FIRST_IN_SEARCH_BOUGHT", this.onFirstPlaceBought));
    this.onEachShowing(this.navigation, this.onShow);
  }

  /**
   * After a visit to a profile, the member wants to go on where they were: the grid doesn't look
   * for new results then.
   */
  leaveForProfile(): void {
    this.isOnProfile = true;
  }

  private readonly asDecided = (card: SearchCard): SearchCard => {
    const userId = memberOn(card)?.userid ?? 0;
    const told = this.relations.get(userId);
    return told ? decidedCard(card, decisions().over(userId, told.relation, told.asked)) : card;
  };

  /**
   * Removes the cards that sell the first place: a press on one would take the credits once more,
   * without a question.
   */
  private readonly onFirstPlaceBought = (): void => {
    for (const card of this.state.rows.filter(isFirstPlaceOffer)) {
      this.remove(keyOf(card));
    }
    if (this.tellFirstPlace(JUST_BOUGHT)) {
      this.renewFirstPlace();
    }
  };

  /** Reads the card of the first place anew: after a purchase, or when the time there is over. */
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

  /** Changes the card of the first place. False when there is none. */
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

  private readonly onShow = (): void => {
    if (this.firstPlaceAsked) {
      this.renewFirstPlace();
    }
    if (this.restartForNewFilter()) {
      return;
    }
    if (this.state.hasFailed) {
      this.load();
    } else {
      this.ensure();
      this.checkForNews();
    }
  };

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
      // The member hasn't asked for this: they needn't hear of a failure.
      await this.lookForNews((fresh) => hasNewResults(this.state.rows, fresh)).catch(() => {});
    }
  }

  /** True when the filter has changed, and other members are being loaded. */
  private restartForNewFilter(): boolean {
    const hasChanged = this.filters.take();
    if (hasChanged) {
      this.restart();
    }
    return hasChanged;
  }
}
