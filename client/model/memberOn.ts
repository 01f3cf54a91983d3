import { FoundMember, type SearchCard } from "./searches";

/** Null for a card that shows something else. */
export const memberOn = ({ data }: SearchCard): FoundMember | null =>
  data instanceof FoundMember ? data : null;
