/** A lower score is too vague to be shown. */
const LEAST_SCORE = 10;
const HIGH_SCORE = 80;

export const matchText = (score: number | null | undefined): string =>
  score && score >= LEAST_SCORE ? `${score}%` : "..%";

export const isHighMatch = (score: number | null | undefined): boolean => (score ?? 0) > HIGH_SCORE;

/** The key of what a member is here for; null when they don't say. */
export function hereToKey(hereTo: number | null | undefined): string | null {
  if (!hereTo || hereTo < 0) {
    return null;
  }
  const ending = hereTo === 2 ? "chat" : hereTo === 3 ? "makefriends" : "date";
  return `socialprofile.profile_hereto_${ending}`;
}
