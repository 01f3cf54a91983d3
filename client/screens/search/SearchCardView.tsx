import { memo } from "react";
import { type SearchCard, SearchCardType } from "../../model/searches";
import { SearchUserCard } from "./cards/SearchUserCard";
import type { MemberActions } from "./MemberActions";
import { type GridSize, styleOf } from "./packRows";
import { SearchLoadingCard } from "./SearchLoadingCard";

interface Props {
  readonly card: SearchCard;
  readonly size: GridSize;
  readonly members: MemberActions;
}

/** Any card of the grid, in its place. */
export const SearchCardView = memo(function SearchCardView({ card, size, members }: Props) {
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
    default:
      return <SearchLoadingCard style={style} />;
  }
});
