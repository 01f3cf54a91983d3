import { Directory, File, Paths } from "expo-file-system";
import { pathSegments } from "./filePath";

let writes = 0;

export const fileAt = (path: string) => new File(Paths.document, ...pathSegments(path));
export const folderAt = (path: string) => new Directory(Paths.document, ...pathSegments(path));

/**
 * The names of the files in a folder. `list` would make an object for each of them, which halts the
 * app for a tenth of a second once a few hundred files are there.
 */
export function fileNames(path: string): string[] {
  const folder = folderAt(path);
  const entries = folder.exists ? folder.listAsRecords() : [];
  return entries
    .filter(({ isDirectory }) => !isDirectory)
    .map(({ uri }) => decodeURIComponent(uri.slice(uri.lastIndexOf("/") + 1)));
}

/**
 * Replaces the file in one step. The text goes to a file beside it first: if the app ends in the
 * middle of the writing, the old file is still whole.
 */
export function replaceFile(path: string, text: string): void {
  writes++;
  const draft = new File(Paths.cache, `write-${writes}`);
  draft.write(text);
  draft.moveSync(fileAt(path), { overwrite: true });
}
