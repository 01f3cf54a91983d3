import { perSession } from "../api/perSession";
import type { Session } from "../api/Session";
import { SettingsModule } from "../api/SettingsModule";
import { settingsSlice } from "../api/store/slices";
import { isConnectionFailure } from "../model/isConnectionFailure";
import type { Settings } from "../model/memberSettings";
import { NativeError } from "../model/NativeError";

/** Who tries again later than this wants the product once more. */
const SAME_WISH_MS = 5 * 60_000;

/** A payment whose answer was lost. */
interface LostPayment {
  readonly product: string;
  /** What the member had before it. */
  readonly credits: number;
  readonly time: number;
}

/**
 * Sends a payment. When no answer comes, the credits that are left tell whether the server has booked
 * it: then `whenBooked` answers, and whoever tries again doesn't pay twice.
 */
export type Pay = <Answer>(
  send: () => Promise<Answer>,
  whenBooked: () => Promise<Answer>,
) => Promise<Answer>;

/** The server has said no. Any other failure leaves open whether it has booked. */
const isRefusal = (error: unknown) => error instanceof NativeError && !isConnectionFailure(error);

/** Sees to it that a member pays once for what they buy. Whoever signs in next has another one. */
export class Purse {
  private static readonly current = perSession((session) => new Purse(session));

  private readonly running = new Map<string, Promise<unknown>>();
  private lastPayment: Promise<unknown> = Promise.resolve();
  private lost: LostPayment | null = null;
  /** Was read before the last payment: the credits that it took would look like those of the next. */
  private outdated: Settings | null = null;
  /** When the server has booked what the member was told had failed, by product. */
  private readonly booked = new Map<string, number>();

  private constructor(private readonly session: Session) {}

  /**
   * Runs a purchase of whoever is signed in; `product` names it with its item. Who presses again
   * meanwhile waits for the same end. What it pays is never paid by another member. `insteadOf` names
   * what the member was told had failed and now wants this for: if it was booked after all, it is theirs.
   */
  static once<Result>(
    product: string,
    buy: (pay: Pay) => Promise<Result>,
    insteadOf: readonly string[] = [],
  ): Promise<Result> {
    const purse = Purse.current();
    const run = async () => {
      // Credits that are bought now would hide what a lost payment has taken.
      await purse.settleLost();
      return buy((send, whenBooked) => purse.pay(product, insteadOf, send, whenBooked));
    };
    const start = () =>
      run().finally(() => {
        purse.running.delete(product);
      });
    const purchase = purse.running.get(product) ?? start();
    purse.running.set(product, purchase);
    return purchase as Promise<Result>;
  }

  /** One after another, or it would be unclear which of them has taken the credits. */
  private pay<Answer>(
    product: string,
    insteadOf: readonly string[],
    send: () => Promise<Answer>,
    whenBooked: () => Promise<Answer>,
  ): Promise<Answer> {
    const payment = this.lastPayment.then(async () => {
      await this.settleLost();
      if ([product, ...insteadOf].some((each) => this.takeBooked(each))) {
        return whenBooked();
      }
      const credits = await this.readCredits();
      this.session.check();
      try {
        const answer = await send();
        this.outdated = settingsSlice.last;
        return answer;
      } catch (error) {
        if (isRefusal(error)) {
          throw error;
        }
        this.lost = { product, credits, time: Date.now() };
        await this.settleLost().catch(() => {});
        if (this.takeBooked(product)) {
          return whenBooked();
        }
        throw error;
      }
    });
    this.lastPayment = payment.catch(() => {});
    return payment;
  }

  /** What is remembered may be older than credits that came by themselves, and would hide a payment. */
  private async readCredits(): Promise<number> {
    try {
      return (await SettingsModule.update())?.credits ?? 0;
    } catch (error) {
      const { last } = settingsSlice;
      if (last === this.outdated) {
        throw error;
      }
      return last?.credits ?? 0;
    }
  }

  private takeBooked(product: string): boolean {
    const time = this.booked.get(product);
    this.booked.delete(product);
    return time !== undefined && Date.now() - time < SAME_WISH_MS;
  }

  /** Fails as long as the server can't be asked: nothing more may be paid until then. */
  private async settleLost(): Promise<void> {
    const { lost } = this;
    if (!lost) {
      return;
    }
    const settings = await SettingsModule.update();
    this.session.check();
    if (lost !== this.lost) {
      return;
    }
    this.lost = null;
    const credits = settings?.credits ?? lost.credits;
    // A purse that fills itself may hold more after a payment than before.
    if (credits < lost.credits || (settings?.hasCreditsTopup && credits > lost.credits)) {
      this.booked.set(lost.product, lost.time);
    }
  }
}
