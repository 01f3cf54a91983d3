import { isMap } from "../api/parameters";
import { type Detail, detailWithId } from "../catalogue/profileDetails";
import type * as Records from "../records";
import type { Member } from "./members";

/** Chosen option keys by the name of the filter. */
export type AdvancedFilter = Readonly<Record<string, string[]>>;

interface Offer {
  id: number;
  /** The name also picks the icon in the client. */
  name: string;
  detail: Detail;
  isSingle: boolean;
}

/**
 * The profile details that can be searched for: the client's name, ours, and "one" or "several".
 */
const offers: Offer[] = [
  ["education", "status_education", "several"],
  ["lovestate", "lovestate", "several"],
  ["children", "children", "several"],
  ["orientation", "status_orientation", "one"],
  ["length", "length", "several"],
  ["silhouette", "silhouette", "several"],
  ["haircolor", "hairColor", "several"],
  ["eyecolor", "eyeColor", "several"],
  ["smoking", "smoking", "one"],
  ["drinking", "drinking", "one"],
  ["sports", "sports", "several"],
].map(([name, detailId, choice], index) => ({
  id: index + 1,
  name: name as string,
  detail: detailWithId(detailId as string) as Detail,
  isSingle: choice === "one",
}));

export const advancedFilterEntries = (filter: AdvancedFilter): Records.FilterEntry[] =>
  offers.map(({ id, name, detail, isSingle }) => ({
    id,
    name,
    label: detail.label,
    possibleOptions: detail.options.map((value, index) => ({ key: String(index + 1), value })),
    selectedOptions: filter[name] ?? [],
    maxSelectedOptions: isSingle ? 1 : detail.options.length,
  }));

/** Takes over the choice of one entry; null when it wasn't offered. */
export function withEntry(filter: AdvancedFilter, sent: unknown): AdvancedFilter | null {
  if (!isMap(sent)) {
    return null;
  }
  const offer = offers.find(({ id, name }) => id === Number(sent.id) && name === sent.name);
  const keys = Array.isArray(sent.selectedOptions) ? sent.selectedOptions.map(String) : [];
  const isOffered = keys.every((key) => offer?.detail.options[Number(key) - 1] !== undefined);
  if (!offer || !isOffered || (offer.isSingle && keys.length > 1)) {
    return null;
  }
  return { ...filter, [offer.name]: keys };
}

/** Whether a member fits the filter. A detail that they haven't filled in fits no choice. */
export const passes = (filter: AdvancedFilter, member: Member): boolean =>
  Object.entries(filter).every(([name, keys]) => {
    const detail = offers.find((each) => each.name === name)?.detail;
    const texts = (detail && member.details[detail.id]) ?? [];
    return (
      keys.length === 0 || keys.some((key) => texts.includes(String(detail?.options[+key - 1])))
    );
  });
