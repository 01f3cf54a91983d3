import { mkdtempSync, rmSync } from "node:fs";
import { mkdir, readdir, readFile, rename, rm, stat, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { pathSegments } from "./filePath";

const documents = mkdtempSync(join(tmpdir(), "vandu-files-"));
process.once("exit", () => rmSync(documents, { recursive: true, force: true }));

let writes = 0;

const at = (path: string) => join(documents, ...pathSegments(path));

/** What a missing file gives, in place of the file system's error. */
async function unlessMissing<T>(answer: Promise<T>, missing: T): Promise<T> {
  try {
    return await answer;
  } catch (error) {
    if (error instanceof Error && "code" in error && error.code === "ENOENT") return missing;
    throw error;
  }
}

export function fileExists(path: string): Promise<boolean> {
  return unlessMissing(
    stat(at(path)).then((entry) => entry.isFile()),
    false,
  );
}

export function isFolder(path: string): Promise<boolean> {
  return unlessMissing(
    stat(at(path)).then((entry) => entry.isDirectory()),
    false,
  );
}

export async function makeFolder(path: string): Promise<void> {
  await mkdir(at(path), { recursive: true });
}

export function readText(path: string): Promise<string | null> {
  return unlessMissing<string | null>(readFile(at(path), "utf8"), null);
}

export async function writeText(path: string, text: string): Promise<void> {
  writes += 1;
  const draft = join(documents, `.write-${writes}`);
  await writeFile(draft, text);
  await rename(draft, at(path));
}

export async function deletePath(path: string): Promise<boolean> {
  const found = await unlessMissing(
    stat(at(path)).then(() => true),
    false,
  );
  await rm(at(path), { recursive: true, force: true });
  return found;
}

export function listFolder(path: string): Promise<string[]> {
  return unlessMissing(readdir(at(path)), []);
}
