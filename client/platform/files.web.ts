/*
 * Keeps texts in a browser database, with the cleaned path as the key. A folder is an entry whose
 * key ends with a slash, so listing and deleting work on a range of keys instead of a real tree.
 */
import { inStore } from "./browserStore";
import { pathSegments } from "./filePath";

/**
 * Empty segments drop out: "kept//a/" and "kept/a" are the same key.
 */
const keyOf = (path: string) => pathSegments(path).join("/");

/**
 * The keys of a folder: its own entry, which is its
 * path with a slash at the end, and all that is in it.
 */
function insideOf(path: string): IDBKeyRange {
  // "0" is the character after "/".
  return IDBKeyRange.bound(`${keyOf(path)}/`, `${keyOf(path)}0`, false, true);
}

export async function makeFolder(path: string): Promise<void> {
  await inStore("files", "readwrite", (store) => store.put("", `${keyOf(path)}/`));
}

export async function readText(path: string): Promise<string | null> {
  const text: unknown = await inStore("files", "readonly", (store) => store.get(keyOf(path)));
  return typeof text === "string" ? text : null;
}

export async function writeText(path: string, text: string): Promise<void> {
  await inStore("files", "readwrite", (store) => store.put(text, keyOf(path)));
}

export async function deletePath(path: string): Promise<boolean> {
  const has = (place: string | IDBKeyRange) =>
    inStore("files", "readonly", (store) => store.count(place));
  const found = (await has(keyOf(path))) > 0 || (await has(insideOf(path))) > 0;
  await inStore("files", "readwrite", (store) => {
    // The range begins after the slash and so misses a file stored under the path itself, which
    // needs its own delete.
    store.delete(insideOf(path));
    return store.delete(keyOf(path));
  });
  return found;
}

export async function listFiles(path: string): Promise<string[]> {
  const keys = await inStore("files", "readonly", (store) => store.getAllKeys(insideOf(path)));
  // For "kept", the key "kept/a" gives "a". The folder's own entry gives an empty name and
  // "kept/inner/b" keeps a slash, so both are left out.
  const start = keyOf(path).length + 1;
  return keys
    .map((key) => String(key).slice(start))
    .filter((name) => name !== "" && !name.includes("/"));
}
