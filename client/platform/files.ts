import { fileAt, fileNames, folderAt, replaceFile } from "./phoneFiles";

// Paths are relative to the app's documents folder.

/** Also makes the folders above it. A folder that is there stays as it is. */
export async function makeFolder(path: string): Promise<void> {
  folderAt(path).create({ intermediates: true, idempotent: true });
}

/** Null when there is no such file. */
export async function readText(path: string): Promise<string | null> {
  const file = fileAt(path);
  return file.exists ? file.textSync() : null;
}

export async function writeText(path: string, text: string): Promise<void> {
  replaceFile(path, text);
}

/** Deletes a file, or a folder with all that is in it; false when there was neither. */
export async function deletePath(path: string): Promise<boolean> {
  const file = fileAt(path);
  const found = file.exists ? file : folderAt(path);
  const isThere = found.exists;
  if (isThere) {
    found.delete();
  }
  return isThere;
}

/** The names of the files in it, without its folders; none when there is no such folder. */
export async function listFiles(path: string): Promise<string[]> {
  return fileNames(path);
}
