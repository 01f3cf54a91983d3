import { mkdtempSync, readdirSync, rmSync } from "node:fs";
import { mkdir, readdir, readFile, rename, rm, stat, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { pathSegments } from "./filePath";

const FOLDER_NAME = /^vandu-files-(\d+)-/;

declare global {
  /** Outlives a test that loads the app's modules anew, as files outlive a start of the app. */
  var __VANDU_DOCUMENTS__: string | undefined;
}

function isRunning(processId: number): boolean {
  try {
    return process.kill(processId, 0);
  } catch {
    return false;
  }
}

/** Tests end without a word: what ended ones left behind goes with the next. */
function makeDocuments(): string {
  for (const name of readdirSync(tmpdir())) {
    const processId = FOLDER_NAME.exec(name)?.[1];
    if (processId && !isRunning(Number(processId))) {
      rmSync(join(tmpdir(), name), { recursive: true, force: true });
    }
  }
  return mkdtempSync(join(tmpdir(), `vandu-files-${process.pid}-`));
}

let writes = 0;

function at(path: string): string {
  globalThis.__VANDU_DOCUMENTS__ ??= makeDocuments();
  return join(globalThis.__VANDU_DOCUMENTS__, ...pathSegments(path));
}

/** What a missing file gives, in place of the file system's error. */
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

export async function fileExists(path: string): Promise<boolean> {
  return unlessMissing(
    stat(at(path)).then((entry) => entry.isFile()),
    false,
  );
}

export async function isFolder(path: string): Promise<boolean> {
  return unlessMissing(
    stat(at(path)).then((entry) => entry.isDirectory()),
    false,
  );
}

export async function makeFolder(path: string): Promise<void> {
  await mkdir(at(path), { recursive: true });
}

export async function readText(path: string): Promise<string | null> {
  return unlessMissing<string | null>(readFile(at(path), "utf8"), null);
}

export async function writeText(path: string, text: string): Promise<void> {
  writes++;
  const draft = at(`write-${process.pid}-${writes}`);
  await writeFile(draft, text);
  await rename(draft, at(path));
}

export async function deletePath(path: string): Promise<boolean> {
  const found = (await fileExists(path)) || (await isFolder(path));
  await rm(at(path), { recursive: true, force: true });
  return found;
}

export async function listFolder(path: string): Promise<string[]> {
  return unlessMissing(readdir(at(path)), []);
}
