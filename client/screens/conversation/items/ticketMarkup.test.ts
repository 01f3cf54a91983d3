/*
 * Checks help desk tags from message to final display: `ticketMarkup` writes the app's markup,
 * `parseMarkup` reads it back, and `read` flattens the nodes into text with each link's target
 * beside it. The rows thus don't depend on how the markup string itself is written.
 */
import { type MarkupNode, parseMarkup } from "../../../core/texts/markup";
import { ticketMarkup } from "./ticketMarkup";

/** As the member sees it, with what stands behind each link. */
const read = (node: MarkupNode): string =>
  typeof node === "string"
    ? node
    : `{${node.children.map(read).join("")} -> ${node.attributes.get("path")}}`;

test.each([
  ["lines", "Hello[br]there[BR]", "Hello\nthere\n"],
  ["notes", "[meta]Ticket 5[/meta] is closed", "Ticket 5 is closed"],
  ["an address in tags", "[url]example.org/a[/url]", "{example.org/a -> http://example.org/a}"],
  ["a page of ours", "See [url=/faq]the answers[/url].", "See {the answers -> /faq}."],
  [
    "several links on one line",
    "[url=/a]one[/url] and [URL=https://example.org/?a=1&b=2]two[/URL]",
    "{one -> /a} and {two -> https://example.org/?a=1&b=2}",
  ],
  [
    "the way to the help desk",
    "[contact_helpdesk]Write to us[/contact_helpdesk] or see example.org",
    "{Write to us -> vandu://helpdesk} or see {example.org -> http://example.org}",
  ],
  ["tags that don't close on their line", "[url=/a]one[br]two[/url]", "[url=/a]one\ntwo[/url]"],
  ["a target that tries to end its link", '[url=/a" id="b]one[/url]', '{one -> /a" id="b}'],
])("a ticket shows %s", (_, message, shown) => {
  expect(parseMarkup(ticketMarkup(message)).map(read).join("")).toBe(shown);
});
