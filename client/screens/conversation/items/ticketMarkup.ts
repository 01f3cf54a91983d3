import { escapeMarkup } from "../../../core/texts/markup";
import { parseUrlsInMarkup } from "../../../core/texts/parseUrls";
import { ViewHelper } from "../../../core/texts/ViewHelper";

/** Each pattern takes a pair of tags on one line, up to the first closing one. */
const PLAIN_URL = /\[url\](.*?)\[\/url\]/gi;
const URL_WITH_TARGET = /\[url=([^\]\n]*)\](.*?)\[\/url\]/gi;
const HELPDESK = /\[contact_helpdesk\](.*?)\[\/contact_helpdesk\]/gi;

const link = (type: "href" | "path", target: string, text: string) =>
  `<link type="${type}" path="${escapeMarkup(target)}">${text}</link>`;

/** Turns the help desk's own tags into the app's markup. */
export function ticketMarkup(message: string | null): string {
  const text = ViewHelper.formatConversationMessage(message)
    .replace(/\[br\]/gi, "\n")
    .replace(/\[\/?meta\]/gi, "")
    .replace(PLAIN_URL, "$1")
    .replace(URL_WITH_TARGET, (_pair, target: string, label: string) => link("href", target, label))
    .replace(HELPDESK, (_pair, label: string) => link("path", "vandu://helpdesk", label));
  return parseUrlsInMarkup(text);
}
