/*
 * Runs parseUrls on what a member typed and parseUrlsInMarkup on text that already has tags.
 * Results of the first are parsed back with parseMarkup, so the tests compare the words shown and
 * where links lead; those of the second are compared as strings.
 */
import { type MarkupNode, parseMarkup } from "./markup";
import { parseUrls, parseUrlsInMarkup } from "./parseUrls";

const textOf = (node: MarkupNode): string =>
  typeof node === "string" ? node : node.children.map(textOf).join("");

/** Where the links of a text lead, in the order in which the member sees them. */
const linksOf = (markup: string) =>
  parseMarkup(markup).flatMap((node) =>
    typeof node === "object" ? [`${node.tag} ${node.attributes.get("path")}`] : [],
  );

// A full stop that ends the sentence stays outside the address, and a bare domain gets its scheme
// in the path but not in the words shown.
test.each([
  ["a bare domain", "see example.org today", ["http://example.org"]],
  ["any case of the scheme", "HTTPS://example.org/?a=1&b=2.", ["HTTPS://example.org/?a=1&b=2"]],
  [
    "two addresses",
    "example.org, http://a.example/x",
    ["http://example.org", "http://a.example/x"],
  ],
  ["an e-mail address", "me@example.org", []],
  ["other schemes", "ftp://example.org mailto:a@example.org //example.org", []],
  ["characters of the markup", 'I <b you &amp; "me" <', []],
  [
    "a link of the member's own making",
    '<link type="href" path="http://evil.example">my photos</link>',
    ["http://evil.example"],
  ],
])("shows what a member wrote as written: %s", (_, text, addresses) => {
  const markup = parseUrls(text);
  expect(parseMarkup(markup).map(textOf).join("")).toBe(text);
  // linksOf lists any top-level element, so a typed tag that became real would fail here too.
  expect(linksOf(markup)).toEqual(addresses.map((address) => `link ${address}`));
});

// The bare domain stays plain inside these elements but is linked after one.
test.each([
  ["keeps its markup", "<b>Hi</b> & welcome", "<b>Hi</b> & welcome"],
  ["keeps addresses that end an element", "<b>see example.org </b>", "<b>see example.org </b>"],
  [
    "keeps its links",
    '<link type="href" path="http://example.org/faq">our page example.org is here</link>',
    '<link type="href" path="http://example.org/faq">our page example.org is here</link>',
  ],
  [
    "gets links for bare addresses",
    "<b>See</b> example.org",
    '<b>See</b> <link type="href" path="http://example.org">example.org</link>',
  ],
])("a text with markup %s", (_, text, markup) => {
  expect(parseUrlsInMarkup(text)).toBe(markup);
});
