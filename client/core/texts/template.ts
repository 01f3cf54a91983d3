import { asRtlStart, isolate, isRtlText } from "./isolate";
import { TEMPLATE_HELPERS } from "./templateHelpers";

/** What `FindValue` answers for a name without a value: null and undefined are values. */
export const NOT_GIVEN = Symbol("not given");

/** Reads one of the named values of a lookup. */
export type FindValue = (name: string) => unknown;

type Insert = (find: FindValue) => unknown;

/** A text, split at its inserts. */
export interface Template {
  /**
   * The text consists of product names alone: only the names that are filled in tell whether it
   * runs from right to left.
   */
  readonly isOnlyProducts: boolean;
  readonly start: string;
  readonly rest: readonly { readonly insert: Insert; readonly text: string }[];
}

const ONLY_PRODUCTS = /^(?:\{\{__\w+\}\}\s*)+$/;

/** How the inserts of a text look, and how the arguments of their calls are read. */
interface Grammar {
  readonly insert: RegExp;
  readonly readArgument: (argument: string) => Insert;
}

const ARGUMENT = /\s*("[^"]*"|'[^']*'|\\[a-z\d]+\\|\??\w[\w.'@ ]*?)\s*(?:,|$)/gi;

/** Reads only fields that the value itself holds: a text must not reach its prototype. */
export function readField(holder: unknown, name: string): unknown {
  return typeof holder === "object" && holder !== null && Object.hasOwn(holder, name)
    ? (holder as { readonly [name: string]: unknown })[name]
    : NOT_GIVEN;
}

function readPath(path: readonly string[]): Insert {
  return (find) => {
    let value: unknown;
    path.forEach((part, depth) => {
      value = depth === 0 ? find(part) : readField(value, part);
      if (value === NOT_GIVEN) {
        throw new Error(`invalid property[${part}] in object`);
      }
    });
    return value;
  };
}

function valueOr(name: string, otherwise: Insert): Insert {
  return (find) => {
    const value = find(name);
    return value === NOT_GIVEN ? otherwise(find) : value;
  };
}

function withoutQuotes(text: string): string {
  return text.replace(/^["']|["']$/g, "");
}

/** "{{name}}", "{{record.field}}" and "{{helper(argument, 'text')}}" */
export const CATALOGUE_GRAMMAR: Grammar = {
  insert: /\{\{([^\s()}]+)(?:\(([^\t\r\n]*?)\))?\}\}/g,
  readArgument: (argument) => {
    const isPath = argument.includes(".") && !argument.startsWith('"');
    const literal = withoutQuotes(argument);
    return isPath
      ? readPath(argument.split(".").map((part) => withoutQuotes(part.trim())))
      : () => literal;
  },
};

/** Like the grammar of the catalogues, but with single braces and without paths as arguments. */
export const RULE_GRAMMAR: Grammar = {
  insert: /\{([^\s()}]+)(?:\(([^\t\r\n]*?)\))?\}/g,
  readArgument: (argument) => {
    const literal = argument.replace(/["']/g, "").trim();
    return () => literal;
  },
};

function isolated(insert: Insert, isRtlLine: boolean): Insert {
  return (find) => {
    const value = insert(find);
    return typeof value === "string" ? isolate(value, isRtlLine) : value;
  };
}

function readCall(name: string, argumentText: string, grammar: Grammar): Insert {
  const helper = TEMPLATE_HELPERS.get(name);
  const callArguments = Array.from(argumentText.matchAll(ARGUMENT), ([, argument = ""]) =>
    valueOr(argument, grammar.readArgument(argument)),
  );
  return (find) => {
    if (!helper) {
      throw new Error(`Unknown viewHelper[${name}]`);
    }
    if (callArguments.length === 0) {
      throw new Error(`No arguments for viewHelper[${name}]`);
    }
    return helper(...callArguments.map((argument) => argument(find)));
  };
}

/** `place` tells in the error for a missing value where the text comes from. */
export function splitTemplate(text: string, grammar: Grammar, place: () => string): Template {
  const rest: { insert: Insert; text: string }[] = [];
  const inserts = [...text.matchAll(grammar.insert)];
  const isOnlyProducts = ONLY_PRODUCTS.test(text);
  const isRtl = isOnlyProducts || isRtlText(text);
  inserts.forEach((match, index) => {
    const [whole, name = "", argumentText] = match;
    let insert: Insert;
    if (argumentText) {
      insert = readCall(name, argumentText, grammar);
    } else if (whole.includes(".")) {
      insert = isolated(readPath(whole.replace(/[{}]/g, "").split(".")), isRtl);
    } else {
      const missing = () => {
        throw new Error(`Missing assignment[${name}] in ${place()}`);
      };
      insert = isolated(valueOr(name, missing), isRtl);
    }
    rest.push({ insert, text: text.slice(match.index + whole.length, inserts[index + 1]?.index) });
  });
  const start = text.slice(0, inserts[0]?.index);
  return { isOnlyProducts, start: isRtlText(text) ? asRtlStart(start) : start, rest };
}

/** Null stands for a value that the server has left out: nothing is shown in its place. */
export function fillTemplate(template: Template, find: FindValue): string {
  let filled = template.start;
  for (const { insert, text } of template.rest) {
    filled += String(insert(find) ?? "") + text;
  }
  return template.isOnlyProducts && isRtlText(filled) ? asRtlStart(filled) : filled;
}
