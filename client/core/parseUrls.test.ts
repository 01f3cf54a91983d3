import { parseUrls, parseUrlsInMarkup } from "./parseUrls";

const link = (path: string, label: string) => `<link type="href" path="${path}">${label}</link>`;

describe("what a member wrote", () => {
  it.each([
    ["nothing to find", "hi there", "hi there"],
    [
      "a bare domain",
      "see example.org today",
      `see ${link("http://example.org", "example.org")} today`,
    ],
    [
      "any scheme case, with a query",
      "HTTPS://example.org/?a=1&b=2.",
      `${link("HTTPS://example.org/?a=1&amp;b=2", "HTTPS://example.org/?a=1&amp;b=2")}.`,
    ],
    ["an e-mail address", "mail me@example.org", "mail me@example.org"],
    [
      "other schemes",
      "ftp://example.org mailto:a@example.org",
      "ftp://example.org mailto:a@example.org",
    ],
    ["characters of the markup", 'I <b you & "me"', "I &lt;b you &amp; &quot;me&quot;"],
    [
      "a link of the member's own making",
      '<link type="href" path="http://evil.example">photos</link>',
      `&lt;link type=&quot;href&quot; path=&quot;${link("http://evil.example", "http://evil.example")}&quot;&gt;photos&lt;/link&gt;`,
    ],
  ])("%s", (_, text, markup) => {
    expect(parseUrls(text)).toBe(markup);
  });
});

describe("what the help desk wrote", () => {
  const own = link("http://example.org/faq", "our page example.org");

  it.each([
    ["keeps its markup", "<b>Hi</b> & welcome", "<b>Hi</b> & welcome"],
    ["keeps addresses that end an element", "<b>see example.org </b>", "<b>see example.org </b>"],
    ["keeps its links", `Read ${own}`, `Read ${own}`],
    [
      "gets links for bare addresses",
      "<b>See</b> example.org",
      `<b>See</b> ${link("http://example.org", "example.org")}`,
    ],
  ])("%s", (_, text, markup) => {
    expect(parseUrlsInMarkup(text)).toBe(markup);
  });
});
