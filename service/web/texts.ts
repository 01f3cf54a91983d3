// Texts of the pages that the app opens. A page is a title, its paragraphs and where it leads on
// to.

import type { PageLink } from "./htmlPage";

/**
 * What `showText` in the pages module needs to build a page. It adds the link back to the app
 * itself, so no text here has to bring one.
 */
export interface PageText {
  title: string;
  /**
   * Plain text, one entry for each paragraph.
   */
  paragraphs: string[];
  /**
   * May be left out, which counts as an empty list. As soon as there is one link, the link back to
   * the app is shown as a quiet one, so that it doesn't compete with these. In a frame these are
   * the only links.
   */
  links?: PageLink[];
}

/**
 * Makes a page without links. Pages that lead on to somewhere spread its result and add their
 * links to it.
 */
const page = (title: string, ...paragraphs: string[]): PageText => ({ title, paragraphs });

/**
 * This short address works because `placedPages` lists it. The same text is also found under
 * "/pages/qel".
 */
const toQel: PageLink = { text: "Meet people on Qel", address: "/qel" };
const toOrnu: PageLink = { text: "Meet people on Ornu", address: "/ornu" };
/**
 * Not listed in `placedPages`, so the last part of the address has to be the exact key of an entry
 * below. Renaming that entry would break this link.
 */
const toStore: PageLink = { text: "Get the app", address: "/pages/partner-store" };

/**
 * The keys are parts of addresses: `textOf` finds "help" for "/pages/help", and takes "terms" for
 * "/about/terms" from its own list. A new entry can therefore be opened at once, as long as its
 * key has only letters, digits, underscores and hyphens. The keys "paywall" and "perks" would
 * never be shown, because `answerPage` answers those two addresses before it looks here. A name
 * without an entry gives no page, and the request is left to whoever called `answerPage`.
 */
export const pageTexts: Record<string, PageText> = {
  terms: page(
    "Terms of use",
    "Vandu is for adults who want to meet other people. You may use it once you are 18.",
    "Be who you are: use your own name and your own photos, and one account only.",
    "What you write and show stays yours. You allow us to show it to other members.",
    "We may end accounts that harm others. You can end yours whenever you like, in the settings.",
  ),
  privacy: page(
    "Privacy",
    "We keep what you tell us about yourself so that others can find you, and your messages so that you can read them again.",
    "Other members never see your e-mail address, your exact position or what you bought.",
    "When you delete your account, your profile is gone at once and everything else after 30 days.",
  ),
  cookie: page(
    "Cookies",
    "The app keeps you signed in and remembers what you have seen already. It needs no cookies for that.",
    "Pages of partners may set their own; they ask you first.",
  ),
  code: page(
    "Code of conduct",
    "Be kind. Behind every profile is a person.",
    "Take a no for an answer, and give one when you need to.",
    "Never ask for money and never send any.",
    "Report whoever makes you uncomfortable. We read every report.",
  ),
  safety: page(
    "Safety tips",
    "Meet in a public place the first time, and tell a friend where you are.",
    "Keep your address and your workplace to yourself until you know each other.",
    "Leave whenever it does not feel right. You owe nobody an explanation.",
  ),
  "ornu-terms": page(
    "Ornu terms",
    "Ornu lets you talk to people in every language. You may use it once you are 18.",
  ),
  "ornu-privacy": page(
    "Ornu privacy",
    "Ornu gets your name, age and photo from us, and only after you said yes.",
  ),
  closed: {
    ...page(
      "Thank you for everything",
      "Vandu has closed. For 30 days you can still have your photos and messages: just answer any of our e-mails.",
      "Many of our members have found a new home at Qel.",
    ),
    links: [toQel],
  },
  help: page("Help", "Write to the help desk in the app, or answer any of our e-mails."),
  store: page("Vandu in the store", "The newest version is ready to install."),
  rate: page("Rate Vandu", "Five stars make our day. Four make us curious."),
  news: page("What is new", "The app starts faster, and conversations keep what you have typed."),
  delete: page(
    "Delete your account",
    "This page stands in for the one on which members delete their account. Yours is still there.",
  ),
  rules: page("Rules", "What members may do depends on their membership."),
  live: page("Live", "Nobody is live right now. Come back this evening."),
  "live-terms": page(
    "LiveMe terms",
    "Streams are for adults. Whoever harms others in a stream loses it at once.",
  ),
  "live-privacy": page(
    "LiveMe privacy",
    "LiveMe gets your name, photo, country, birthday and gender from Vandu, once you said yes.",
  ),
  faq: page(
    "Questions and answers",
    "What are safe message filters? They hold back messages that look like fraud or abuse until somebody has checked them.",
  ),
  xsell: {
    ...page(
      "Meet our partners",
      "Qel is for going out, Ornu for talking across languages, Yvra for lasting love.",
    ),
    links: [toQel, toOrnu],
  },
  qel: {
    ...page(
      "Go out with somebody new",
      "Qel shows you who feels like going out tonight, and where. If you have a Vandu account, it opens Qel too.",
    ),
    links: [toStore],
  },
  ornu: {
    ...page(
      "Talk to the whole world",
      "Ornu translates while you chat, so that you can meet people from any country. If you have a Vandu account, it opens Ornu too.",
    ),
    links: [toStore],
  },
  "partner-store": {
    ...page(
      "Your phone would open its store now",
      "This page stands in for it: Qel and Ornu can't be installed from here.",
      "To look around Vandu as a new member, choose “Continue with Facebook” where you log in.",
    ),
    links: [
      { text: "More about Qel", address: "/qel", isQuiet: true },
      { text: "More about Ornu", address: "/ornu", isQuiet: true },
    ],
  },
};
