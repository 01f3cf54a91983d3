/*
 * Lays out a conversation that shows the kinds of notice and a set of awkward texts from both
 * sides. `lines` builds the same sequence for either speaker, and `everyItem` interleaves the two
 * after a single match. The `Record` over `TalkNotice` makes the compiler demand an entry here as
 * soon as a new kind of notice is added.
 */
import type { TalkLine, TalkNotice } from "./longTalk";

// Everything that can stand in a conversation, once from each of the two.

const notices: Readonly<Record<Exclude<TalkNotice, "match">, string>> = {
  // The service tells these in words of its own.
  askedForPrivatePhotos: "",
  askedForPhoto: "",
  askedForProfile: "",
  askedToVerify: "",
  photoUploaded: "",
  birthday: "",
  photoLike: "",
  photoSuperLike: "",
  unlockGranted: "You can see my private photos now.",
  hiReply: "Thanks for your hello! Tell me about your day.",
  thanksReply: "Thank you for the like!",
  messageBomb: "Who is up for a coffee in the sun this weekend?",
  question: "I thought about this one for an hour.",
  photoComment: "Where is that? The light is beautiful.",
  gift: "For you",
  sticker: "A sticker",
  photo: "The table by the window",
  video: "My way home",
};

/**
 * Between them these cover a word too long for a narrow line, emoji, right-to-left script, links
 * with brackets and parameters, markup, entities, line breaks, and one sentence eight times over.
 */
const texts = [
  "One line.",
  "A second one right after it.",
  "Rindfleischetikettierungsüberwachungsaufgabenübertragungsgesetz, and that is one word.",
  "😀😀😀",
  "❤️",
  "مرحبا! كيف كان يومك؟ أنا في الطريق إلى البيت.",
  "Look at www.example.org/a_(b)?c=1&d=2 and https://example.org.",
  '<b>Not bold</b> & <link type="href" path="http://example.org">no link</link>',
  "I&apos;m &quot;here&quot; &lt;3 :)",
  "First line\nSecond line\n\nLast line after a gap",
  `${"This one goes on for a while, as some do when they are in love with a subject. ".repeat(8)}`,
];

const lines = (by: TalkLine["by"]): TalkLine[] => [
  ...Object.entries(notices).map(([notice, text]) => ({ by, text, notice: notice as TalkNotice })),
  ...texts.map((text) => ({ by, text })),
];

/**
 * `lines` gives both speakers equally many entries in the same order, so `at` finds the partner
 * and the cast holds: match, other 0, me 0, other 1, me 1.
 */
export const everyItem: TalkLine[] = [
  { by: "other", text: "", notice: "match" },
  ...lines("other").flatMap((line, at) => [line, lines("me")[at] as TalkLine]),
];

/** Answers of the help desk, with tags that only the help desk can use. */
export const tickets = [
  "Hello![br]Thanks for writing to us.[br][br]We have looked into it.",
  "You can read more [url=/pages/privacy]in our privacy policy[/url] or at https://example.org/help?a=1&b=2 today.",
  "Still a question? [contact_helpdesk]Write to the help desk[/contact_helpdesk].[meta] Ticket 4711 [/meta]",
  "[url]https://example.org/safety[/url] tells how to stay safe, [URL=https://example.org/terms]the terms[/URL] what we promise.",
];
