/*
 * Keeps documents as real files through Node's file system, at the places that `documentAt` gives.
 * Where reading or listing finds nothing, the caller gets null or an empty list, while other
 * errors are passed on.
 */
import { mkdir, readdir, readFile, rename, rm, stat, writeFile } from "node:fs/promises";
import { documentAt } from "./testDocuments";

let writes = 0;

/** Returns `missing` if there is no such file, instead of failing. */
async function unlessMissing<T>(answer: Promise<T>, missing: T): Promise<T> {
  try {
    return await answer;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === "ENOENT") {
      return missing;
    }
    throw error;
  }
}

export async function makeFolder(path: string): Promise<void> {
  await mkdir(documentAt(path), { recursive: true });
}

export async function readText(path: string): Promise<string | null> {
  return unlessMissing<string | null>(readFile(documentAt(path), "utf8"), null);
}

export async function writeText(path: string, text: string): Promise<void> {
  writes++;
  // The text goes into a draft that is then renamed, so a reader doesn't meet a half-written file.
  // The counter keeps drafts of simultaneous writes apart.
  const draft = documentAt(`write-${process.pid}-${writes}`);
  await writeFile(draft, text);
  await rename(draft, documentAt(path));
}

export async function deletePath(path: string): Promise<boolean> {
  // Looked up first, because `rm` with force doesn't tell whether anything was there.
  const found = await unlessMissing(stat(documentAt(path)), null);
  await rm(documentAt(path), { recursive: true, force: true });
  return found !== null;
}

export async function listFiles(path: string): Promise<string[]> {
  const entries = await unlessMissing(readdir(documentAt(path), { withFileTypes: true }), []);
  return entries.filter((entry) => entry.isFile()).map(({ name }) => name);
}
