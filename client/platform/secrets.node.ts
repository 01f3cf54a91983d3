import { deletePath, makeFolder, readText, writeText } from "./files";

/** Tests have nothing to protect, but what they store must outlive a restart of the app. */
const FOLDER = "secrets";

export function readSecret(key: string): Promise<string | null> {
  return readText(`${FOLDER}/${key}`);
}

export async function writeSecret(key: string, value: string): Promise<void> {
  await makeFolder(FOLDER);
  await writeText(`${FOLDER}/${key}`, value);
}

export async function deleteSecret(key: string): Promise<void> {
  await deletePath(`${FOLDER}/${key}`);
}
