import { fileAt, folderAt, replaceFile } from "./phoneFiles";

/** Whether there is a plain file. Paths are relative to the app's documents folder. */
export async function fileExists(path: string): Promise<boolean> {
  return fileAt(path).exists;
}

export async function isFolder(path: string): Promise<boolean> {
  return folderAt(path).exists;
}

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
  const found = [fileAt(path), folderAt(path)].find((entry) => entry.exists);
  found?.delete();
  return found !== undefined;
}

/** The names of the files and folders in it; none when there is no such folder. */
export async function listFolder(path: string): Promise<string[]> {
  const folder = folderAt(path);
  return folder.exists ? folder.list().map((entry) => entry.name) : [];
}
