import { memo } from "react";
import type { SearchCard } from "../../model/searches";
import { type GridSize, styleOf } from "./packRows";
import { SearchLoadingCard } from "./SearchLoadingCard";

interface Props {
  readonly card: SearchCard;
  readonly size: GridSize;
}

/** Any card of the grid, in its place. */
export const SearchCardView = memo(function SearchCardView({ card, size }: Props) {
  return <SearchLoadingCard style={styleOf(card, size)} />;
});
