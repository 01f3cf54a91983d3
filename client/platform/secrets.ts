import * as SecureStore from "expo-secure-store";
import { readText, writeText } from "./files";
import { randomId } from "./randomId";

/** Readable in the background too, for push messages; never part of a backup. */
const OPTIONS = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };
const INSTALLATION_FILE = "installation";

let installation: Promise<string> | null = null;

async function readInstallation(): Promise<string> {
  const stored = await readText(INSTALLATION_FILE);
  if (stored) {
    return stored;
  }
  const id = randomId();
  await writeText(INSTALLATION_FILE, id);
  return id;
}

/**
 * An iPhone keeps the keychain when the app is removed. Without the installation in the name,
 * whoever installs it again would be signed in as the last member.
 */
async function nameOf(key: string): Promise<string> {
  installation ??= readInstallation();
  try {
    return `${await installation}.${key}`;
  } catch (error) {
    installation = null;
    throw error;
  }
}

/** Null when there is none. Keys hold letters, digits, ".", "-" and "_". */
export async function readSecret(key: string): Promise<string | null> {
  return SecureStore.getItemAsync(await nameOf(key), OPTIONS);
}

export async function writeSecret(key: string, value: string): Promise<void> {
  await SecureStore.setItemAsync(await nameOf(key), value, OPTIONS);
}

export async function deleteSecret(key: string): Promise<void> {
  await SecureStore.deleteItemAsync(await nameOf(key), OPTIONS);
}
