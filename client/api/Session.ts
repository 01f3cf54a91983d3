import { EventHandler } from "../core/EventHandler";
import { CacheKey } from "../model/CacheKey";
import { ErrorCode } from "../model/ErrorCode";
import { NativeError } from "../model/NativeError";
import { Success } from "../model/results";
import { SessionEndedError } from "../model/SessionEndedError";
import { LoginSuccess, RememberToken } from "../model/signIns";
import { LiveMeModule } from "../platform/host";
import { isLeftBehind, leaveOthersBehind, oneTabAtATime } from "../platform/otherTabs";
import { AuthCache } from "./cache/AuthCache";
import { CacheHelper, HOST_ENTRIES } from "./cache/CacheHelper";
import { PURCHASE_NOTES } from "./cache/MemberNote";
import { PushNotificationCache } from "./cache/PushNotificationCache";
import { forgetUnstored, setWriter, type UnsentTexts } from "./cache/UnsentTexts";
import { UserCache } from "./cache/UserCache";
import { callServer } from "./callServer";
import { setLoggedIn } from "./store/flags";

/** The part of a successful sign-in's answer that is kept. */
type SignIn = Pick<LoginSuccess, "token" | "rememberToken" | "user">;

/** Entries that survive a sign-out, since they say nothing about the member. */
const ENTRIES_OF_NOBODY: readonly CacheKey[] = [
  ...HOST_ENTRIES,
  CacheKey.CACHE_CONFIG,
  // Without this entry, somebody who is too young could try again at once.
  CacheKey.CACHE_IS_UNDERAGED,
];

/** After these refusals the member can't be signed in again without their password. */
const FINAL_REFUSALS: readonly string[] = [
  ErrorCode.ERROR_LOGIN_FAILED,
  ErrorCode.ERROR_LOGIN_ACCOUNT_BLOCKED,
  ErrorCode.ERROR_LOGIN_ACCOUNT_DELETED,
  ErrorCode.ERROR_LOGIN_EMAIL_BLOCKED,
  ErrorCode.ERROR_UNAUTHORIZED,
];

const codeOf = (error: unknown) => (error instanceof NativeError ? error.code : "");

/** Without this call, which needs no token, the service would go on sending messages here. */
async function releasePushMessages(): Promise<void> {
  const deviceid = await PushNotificationCache.token.get();
  if (deviceid !== null) {
    await callServer({
      method: "pushnotifications.release",
      returns: Success,
      types: { deviceid: String },
      params: { deviceid },
      isUrgent: true,
    });
  }
}

/** The failure of a listener must not keep a sign-in or sign-out from being completed. */
function announce(name: "LOGIN" | "LOGOUT"): void {
  try {
    EventHandler.emit(name);
  } catch {
    // The event bus has logged it.
  }
}

async function storeTokens(
  userId: number | null | undefined,
  loginToken: string | null | undefined,
  remembered: string | null | undefined,
): Promise<void> {
  if (loginToken) {
    await AuthCache.loginToken.set(loginToken);
  }
  if (userId && remembered) {
    const record = Object.assign(new RememberToken(), { userId, token: remembered });
    await AuthCache.rememberToken.set(record);
  }
  if (loginToken) {
    setLoggedIn(true);
    await AuthCache.hasBeenLoggedInBefore.set(true);
    announce("LOGIN");
  }
}

/**
 * The time from one sign-in or sign-out to the next. A call belongs to the session in which it was
 * made: nothing that it brings may reach whoever uses the phone after that.
 */
export class Session {
  static current = new Session();
  /** Sign-ins and sign-outs run one after another, or one would store what the other deletes. */
  private static change: Promise<void> = Promise.resolve();
  /**
   * Settles once the service sends no more messages for the last member to this phone. Only then
   * may the phone be registered for the next one, or that registration would end, too.
   */
  static released: Promise<void> = Promise.resolve();

  private renewal: Promise<void> | null = null;
  private renewals = 0;

  /** Waits for a sign-in or sign-out under way: the stored tokens may still be the old ones. */
  static async now(): Promise<Session> {
    await Session.change;
    return Session.current;
  }

  get isCurrent(): boolean {
    return Session.current === this && !isLeftBehind();
  }

  /**
   * For a step that takes its time, such as a question to the member. Fails when they have signed
   * out meanwhile: the answer of one member must not act for the next.
   */
  static async during<Result>(step: () => Promise<Result>): Promise<Result> {
    const session = await Session.now();
    const result = await step();
    session.check();
    return result;
  }

  /** Keeps a sign-in that the server has accepted, and shows the member as signed in. */
  static async start({ token, rememberToken, user }: SignIn): Promise<void> {
    if (!token && !user) {
      return;
    }
    await Session.begin(async () => {
      // Nothing of the last member may be left for this one.
      await CacheHelper.purge();
      setWriter(user?.userid);
      await storeTokens(user?.userid, token, rememberToken);
      if (user) {
        await UserCache.self.set(user);
      }
      leaveOthersBehind();
    });
  }

  /**
   * Signs the member out on this phone. Texts that they haven't sent stay for their return. When
   * they sign out themselves, these texts are given here, to be deleted.
   */
  static async end(unsent?: UnsentTexts): Promise<void> {
    await Session.begin(async () => {
      const wasSignedIn = (await AuthCache.loginToken.get()) !== null;
      setWriter(null);
      unsent?.deleteAll("", PURCHASE_NOTES);
      await AuthCache.rememberToken.delete();
      await AuthCache.loginToken.delete();
      await CacheHelper.purge(ENTRIES_OF_NOBODY);
      if (wasSignedIn) {
        // Somebody who mistypes a password on the log-in page must not disturb another tab.
        leaveOthersBehind();
      }
      setLoggedIn(false);
      announce("LOGOUT");
    });
  }

  /**
   * Signs the member out at once. The service is told afterwards that their messages must not come
   * to this phone any longer.
   */
  static async leave(): Promise<void> {
    LiveMeModule.logout().catch(() => console.error("The live partner did not sign out"));
    const end = Session.end();
    Session.released = Promise.all([Session.released, end])
      .then(releasePushMessages)
      .catch((error) => console.error("Could not release the push registration", error));
    await end;
  }

  private static begin(change: () => Promise<void>): Promise<void> {
    Session.current = new Session();
    forgetUnstored();
    return Session.inTurn(change);
  }

  private static inTurn(change: () => Promise<void>): Promise<void> {
    const turn = Session.change.then(() => oneTabAtATime("session", change));
    Session.change = turn.catch(() => {});
    return turn;
  }

  /**
   * Makes a call in this session. When the server refuses the login token, one renewal serves all
   * calls, those that come meanwhile wait for it, and each refused call is sent once more.
   */
  async call<Answer>(send: () => Promise<Answer>): Promise<Answer> {
    await this.renewal;
    this.check();
    const { renewals } = this;
    try {
      return await this.attempt(send);
    } catch (error) {
      if (codeOf(error) !== ErrorCode.ERROR_UNAUTHORIZED || !this.isCurrent) {
        throw error;
      }
    }
    // A refusal that arrives after a renewal concerns the old token: the new one isn't given up.
    if (renewals === this.renewals) {
      await this.renew();
    }
    this.check();
    return this.attempt(send);
  }

  /**
   * After a sign-out, the next member must not be told of a failure, and what the app does about a
   * refusal would act on their account.
   */
  private async attempt<Answer>(send: () => Promise<Answer>): Promise<Answer> {
    try {
      return await send();
    } catch (error) {
      this.check();
      throw error;
    }
  }

  /** Fails once the member has signed out: what follows would act on the next one's account. */
  check(): void {
    if (!this.isCurrent) {
      throw new SessionEndedError();
    }
  }

  private renew(): Promise<void> {
    this.renewal ??= oneTabAtATime("renewal", () => this.signInAgain()).finally(() => {
      this.renewal = null;
    });
    return this.renewal;
  }

  private async signInAgain(): Promise<void> {
    const isRenewed = await AuthCache.loginToken.refresh();
    await AuthCache.rememberToken.refresh();
    this.check();
    if (isRenewed) {
      // Another tab has done it. A second renewal would end the token of that tab.
      this.renewals++;
      return;
    }
    const remembered = await AuthCache.rememberToken.read();
    this.check();
    if (!remembered) {
      await this.endByServer();
      throw new Error("No remember token to re-login with");
    }
    const answer = await this.sendRememberToken(remembered.token);
    await Session.inTurn(async () => {
      this.check();
      await storeTokens(remembered.userId, answer?.token, answer?.rememberToken);
    });
    this.renewals++;
  }

  private async sendRememberToken(rememberToken: string | null): Promise<LoginSuccess | null> {
    try {
      return await this.attempt(() =>
        callServer({
          method: "auth.loginByRememberToken",
          returns: LoginSuccess,
          types: { rememberToken: String },
          params: { rememberToken },
        }),
      );
    } catch (error) {
      if (FINAL_REFUSALS.includes(codeOf(error))) {
        // The sign-out isn't waited for: calls that need the new token hear of the refusal first.
        this.endByServer().catch((failure) => console.error("Could not sign out", failure));
      }
      throw error;
    }
  }

  private async endByServer(): Promise<void> {
    if (this.isCurrent) {
      await Session.leave();
    }
  }
}
