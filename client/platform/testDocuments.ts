import { mkdtempSync, readdirSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { pathSegments } from "./filePath";

const FOLDER_NAME = /^vandu-files-(\d+)-/;

declare global {
  /** Stays when a test loads the app's modules anew, as files stay when an app starts again. */
  var __VANDU_DOCUMENTS__: string | undefined;
}

function isRunning(processId: number): boolean {
  try {
    return process.kill(processId, 0);
  } catch {
    return false;
  }
}

/** Tests don't tell when they end. So each one deletes what ended ones have left behind. */
function makeDocuments(): string {
  for (const name of readdirSync(tmpdir())) {
    const processId = FOLDER_NAME.exec(name)?.[1];
    if (processId && !isRunning(Number(processId))) {
      rmSync(join(tmpdir(), name), { recursive: true, force: true });
    }
  }
  return mkdtempSync(join(tmpdir(), `vandu-files-${process.pid}-`));
}

/** For tests: where this machine keeps a file that a phone would keep under this path. */
export function documentAt(path: string): string {
  globalThis.__VANDU_DOCUMENTS__ ??= makeDocuments();
  return join(globalThis.__VANDU_DOCUMENTS__, ...pathSegments(path));
}
