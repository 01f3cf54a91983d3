/*
 * Writes the text of a promotion's row, chosen by its template. Most texts are translations within
 * the app, and the one for a message bomb also depends on the member's stored filter. A campaign
 * brings its own words, colour and size, so the number of lines is worked out from the size of the
 * letters in use.
 */
import { StyleSheet, Text, View } from "react-native";
import { ownFilterSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { Translation } from "../../../core/texts/Translation";
import type { Filter } from "../../../model/profiles";
import type { Promo } from "../../../model/promos";
import { textScale } from "../../../platform/textScale";
import DefaultStyle from "../../../ui/theme";
import { INBOX_ROW_HEIGHT } from "./InboxRow";

const { color, font, mixin } = DefaultStyle;

/** In multiples of the letters' size. */
const LINE_HEIGHT = 1.2;

/**
 * How many lines fit into the row with letters of this size, which the member's own text size
 * enlarges.
 */
const mostLines = (fontSize: number): number =>
  Math.floor(INBOX_ROW_HEIGHT / (fontSize * LINE_HEIGHT * textScale())) || 1;

/** Tells whom a message bomb reaches: the people for whom the member looks. */
function bombTextOf(filter: Pick<Filter, "genderMale" | "genderFemale"> | null): string {
  // The negations treat null, undefined and false alike. Both genders, neither or no filter at all
  // give "users"; with genderMale true and genderFemale null the sides differ, and the result is
  // "men".
  const { genderMale, genderFemale } = filter ?? {};
  const isForAll = !genderMale === !genderFemale;
  return `messages.promo_bomb_${isForAll ? "users" : genderMale ? "men" : "women"}`;
}

/**
 * Kept apart from PromoText so that the hook runs only for a message bomb and never inside a
 * branch.
 */
function BombText() {
  const { value: filter } = useStored(ownFilterSlice);
  return <PlainText text={Translation.get(bombTextOf(filter))} />;
}

const PlainText = ({ text }: { readonly text: string }) => (
  <Text numberOfLines={mostLines(font.body.fontSize)} style={styles.text}>
    {text}
  </Text>
);

/** A campaign's text comes from the server, with markup for what stands out. */
function CampaignText({ promo }: { readonly promo: Promo }) {
  const { title, cta, fontColor, fontSize } = promo.templateData ?? {};
  // The size may come as a number or as text: "18" gives 18, while a missing value, 0 or "big"
  // falls back to the body size. The colour is taken over only if it is a string.
  const look = {
    color: typeof fontColor === "string" ? fontColor : color.body,
    fontSize: Number(fontSize) || font.body.fontSize,
  };
  // The look stands after the font in each style, so the campaign's colour and size win while the
  // weight stays that of the theme. The line limit must use the same size, or tall letters would
  // outgrow the row. A missing title or cta becomes empty text instead of the word "undefined".
  return (
    <Translation
      process={`${title ?? ""} <b>${cta ?? ""}</b>`}
      numberOfLines={mostLines(look.fontSize)}
      style={{
        default: [font.body, look],
        b: [font.bodyMedium, look],
        u: [font.caption, look, styles.underlined],
      }}
    />
  );
}

function PromoText({ promo }: { readonly promo: Promo }) {
  switch (promo.template) {
    case "browse_invisibly":
      return <PlainText text={Translation.get("messages.promo_invisible")} />;
    case "stickers":
      return <PlainText text={Translation.get("messages.promo_stickers")} />;
    case "likes_you": {
      const count = promo.templateData?.likeCount;
      return <PlainText text={Translation.get("messages.promo_likesyou", { count })} />;
    }
    case "message_bomb":
      return <BombText />;
    case "promo_campaign":
      return <CampaignText promo={promo} />;
    // An unknown template leaves the row without text and is logged, so that it gets noticed
    // without breaking the inbox.
    default:
      console.error(`Unknown promo[${promo.template}]`);
      return null;
  }
}

/** The text of a promotion. */
export const InboxPromoContent = ({ promo }: { readonly promo: Promo }) => (
  <View style={styles.texts}>
    <PromoText promo={promo} />
  </View>
);

const styles = StyleSheet.create({
  texts: { flex: 1 },
  text: { ...font.body, color: mixin.color(color.black, 0.54) },
  underlined: { textDecorationLine: "underline" },
});
