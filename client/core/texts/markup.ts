export interface MarkupElement {
  readonly tag: string;
  readonly attributes: ReadonlyMap<string, string>;
  readonly children: readonly MarkupNode[];
}

/** A run of text, ready to be shown, or an element. */
export type MarkupNode = string | MarkupElement;

const CHARACTERS = new Map([
  ["&lt;", "<"],
  ["&gt;", ">"],
  ["&quot;", '"'],
  ["&apos;", "'"],
  ["&ldquo;", "\u201c"],
  ["&rdquo;", "\u201d"],
  ["&amp;", "&"],
]);
const NAMED_ENTITY = /&(?:lt|gt|quot|apos|ldquo|rdquo|amp);/g;
const ANY_ENTITY = /&(?:[a-z]+|#\d{1,7}|#x[\da-f]{1,6});/gi;
const LAST_CODE_POINT = 0x10ffff;

const ESCAPES = new Map([
  ["&", "&amp;"],
  ["<", "&lt;"],
  [">", "&gt;"],
  ['"', "&quot;"],
]);

const NAME = "[a-z_][\\w:.-]*";
const VALUE = `"[^"]*"|'[^']*'|[^\\s"'<>]+`;
const ATTRIBUTE = new RegExp(`(${NAME})\\s*=\\s*(${VALUE})`, "gi");
const TAG = new RegExp(`<(/?)(${NAME})((?:\\s+${NAME}\\s*=\\s*(?:${VALUE}))*)\\s*(/?)>`, "gi");

/** Turns the entities in which the server sends members' texts back into characters. */
export function decodeNamedEntities(text: string): string {
  return text.replace(NAMED_ENTITY, (entity) => CHARACTERS.get(entity) ?? entity);
}

function decodeEntity(entity: string): string {
  if (entity[1] !== "#") {
    return CHARACTERS.get(entity) ?? entity;
  }
  const digits = entity.slice(2, -1);
  const code = /^x/i.test(digits) ? Number.parseInt(digits.slice(1), 16) : Number(digits);
  return code > LAST_CODE_POINT ? entity : String.fromCodePoint(code);
}

/**
 * Makes a text that a member wrote safe to stand in marked-up text, also inside an attribute in
 * double quotes: it is shown as written and can't bring links or styles of its own.
 */
export function escapeMarkup(text: string): string {
  return text.replace(/[&<>"]/g, (character) => ESCAPES.get(character) ?? character);
}

/** The same for all texts among the values that fill a marked-up text. */
export function escapeValues(values: object): object {
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [
      name,
      typeof value === "string" ? escapeMarkup(value) : value,
    ]),
  );
}

function readAttributes(text: string): Map<string, string> {
  const attributes = new Map<string, string>();
  for (const [, name = "", value = ""] of text.matchAll(ATTRIBUTE)) {
    attributes.set(name, value.replace(/^["']|["']$/g, "").replace(ANY_ENTITY, decodeEntity));
  }
  return attributes;
}

/**
 * Reads marked-up text and never fails: what is no complete tag ("<3", "a < b", "Tom & Ann") is
 * text, an element that is not closed ends with the one around it.
 */
export function parseMarkup(text: string): readonly MarkupNode[] {
  const top: MarkupNode[] = [];
  const open: { tag: string; children: MarkupNode[] }[] = [];
  let children = top;
  let end = 0;

  const addText = (run: string) => {
    if (run !== "") {
      children.push(run.replace(ANY_ENTITY, decodeEntity));
    }
  };

  for (const match of text.matchAll(TAG)) {
    const [whole, closes, tag = "", attributes = "", isEmpty] = match;
    addText(text.slice(end, match.index));
    end = match.index + whole.length;

    if (closes) {
      const opened = open.findLastIndex((element) => element.tag === tag);
      if (opened >= 0) {
        open.length = opened;
        children = open.at(-1)?.children ?? top;
      }
    } else {
      const element = { tag, attributes: readAttributes(attributes), children: [] };
      children.push(element);
      if (!isEmpty) {
        open.push(element);
        children = element.children;
      }
    }
  }
  addText(text.slice(end));
  return top;
}
