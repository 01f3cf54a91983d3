import { mkdtempSync, readdirSync, rmSync } from "node:fs";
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

/** For tests: where what a phone would keep under this path lies. */
export function documentAt(path: string): string {
  globalThis.__VANDU_DOCUMENTS__ ??= makeDocuments();
  return join(globalThis.__VANDU_DOCUMENTS__, ...pathSegments(path));
}
