/**
 * Picks which of a text's plural forms fits a count. Locale codes that share a rule stand together
 * in one table entry, which is unfolded into a map from single codes to rules; `pluralForm` looks
 * up the rule and runs it. The result is an index from 0, so a text must list its forms in the
 * order that its language's rule counts them.
 */
type PluralRule = (count: number) => number;

/**
 * The second half leaves out the teens: 22 is few, 12 and 112 are not.
 */
const isFew = (count: number) =>
  count % 10 >= 2 && count % 10 <= 4 && (count % 100 < 10 || count % 100 >= 20);
const endsInOne = (count: number) => count % 10 === 1 && count % 100 !== 11;

/** Which form a count takes, by the languages that share a rule. */
const RULES: readonly (readonly [locales: string, rule: PluralRule])[] = [
  [
    "bg da de el en es et fi fr he hi hu it iw nb nl no pt sq sv tm",
    (count) => (count === 1 ? 0 : 1),
  ],
  ["tl tr", (count) => (count > 1 ? 1 : 0)],
  ["id in ja ko ms my th vi zh", () => 0],
  [
    "ar",
    (count) => {
      if (count === 0 || count === 1 || count === 2) {
        return count;
      }
      // From 3 on the last two digits decide: 103 takes form 3, 111 takes 4, 100 and 102 take 5.
      if (count % 100 >= 3 && count % 100 <= 10) {
        return 3;
      }
      return count % 100 >= 11 ? 4 : 5;
    },
  ],
  [
    "pl",
    (count) => {
      if (count === 1) {
        return 0;
      }
      return isFew(count) ? 1 : 2;
    },
  ],
  [
    "ro",
    (count) => {
      if (count === 1) {
        return 0;
      }
      // 119 takes form 1, but 100 and 120 take 2.
      return count === 0 || (count % 100 > 0 && count % 100 < 20) ? 1 : 2;
    },
  ],
  [
    "bs hr ru sr uk",
    (count) => {
      if (endsInOne(count)) {
        return 0;
      }
      return isFew(count) ? 1 : 2;
    },
  ],
  [
    "lt",
    (count) => {
      if (endsInOne(count)) {
        return 0;
      }
      return count % 10 >= 2 && (count % 100 <= 10 || count % 100 >= 20) ? 1 : 2;
    },
  ],
  [
    "lv",
    (count) => {
      if (endsInOne(count)) {
        return 0;
      }
      return count === 0 ? 2 : 1;
    },
  ],
  [
    "cs sk",
    (count) => {
      if (count === 1) {
        return 0;
      }
      // The whole count decides here, unlike in `isFew`: 3 takes form 1, 23 takes 2.
      return count >= 2 && count <= 4 ? 1 : 2;
    },
  ],
  [
    "sl",
    (count) => {
      if (count % 100 === 1) {
        return 0;
      }
      if (count % 100 === 2) {
        return 1;
      }
      return count % 100 === 3 || count % 100 === 4 ? 2 : 3;
    },
  ],
];

const RULE_OF_LOCALE = new Map(
  RULES.flatMap(([locales, rule]) => locales.split(" ").map((locale) => [locale, rule] as const)),
);

/** Which of the plural forms that a text offers fits the count, from 0. */
export function pluralForm(locale: string, count: number): number {
  const rule = RULE_OF_LOCALE.get(locale);
  if (!rule) {
    throw new Error(`No plural forms for language ${locale}`);
  }
  return rule(count);
}
