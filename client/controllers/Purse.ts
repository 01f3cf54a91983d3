import { Session } from "../api/Session";
import { SettingsModule } from "../api/SettingsModule";
import { isConnectionFailure } from "../model/isConnectionFailure";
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
  private static readonly purses = new WeakMap<Session, Purse>();

  private readonly running = new Map<string, Promise<unknown>>();
  private lastPayment: Promise<unknown> = Promise.resolve();
  private lost: LostPayment | null = null;

  private constructor(private readonly session: Session) {}

  /**
   * Runs a purchase of whoever is signed in; `product` names it with its item. Who presses again
   * meanwhile waits for the same end. What it pays is never paid by another member.
   */
  static once<Result>(product: string, buy: (pay: Pay) => Promise<Result>): Promise<Result> {
    const session = Session.current;
    const purse = Purse.purses.get(session) ?? new Purse(session);
    Purse.purses.set(session, purse);
    const start = () =>
      buy((send, whenBooked) => purse.pay(product, send, whenBooked)).finally(() => {
        purse.running.delete(product);
      });
    const purchase = purse.running.get(product) ?? start();
    purse.running.set(product, purchase);
    return purchase as Promise<Result>;
  }

  /** One after another, or it would be unclear which of them has taken the credits. */
  private pay<Answer>(
    product: string,
    send: () => Promise<Answer>,
    whenBooked: () => Promise<Answer>,
  ): Promise<Answer> {
    const payment = this.lastPayment.then(async () => {
      const { lost } = this;
      const isSameWish = lost?.product === product && Date.now() - lost.time < SAME_WISH_MS;
      if ((await this.hasBookedLost()) && isSameWish) {
        return whenBooked();
      }
      const credits = (await SettingsModule.get())?.credits ?? 0;
      this.session.check();
      try {
        return await send();
      } catch (error) {
        if (isRefusal(error)) {
          throw error;
        }
        this.lost = { product, credits, time: Date.now() };
        if (await this.hasBookedLost().catch(() => false)) {
          return whenBooked();
        }
        throw error;
      }
    });
    this.lastPayment = payment.catch(() => {});
    return payment;
  }

  /** Fails as long as the server can't be asked: nothing more may be paid until then. */
  private async hasBookedLost(): Promise<boolean> {
    const { lost } = this;
    if (!lost) {
      return false;
    }
    const settings = await SettingsModule.update();
    this.session.check();
    this.lost = null;
    return (settings?.credits ?? lost.credits) < lost.credits;
  }
}
