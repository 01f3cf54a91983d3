import { randomBytes } from "node:crypto";
import type { Clock } from "./Clock";
import type { Account } from "./members";
import type { Session, Sessions } from "./Sessions";

type Purpose = "chat" | "page" | "room" | "recovery";

const KEY_SECONDS: Record<Purpose, number> = {
  chat: 300,
  page: 86_400,
  room: 86_400,
  recovery: 3600,
};
const KEYS_PER_ACCOUNT = 20;

interface PassKey {
  key: string;
  account: Account;
  purpose: Purpose;
  /** The key ends with this session; null = only by its time. */
  session: Session | null;
  until: number;
}

/** Short-lived keys for what can't send a token along: sockets and pages. */
export class PassKeys {
  private readonly byKey = new Map<string, PassKey>();

  constructor(
    private readonly clock: Clock,
    private readonly sessions: Sessions,
  ) {}

  /** A key that still has half its time is handed out again, so that addresses stay the same. */
  issue(account: Account, purpose: Purpose, session: Session | null = null): string {
    const now = this.clock.now();
    const lifetime = KEY_SECONDS[purpose];
    const own = [...this.byKey.values()].filter(
      (each) => each.account === account && each.purpose === purpose && each.session === session,
    );
    const fresh = own.find((each) => each.until > now + lifetime / 2);
    if (fresh) {
      return fresh.key;
    }
    for (const old of own.slice(0, -KEYS_PER_ACCOUNT + 1)) {
      this.byKey.delete(old.key);
    }
    const key = randomBytes(18).toString("base64url");
    this.byKey.set(key, { key, account, purpose, session, until: now + lifetime });
    return key;
  }

  revoke(key: string): void {
    this.byKey.delete(key);
  }

  accountOf(key: string, purpose: Purpose): Account | null {
    return this.find(key, purpose)?.account ?? null;
  }

  sessionOf(key: string, purpose: Purpose): Session | null {
    return this.find(key, purpose)?.session ?? null;
  }

  private find(key: string, purpose: Purpose): PassKey | null {
    const found = this.byKey.get(key);
    if (found?.purpose !== purpose || found.until <= this.clock.now()) {
      return null;
    }
    return found.session && !this.sessions.isOpen(found.session) ? null : found;
  }
}
