/*
 * Checks the two ways of turning addresses into links: `parseUrls` for members' texts, which
 * escapes everything else, and `parseUrlsInMarkup`, which keeps the markup that is there. Results
 * of the first are parsed again, so the tests compare what is shown and where a link leads; those
 * of the second are compared as strings.
 */
import { type MarkupElement, type MarkupNode, parseMarkup } from "./markup";
import { parseUrls, parseUrlsInMarkup } from "./parseUrls";

const textOf = (node: MarkupNode): string =>
  typeof node === "string" ? node : node.children.map(textOf).join("");

/** Where the links of a text lead, in the order in which the member sees them. */
const linksOf = (markup: string) =>
  parseMarkup(markup).flatMap((node) =>
    typeof node === "object" ? [`${node.tag} ${node.attributes.get("path")}`] : [],
  );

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
])(
  "a member's text is shown as written, with links for its addresses: %s",
  (_, text, addresses) => {
    // The text without its tags must equal the input, and the links must match in number and
    // order: an empty list means that nothing can be pressed.
    const markup = parseUrls(text);
    expect(parseMarkup(markup).map(textOf).join("")).toBe(text);
    expect(linksOf(markup)).toEqual(addresses.map((address) => `link ${address}`));
  },
);

test.each([
  ["after a sign that turns it round", "\u202emoc.live example.org", "example.org"],
  ["with such a sign in it", "example.org/\u202egro.rehto", "example.org/gro.rehto"],
  [
    "that ends in Arabic letters and another host",
    "example.org/\u0627/other.org",
    "\u2066example.org/\u0627/other.org\u2069",
  ],
])("an address %s is shown exactly as the one that it opens", (_, text, shown) => {
  // The cast holds because each text ends with its address, which makes the link the last node.
  const link = parseMarkup(parseUrls(text)).at(-1) as MarkupElement;
  expect(textOf(link)).toBe(shown);
  // The isolating signs belong to the label alone, so they are taken off before it is compared
  // with the path.
  expect(link.attributes.get("path")).toBe(`http://${shown.replace(/[\u2066\u2069]/g, "")}`);
  expect(parseUrls(text)).not.toContain("\u202e");
});

// In the second row the run "see example.org " is followed by "</b>", so its address stays plain.
// In the last row no closing tag follows, so the address becomes a link.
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
