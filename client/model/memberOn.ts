import { FoundMember, type SearchCard } from "./searches";

/** The member whom a card shows; null when it shows something else. */
export const memberOn = ({ data }: SearchCard): FoundMember | null =>
  data instanceof FoundMember ? data : null;
