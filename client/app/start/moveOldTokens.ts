import { AuthCache } from "../../api/cache/AuthCache";
import { EventHandler } from "../../core/EventHandler";
import type { FieldType, ValueOf } from "../../model/fieldTypes";
import { Parser } from "../../model/Parser";
import { RememberToken } from "../../model/signIns";
import { CachingModule } from "../../platform/host";

interface Place<Type extends FieldType> {
  set(value: ValueOf<Type>): Promise<boolean>;
}

/**
 * Leaves the entry for the next start to move. When the member signs out before that, it is
 * deleted: it would sign them in again.
 */
function leave(key: string): void {
  const end = EventHandler.addListener("LOGOUT", () => {
    end();
    CachingModule.delete(key).catch(() => console.error(`Could not delete the older app's ${key}`));
  });
}

async function move<Type extends FieldType>(key: string, type: Type, to: Place<Type>) {
  const text = await CachingModule.get(key);
  const value = text ? Parser.fromJsonStringToType(type, text) : null;
  if (value === null) {
    return;
  }
  if (await to.set(value)) {
    await CachingModule.delete(key);
  } else {
    leave(key);
  }
}

/**
 * Keeps members of the older native app signed in: what that app has stored with the host is moved
 * once.
 */
export async function moveOldTokens(): Promise<void> {
  try {
    await move("CACHE_REMEMBER_TOKEN", RememberToken, AuthCache.rememberToken);
    await move("CACHE_LOGIN_TOKEN", String, AuthCache.loginToken);
    await move("CACHE_LAST_LOGIN_EMAIL", String, AuthCache.lastLoginEmail);
  } catch {
    // The error may quote a token.
    console.error("Could not move the tokens of the older app");
  }
  await Promise.all([
    // This entry holds a password in the clear, which nothing reads any more.
    AuthCache.migrationLoginDetails.delete(),
    // Earlier versions stored these tokens in the clear. The first read moves them to a protected
    // place, and without this one that could take months.
    AuthCache.rememberToken.get(),
    AuthCache.logoutToken.get(),
  ]);
}
