import { LinkifyIt } from "linkify-it";
import { isRtlText, withoutDirectionSigns } from "./isolate";
import { escapeMarkup } from "./markup";

// Only what opens a web page: neither e-mail addresses nor files nor addresses without a host.
const finder = new LinkifyIt({ fuzzyLink: true, fuzzyEmail: false })
  .add("ftp:", null)
  .add("mailto:", null)
  .add("//", null);

function linkTo(address: string): string {
  const target = /^[a-z]+:\/\//i.test(address) ? address : `http://${address}`;
  // The isolating signs keep the host in front: in an Arabic line the end of the address would
  // stand there, and pass for the host.
  const shown = isRtlText(address) ? `\u2066${address}\u2069` : address;
  return `<link type="href" path="${escapeMarkup(target)}">${escapeMarkup(shown)}</link>`;
}

function replaceUrls(text: string, copy: (run: string) => string, endsElement = false): string {
  let result = "";
  let end = 0;
  for (const { index, lastIndex } of finder.match(text) ?? []) {
    if (endsElement && text.slice(lastIndex).trim() === "") {
      break;
    }
    result += copy(text.slice(end, index)) + linkTo(text.slice(index, lastIndex));
    end = lastIndex;
  }
  return result + copy(text.slice(end));
}

/**
 * Turns what a member wrote into markup in which only web addresses can be pressed. Everything else
 * is escaped: otherwise a member could send a link under a false label. Signs that change the
 * direction of reading are removed, since they could disguise an address.
 */
export function parseUrls(text: string): string {
  return replaceUrls(withoutDirectionSigns(text), escapeMarkup);
}

/**
 * The same for a text whose own markup counts, such as the help desk's. What stands in a tag or a
 * link stays as it is, and so does an address at the end of any other element.
 */
export function parseUrlsInMarkup(markup: string): string {
  return markup
    .split(/(<link\b[^>]*>.*?<\/link>|<[^>]*>)/is)
    .map((run, index, runs) =>
      index % 2 === 1 ? run : replaceUrls(run, (text) => text, runs[index + 1]?.startsWith("</")),
    )
    .join("");
}
