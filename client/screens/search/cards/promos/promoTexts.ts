/*
 * Finds the translated title and button label of a promotion by its template. The map also settles
 * which promotions are known: without an entry the title is null, and heightOfPromo then gives
 * null as well.
 */
import { ownUserSlice } from "../../../../api/store/slices";
import { escapeMarkup } from "../../../../core/texts/markup";
import { TranslationHelper } from "../../../../core/texts/TranslationHelper";
import type { Promo } from "../../../../model/promos";

interface PromoTexts {
  readonly title: string;
  /** Left out for cards on which no button is drawn. */
  readonly button?: string;
}

/**
 * A template added here needs a case in SearchPromoCard too: without one it would get a height but
 * no card. In promoMeasures it gets the layout with a picture unless it is listed there.
 */
const texts = new Map<string | null, PromoTexts>([
  ["invisible", { title: "invisible_title", button: "invisible_button" }],
  ["new_users", { title: "new_users_title", button: "new_users_activate" }],
  ["new_users_v2", { title: "new_users_v2_title" }],
  ["popular_users", { title: "popular_users_title", button: "popular_users_activate" }],
  ["stickers", { title: "stickers_title" }],
  ["first_in_search", { title: "firstinsearch_title", button: "firstinsearch_button" }],
  ["boost", { title: "boost_title", button: "boost_button" }],
  ["pick_me", { title: "pickme_title", button: "pickme_button" }],
  ["messages_read_v1", { title: "messages_read_title", button: "activate_premium" }],
  ["chat_limit_v1", { title: "chat_limit_title", button: "activate_premium" }],
]);

/** The title, with markup; null for a promotion that this app doesn't know. */
export function titleOfPromo({ template, templateData }: Promo): string | null {
  const known = texts.get(template);
  const { cost, count, firstName } = templateData ?? {};
  // The name is escaped because the title is read as markup: a member called "<b>B</b>" would
  // otherwise appear as a bold B.
  return known
    ? TranslationHelper.get(`search.promo_${known.title}`, {
        cost,
        count,
        firstName: escapeMarkup(String(firstName ?? "")),
        gender: ownUserSlice.last?.gender ?? "UNKNOWN",
      })
    : null;
}

/**
 * Null for an unknown template and also for a known one without a button, such as "stickers".
 */
export function buttonOfPromo({ template }: Promo): string | null {
  const button = texts.get(template)?.button;
  return button ? TranslationHelper.get(`search.promo_${button}`) : null;
}
