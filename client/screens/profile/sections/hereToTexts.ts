import type { SearchFilter } from "../../../model/searches";

/** A text of the catalogue with what fills it. */
interface FilledText {
  readonly get: string;
  readonly values?: object;
}

const WORLD = 9997;
/** The radiuses that have a text of their own. */
const RADIUSES: readonly unknown[] = [0, 25, 50, 100, 200, 9999];
const TITLES: { readonly [hereTo: number]: string } = {
  1: "title_hereto_date",
  2: "title_hereto_chat",
  3: "title_hereto_friends",
};

const text = (name: string, values?: object): FilledText => ({
  get: `socialprofile.${name}`,
  values,
});

/** What the member is here for. */
export const hereToTitle = (filter: SearchFilter | null): string =>
  text(filter ? (TITLES[filter.hereTo ?? 0] ?? "title_wanttomeet") : "title_hereto_loading").get;

/** Whom the member wants to meet. */
export function whoText(filter: SearchFilter): FilledText {
  const { genderMale, genderFemale, minAge, maxAge } = filter;
  const who = genderFemale ? (genderMale ? "everyone" : "women") : "men";
  return text(`lookingfor_${who}`, { minAge, maxAge });
}

/** How far away those may be whom the member wants to meet. */
export function whereText(filter: SearchFilter, isMetric: boolean): FilledText {
  const { radius, location } = filter;
  if (radius === WORLD) {
    return text("worldwide");
  }
  const place = { city: location?.name ?? "", country: location?.country ?? "" };
  const within = RADIUSES.includes(radius) ? `${radius}_${isMetric ? "km" : "miles"}` : "fallback";
  return text(`within_${within}`, place);
}
