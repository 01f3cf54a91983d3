import { randomBytes, scrypt, scryptSync, timingSafeEqual } from "node:crypto";

export interface PasswordHash {
  salt: string;
  key: Buffer;
}

const KEY_BYTES = 32;

export function hashPassword(password: string): PasswordHash {
  const salt = randomBytes(16).toString("hex");
  return { salt, key: scryptSync(password, salt, KEY_BYTES) };
}

/** Works off the main thread, so that a wave of logins doesn't hold up everybody else. */
export function isPassword(password: string, hash: PasswordHash): Promise<boolean> {
  return new Promise((resolve, reject) => {
    scrypt(password, hash.salt, KEY_BYTES, (error, key) => {
      if (error) {
        reject(error);
      } else {
        resolve(timingSafeEqual(key, hash.key));
      }
    });
  });
}
