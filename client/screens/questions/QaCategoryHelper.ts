import { Translation } from "../../core/texts/Translation";
import DefaultStyle from "../../ui/theme";

const { color } = DefaultStyle;

const COLORS: { readonly [category: string]: string } = {
  SEX: color.questionsTypeSex,
  DATING: color.questionsTypeDating,
  LIFESTYLE: color.questionsTypeLifestyle,
  ETHICS: color.questionsTypeEthics,
  RELIGION: color.questionsTypeReligion,
};

const isKnown = (category: string | null): category is string =>
  category !== null && Object.hasOwn(COLORS, category);

/** The name and the colour of a question's category. */
export const QaCategoryHelper = {
  getCategoryTranslation: (category: string | null): string =>
    Translation.get(
      `questions.category_${isKnown(category) ? category.toLowerCase() : "lifestyle"}`,
    ),

  /** Undefined for a category that this version doesn't know. */
  getColor: (category: string | null): string | undefined =>
    isKnown(category) ? COLORS[category] : undefined,
};
