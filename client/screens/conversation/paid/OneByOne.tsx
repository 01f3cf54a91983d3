import type { ReactElement } from "react";
import { Utils } from "../../../core/Utils";
import { SwipedPages } from "../../../ui/kit/SwipedPages";

interface Props {
  readonly pages: readonly ReactElement[];
  readonly index: number;
  readonly onTurn: (index: number) => void;
}

/** Pages that are turned one at a time. In a language that runs to the left, so do the pages. */
export function OneByOne({ pages, index, onTurn }: Props) {
  const isRtl = Utils.isRtl();
  const placeOf = (page: number) => (isRtl ? pages.length - 1 - page : page);
  return (
    <SwipedPages
      pages={isRtl ? [...pages].reverse() : pages}
      index={placeOf(index)}
      onSwipe={(place) => onTurn(placeOf(place))}
    />
  );
}
