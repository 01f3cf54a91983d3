import { randomBytes } from "node:crypto";
import type { Clock } from "./Clock";
import type { Account } from "./members";

const SESSIONS_PER_ACCOUNT = 50;
const HALF_REGISTERED = 100;
const LINK_KEY_SECONDS = 3600;

export interface Session {
  account: Account;
  token: string;
  rememberToken: string;
  /** False while a registration still waits for a step: only open methods work. */
  isSignedIn: boolean;
  expiresAt: number;
  /** Called when the session ends, such as to close its open sockets. */
  atEnd: Set<() => void>;
}

interface LinkKeys {
  lk: string;
  rk: string;
}

const secret = () => randomBytes(24).toString("base64url");

/**
 * Knows who is signed in where. Tokens are the only proof: nothing a caller says about itself
 * counts.
 */
export class Sessions {
  private readonly byToken = new Map<string, Session>();
  private readonly byRememberToken = new Map<string, Session>();
  private readonly byAccount = new Map<Account, Session[]>();
  /** Most of these are never completed, so only the latest are kept. */
  private readonly halfRegistered: Session[] = [];
  private readonly linkKeys = new Map<string, { account: Account; rk: string; until: number }>();

  constructor(private readonly clock: Clock) {}

  open(account: Account, isSignedIn = true): Session {
    const session: Session = {
      account,
      token: secret(),
      rememberToken: secret(),
      isSignedIn,
      expiresAt: this.endOfToken(account),
      atEnd: new Set(),
    };
    this.byToken.set(session.token, session);
    this.byRememberToken.set(session.rememberToken, session);
    const sessions = this.byAccount.get(account) ?? [];
    this.byAccount.set(account, [...sessions, session]);
    // Old sessions have to be closed here: a client forgets its tokens before each login and tells
    // nobody.
    if (sessions.length >= SESSIONS_PER_ACCOUNT) {
      this.close(sessions[0] as Session);
    }
    if (!isSignedIn) {
      this.halfRegistered.push(session);
    }
    if (this.halfRegistered.length > HALF_REGISTERED) {
      this.close(this.halfRegistered.shift() as Session);
    }
    return session;
  }

  isOpen(session: Session): boolean {
    return this.byRememberToken.has(session.rememberToken);
  }

  /** The session to which a token belongs; null when it has ended. */
  withToken(token: string): Session | null {
    const session = this.byToken.get(token);
    return session && session.expiresAt > this.clock.now() ? session : null;
  }

  /** Gives a remembered session a new token; null when the member has to sign in by hand. */
  resume(rememberToken: string): Session | null {
    const session = this.byRememberToken.get(rememberToken);
    if (!session?.isSignedIn || !session.account.canResumeSession) {
      return null;
    }
    this.byToken.delete(session.token);
    session.token = secret();
    session.expiresAt = this.endOfToken(session.account);
    this.byToken.set(session.token, session);
    return session;
  }

  close(session: Session): void {
    this.byToken.delete(session.token);
    this.byRememberToken.delete(session.rememberToken);
    const left = (this.byAccount.get(session.account) ?? []).filter((each) => each !== session);
    if (left.length > 0) {
      this.byAccount.set(session.account, left);
    } else {
      this.byAccount.delete(session.account);
    }
    for (const end of session.atEnd) {
      end();
    }
  }

  /** Ends every session but one, as after a changed password. */
  closeAll(account: Account, but: Session | null = null): void {
    for (const session of this.byAccount.get(account) ?? []) {
      if (session !== but) {
        this.close(session);
      }
    }
  }

  /** Login tokens stop working at once; remembered ones can still be resumed. */
  expireTokens(account: Account): void {
    for (const session of this.byAccount.get(account) ?? []) {
      session.expiresAt = 0;
    }
  }

  /** Keys for a link that signs its reader in, once and soon. */
  keysForLink(account: Account): LinkKeys {
    const now = this.clock.now();
    for (const [lk, keys] of this.linkKeys) {
      if (keys.until <= now) {
        this.linkKeys.delete(lk);
      }
    }
    const keys = { lk: secret(), rk: secret() };
    this.linkKeys.set(keys.lk, { account, rk: keys.rk, until: now + LINK_KEY_SECONDS });
    return keys;
  }

  useLinkKeys({ lk, rk }: LinkKeys): Account | null {
    const keys = this.linkKeys.get(lk);
    this.linkKeys.delete(lk);
    return keys && keys.rk === rk && keys.until > this.clock.now() ? keys.account : null;
  }

  private endOfToken(account: Account): number {
    return account.sessionSeconds === null
      ? Number.POSITIVE_INFINITY
      : this.clock.now() + account.sessionSeconds;
  }
}
