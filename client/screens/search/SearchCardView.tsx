/*
 * Chooses the view for a card by its type and connects it to the handlers that suit it: `members`
 * for cards of members, `actions` for the others. Place and size come from `styleOf`, so the views
 * themselves know nothing of the grid's layout. Being memoized, a card is drawn again only when
 * one of its four props is another object or value.
 */
import { memo } from "react";
import { type SearchCard, SearchCardType } from "../../model/searches";
import { EndOfResultsCard } from "./cards/EndOfResultsCard";
import { FirstInSearchCardView } from "./cards/FirstInSearchCardView";
import { SearchPromoCard } from "./cards/promos/SearchPromoCard";
import { SearchReviewCard } from "./cards/SearchReviewCard";
import { SearchUserCard } from "./cards/SearchUserCard";
import { UploadPhotoCard } from "./cards/UploadPhotoCard";
import type { MemberActions } from "./MemberActions";
import { type GridSize, styleOf } from "./packRows";
import type { SearchActions } from "./SearchActions";

interface Props {
  readonly card: SearchCard;
  readonly size: GridSize;
  /**
   * Both must stay the same instances between renders, or the memo would redraw the whole grid.
   */
  readonly members: MemberActions;
  readonly actions: SearchActions;
}

/** Any card of the grid, in its place. */
export const SearchCardView = memo(function SearchCardView(props: Props) {
  const { card, size, members, actions } = props;
  const style = styleOf(card, size);
  switch (card.type) {
    case SearchCardType.USER:
    case SearchCardType.USERBLUR:
      return (
        <SearchUserCard
          card={card}
          style={style}
          onCardPress={members.onCardPress}
          onDoYouMatchPress={members.onDoYouMatchPress}
          onHideUserPress={members.onHideUserPress}
          onUndoHidePress={members.onUndoHidePress}
          onBlockUserPress={members.onBlockUserPress}
          onUnblockUserPress={members.onUnblockUserPress}
          onReportUserPress={members.onReportUserPress}
        />
      );
    case SearchCardType.PROMO:
    case SearchCardType.PROMO_BIG: {
      // SearchGrid leaves at most one promotion on a card when it loads a page, so the first is
      // the picked one. With an empty or missing list nothing is drawn.
      const [promo] = card.promos ?? [];
      return promo ? (
        <SearchPromoCard card={card} promo={promo} onPress={actions.onPromoPress} style={style} />
      ) : null;
    }
    case SearchCardType.FIRSTINSEARCH:
      return <FirstInSearchCardView card={card} onOver={actions.onFirstPlaceOver} style={style} />;
    case SearchCardType.UPLOADPHOTO:
      return <UploadPhotoCard onPress={actions.onAddPhotoPress} style={style} />;
    case SearchCardType.REVIEW:
      return (
        <SearchReviewCard
          onRatePress={() => actions.onRatePress(card)}
          onDismissPress={() => actions.onDismissReviewPress(card)}
          style={style}
        />
      );
    case SearchCardType.ENDOFRESULTS:
      return <EndOfResultsCard onChangeFilterPress={actions.openFilter} style={style} />;
    // A type without a view draws nothing instead of failing.
    default:
      return null;
  }
});
