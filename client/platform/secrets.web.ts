import { inStore } from "./browserStore";

const KEY = "secrets";
const CIPHER = "AES-GCM";
const IV_BYTES = 12;

interface Sealed {
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}

/** The key lies in the database, but its bytes can't be read out, not even by this script. */
async function cipherKey(): Promise<CryptoKey> {
  const stored: unknown = await inStore("keys", "readonly", (store) => store.get(KEY));
  if (stored instanceof CryptoKey) {
    return stored;
  }
  const made = await crypto.subtle.generateKey({ name: CIPHER, length: 256 }, false, [
    "encrypt",
    "decrypt",
  ]);
  // Another tab may have been faster. With a key of its own,
  // this one would write secrets that no tab can read later.
  const other: unknown = await inStore("keys", "readwrite", (store) => {
    const request = store.get(KEY);
    request.onsuccess = () => {
      if (!(request.result instanceof CryptoKey)) {
        store.put(made, KEY);
      }
    };
    return request;
  });
  return other instanceof CryptoKey ? other : made;
}

export async function readSecret(name: string): Promise<string | null> {
  const sealed: Sealed | undefined = await inStore("secrets", "readonly", (store) =>
    store.get(name),
  );
  if (!sealed) {
    return null;
  }
  const key = await cipherKey();
  try {
    const data = await crypto.subtle.decrypt({ name: CIPHER, iv: sealed.iv }, key, sealed.data);
    return new TextDecoder().decode(data);
  } catch {
    // The key of this secret is gone. To fail each time would keep the member out for good.
    console.warn("A stored secret can't be opened any more");
    return null;
  }
}

export async function writeSecret(key: string, value: string): Promise<void> {
  const iv = crypto.getRandomValues(new Uint8Array(IV_BYTES));
  const data = await crypto.subtle.encrypt(
    { name: CIPHER, iv },
    await cipherKey(),
    new TextEncoder().encode(value),
  );
  const sealed: Sealed = { iv, data };
  await inStore("secrets", "readwrite", (store) => store.put(sealed, key));
}

export async function deleteSecret(key: string): Promise<void> {
  await inStore("secrets", "readwrite", (store) => store.delete(key));
}
