/*
 * Checks `parseMarkup` on sound and broken markup, and then that `escapeMarkup` undoes itself when
 * its result is parsed again. Parsed trees are flattened into nested arrays first, so that a whole
 * tree can be compared with one literal.
 */
import { escapeMarkup, type MarkupNode, parseMarkup } from "./markup";

/** An element as [tag, attributes, ...children]. */
function outline(nodes: readonly MarkupNode[]): unknown[] {
  return nodes.map((node) =>
    typeof node === "string"
      ? node
      : [node.tag, Object.fromEntries(node.attributes), ...outline(node.children)],
  );
}

// Entities are decoded once: "&amp;lt;" becomes the text "&lt;", not "<". A number above the last
// code point, such as 9999999, stays as written.
test.each([
  ["Plain text", ["Plain text"]],
  ["", []],
  ["a <b>bold <u>word</u></b>!", ["a ", ["b", {}, "bold ", ["u", {}, "word"]], "!"]],
  [
    `<link id='terms'>Terms</link> <link type="href" path="http://a.example/?b=1&amp;c=2">x</link>`,
    [
      ["link", { id: "terms" }, "Terms"],
      " ",
      ["link", { type: "href", path: "http://a.example/?b=1&c=2" }, "x"],
    ],
  ],
  ["Ann<View /><image>coin</image>", ["Ann", ["View", {}], ["image", {}, "coin"]]],
  ["&lt;b&gt; &quot;&#65;&#x1F600;&apos; &amp;lt;", [`<b> "A😀' &lt;`]],
  // Nothing that a writer may have meant as text is lost.
  ["Tom & Ann; R&D &unknown; &#9999999;", ["Tom & Ann; R&D &unknown; &#9999999;"]],
  ["I <3 you, 1 < 2 > 0 </3 <", ["I <3 you, 1 < 2 > 0 </3 <"]],
  ["I <b you", ["I <b you"]],
  // Broken markup: an element ends with the one around it, a stray end is ignored.
  ["<b>one <u>two</b> three", [["b", {}, "one ", ["u", {}, "two"]], " three"]],
  ["one</u> <b>two", ["one", " ", ["b", {}, "two"]]],
])("reads %j", (text, expected) => {
  expect(outline(parseMarkup(text))).toEqual(expected);
});

test.each([
  `<link type="href" path="http://evil.example">my photos</link>`,
  `"I <b you" & 'me' &lt; &amp;`,
])("an escaped text is shown as written: %s", (text) => {
  // One single string must come back: an element or a second run would mean that part of the text
  // was read as a tag.
  expect(parseMarkup(escapeMarkup(text))).toEqual([text]);
  expect(outline(parseMarkup(`<a path="${escapeMarkup(text)}">x</a>`))).toEqual([
    ["a", { path: text }, "x"],
  ]);
});
