import { randomBytes } from "node:crypto";
import type { Clock } from "./Clock";
import type { Account } from "./types";

type Purpose = "chat" | "page" | "room" | "recovery";

const KEY_SECONDS: Record<Purpose, number> = {
  chat: 300,
  page: 86_400,
  room: 3600,
  recovery: 3600,
};
const KEYS_PER_ACCOUNT = 20;

interface PassKey {
  key: string;
  account: Account;
  purpose: Purpose;
  until: number;
}

/** Short-lived keys for what can't send a token along: sockets and pages. */
export class PassKeys {
  private readonly byKey = new Map<string, PassKey>();

  constructor(private readonly clock: Clock) {}

  /** A key that still has half its time is handed out again, so that addresses stay the same. */
  issue(account: Account, purpose: Purpose): string {
    const now = this.clock.now();
    const lifetime = KEY_SECONDS[purpose];
    const own = [...this.byKey.values()].filter(
      (each) => each.account === account && each.purpose === purpose,
    );
    const fresh = own.find((each) => each.until > now + lifetime / 2);
    if (fresh) return fresh.key;
    for (const old of own.slice(0, -KEYS_PER_ACCOUNT + 1)) this.byKey.delete(old.key);
    const key = randomBytes(18).toString("base64url");
    this.byKey.set(key, { key, account, purpose, until: now + lifetime });
    return key;
  }

  revoke(key: string): void {
    this.byKey.delete(key);
  }

  accountOf(key: string, purpose: Purpose): Account | null {
    const found = this.byKey.get(key);
    return found?.purpose === purpose && found.until > this.clock.now() ? found.account : null;
  }
}
