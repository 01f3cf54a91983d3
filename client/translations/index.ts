/** Section name, then key, then text. */
export interface Catalogue {
  readonly [section: string]: { readonly [key: string]: string };
}

interface CatalogueFile {
  default: Catalogue;
}

/**
 * The bundler puts a catalogue into a file of its own only where it finds `import()` with the
 * path written out. Anything else would load every language at start.
 */
const LOADERS = new Map<string, () => Promise<CatalogueFile>>([
  ["middle", () => import("./middle.json")],
  ["ar", () => import("./ar.json")],
  ["ar_f", () => import("./ar_f.json")],
  ["bg", () => import("./bg.json")],
  ["cs", () => import("./cs.json")],
  ["da", () => import("./da.json")],
  ["de", () => import("./de.json")],
  ["el", () => import("./el.json")],
  ["en", () => import("./en.json")],
  ["en_US", () => import("./en_US.json")],
  ["es", () => import("./es.json")],
  ["et", () => import("./et.json")],
  ["fi", () => import("./fi.json")],
  ["fr", () => import("./fr.json")],
  ["he", () => import("./he.json")],
  ["he_f", () => import("./he_f.json")],
  ["hr", () => import("./hr.json")],
  ["hu", () => import("./hu.json")],
  ["id", () => import("./id.json")],
  ["it", () => import("./it.json")],
  ["ja", () => import("./ja.json")],
  ["ko", () => import("./ko.json")],
  ["lt", () => import("./lt.json")],
  ["lv", () => import("./lv.json")],
  ["ms", () => import("./ms.json")],
  ["nl", () => import("./nl.json")],
  ["no", () => import("./no.json")],
  ["pl", () => import("./pl.json")],
  ["pt", () => import("./pt.json")],
  ["pt_BR", () => import("./pt_BR.json")],
  ["ro", () => import("./ro.json")],
  ["ru", () => import("./ru.json")],
  ["sk", () => import("./sk.json")],
  ["sl", () => import("./sl.json")],
  ["sq", () => import("./sq.json")],
  ["sr", () => import("./sr.json")],
  ["sv", () => import("./sv.json")],
  ["th", () => import("./th.json")],
  ["tl", () => import("./tl.json")],
  ["tr", () => import("./tr.json")],
  ["uk", () => import("./uk.json")],
  ["vi", () => import("./vi.json")],
  ["zh", () => import("./zh.json")],
]);

export const CATALOGUE_CODES: readonly string[] = [...LOADERS.keys()];

const loaded = new Map<string, Catalogue>();

export function hasCatalogue(code: string): boolean {
  return LOADERS.has(code);
}

/** Fetches a catalogue once and keeps it, so that lookups need not wait. */
export async function loadCatalogue(code: string): Promise<void> {
  const load = LOADERS.get(code);
  if (!load) {
    throw new Error(`No catalogue for "${code}"`);
  }
  if (!loaded.has(code)) {
    loaded.set(code, (await load()).default);
  }
}

/** Null until `loadCatalogue` has brought it. */
export function getCatalogue(code: string): Catalogue | null {
  return loaded.get(code) ?? null;
}
