import { NOT_FROM_LINKS } from "../../core/pageParams";
import { readQuery } from "../../core/readQuery";
import { Parser } from "../../model/Parser";
import type { Params, Place } from "./Place";

interface Placeholder {
  readonly name: string;
  readonly isRequired: boolean;
  readonly type: PlaceholderType;
}

export interface PathDefinition {
  /** The path as `Path` defines it, with its placeholders. */
  readonly definition: string;
  /** The name of the path: the address without its query. */
  readonly path: string;
  /** Where it leads in the tree of routes. */
  readonly pathMapping: string;
  /** The path only leads to where another path leads. */
  readonly isAlias: boolean;
  /** Definitions of the paths opened before it, nearest first. */
  readonly parents: readonly string[];
  readonly placeholders: { readonly [queryKey: string]: Placeholder };
}

const TYPES = { String, Number, Boolean };
type PlaceholderType = (typeof TYPES)[keyof typeof TYPES];

const isTypeName = (name: string): name is keyof typeof TYPES => Object.hasOwn(TYPES, name);

function processPath(text: string): { path: string; query: { [key: string]: string } } {
  const [, address = text] = text.split("://");
  return { path: /^[^?#]*/.exec(address)?.[0] ?? "", query: readQuery(address) };
}

/** Reads a placeholder such as "{?photoType:String}". */
function readPlaceholder(definition: string, queryKey: string, text: string): Placeholder {
  const [name = "", types] = text.replace(/^\{(.*)\}$/, "$1").split(":");
  if (!types) {
    throw new Error(`Type not given for "${queryKey}" in "${definition}"`);
  }
  const [type] = types.split(",").map((typeName) => {
    const trimmed = typeName.trim();
    if (!isTypeName(trimmed)) {
      throw new Error(`Unsupported type "${trimmed}" used in "${definition}"`);
    }
    return TYPES[trimmed];
  });
  const isRequired = !name.startsWith("?");
  return { name: isRequired ? name : name.slice(1), isRequired, type: type ?? String };
}

const mapValues = <From, To>(
  record: { readonly [key: string]: From },
  change: (value: From, key: string) => To,
): { [key: string]: To } =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value, key)]));

/** Knows all paths: reads links and says which places of the tree lead to a page. */
export class PathRouter {
  private readonly definitions = new Map<string, PathDefinition>();

  constructor(
    pathMapping: { readonly [definition: string]: string },
    pathStack: { readonly [definition: string]: readonly string[] } = {},
    private readonly stepsOfFlows: ReadonlySet<string> = new Set(),
  ) {
    const placeOf = (target: string): string => {
      const next = pathMapping[target];
      return next === undefined ? target : placeOf(next);
    };
    for (const definition of Object.keys(pathMapping)) {
      const { path, query } = processPath(definition);
      if (this.definitions.has(path)) {
        throw new Error(`"${path}" seems to be defined multiple times`);
      }
      this.definitions.set(path, {
        definition,
        path,
        pathMapping: placeOf(definition),
        isAlias: Object.hasOwn(pathMapping, pathMapping[definition] ?? ""),
        parents: pathStack[definition] ?? [],
        placeholders: mapValues(query, (text, key) => readPlaceholder(definition, key, text)),
      });
    }
  }

  get all(): readonly PathDefinition[] {
    return [...this.definitions.values()];
  }

  /** The path that a link or a definition names. */
  find(link: string): PathDefinition | undefined {
    return this.definitions.get(processPath(link).path);
  }

  /**
   * The places to open one after the other for a link or definition,
   * its farthest parent first. Parents get those of the parameters that
   * they declare. Fails when a parameter is missing or can't be read.
   */
  placesTo(
    link: string,
    params: Params = {},
    replaceParent = (definition: string): string => definition,
  ): Place[] {
    const target = this.read(link, params);
    const parents = this.stepsOfFlows.has(link) ? [] : (this.find(link)?.parents ?? []);
    const above = parents.map((parent) => {
      const shown = replaceParent(parent);
      return this.read(shown, this.declaredParams(shown, target.params));
    });
    return [...above.reverse(), target];
  }

  private read(link: string, given: Params): Place {
    const found = this.find(link);
    if (!found) {
      throw new Error(`Unknown path "${processPath(link).path}"`);
    }
    const params = { ...this.paramsOfLink(link, found), ...given };
    const missing = Object.values(found.placeholders)
      .filter(({ isRequired, name }) => isRequired && !Object.hasOwn(params, name))
      .map(({ name }) => name);
    if (missing.length > 0) {
      throw new Error(
        `Cannot navigate to ${found.path} as params are missing: ${missing.join(", ")}`,
      );
    }
    return { pathMapping: found.pathMapping, params: { ...this.leftOpen(found), ...params } };
  }

  /**
   * The parameters that only another path to the same screen requires, such as the member whose
   * photos are shown. They are set to `undefined`: without them the screen is another page.
   */
  private leftOpen({ pathMapping }: PathDefinition): Params {
    const names = this.all
      .filter((other) => other.pathMapping === pathMapping && !other.isAlias)
      .flatMap(({ placeholders }) => Object.values(placeholders))
      .flatMap(({ name, isRequired }) => (isRequired ? name : []));
    return Object.fromEntries(names.map((name) => [name, undefined]));
  }

  /** The parameters of the link itself. A path without placeholders takes none. */
  private paramsOfLink(link: string, { definition, placeholders }: PathDefinition): Params {
    const { query } = processPath(link);
    const isDefinition = Object.entries(processPath(definition).query).every(
      ([key, text]) => query[key] === text,
    );
    if (isDefinition) {
      return {};
    }
    const declared = new Set(Object.values(placeholders).map(({ name }) => name));
    const entries = Object.entries(query).flatMap(([key, text]) => {
      const placeholder = Object.hasOwn(placeholders, key) ? placeholders[key] : undefined;
      if (placeholder) {
        return [[placeholder.name, Parser.fromValueToType(placeholder.type, text)] as const];
      }
      // A declared parameter comes by its query key only. By
      // its own name, it would avoid the check of its type.
      const isKept = declared.has(key) || NOT_FROM_LINKS.has(key);
      return isKept ? [] : [[key, text] as const];
    });
    return Object.fromEntries(entries);
  }

  private declaredParams(definition: string, params: Params): Params {
    const declared = Object.values(this.find(definition)?.placeholders ?? {});
    const entries = declared
      .filter(({ name }) => Object.hasOwn(params, name))
      .map(({ name }) => [name, params[name]]);
    return Object.fromEntries(entries);
  }
}
