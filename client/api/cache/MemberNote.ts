import { record } from "../../model/BaseModel";
import { type FieldType, untyped, type ValueOf } from "../../model/fieldTypes";
import { Parser } from "../../model/Parser";
import { FIVE_MINUTES, FOREVER } from "./lifetimes";
import { UnsentTexts } from "./UnsentTexts";

class Noted extends record("Noted", () => ({
  value: untyped(),
  /** When it was noted, in milliseconds. */
  time: Number,
})) {}

/**
 * What the server has yet to hear of the member, or they of it. It waits for them when the server ends their
 * session and when the app is renewed; nobody else finds it, and it goes when they sign out themselves. It
 * belongs to whoever is signed in as it is made: make one for each use.
 */
class MemberNote<Type extends FieldType> {
  private readonly texts = new UnsentTexts();

  constructor(
    private readonly name: string,
    private readonly type: Type,
    private readonly lifetime: number,
  ) {}

  get(): ValueOf<Type> | null {
    const { value, time } = this.texts.getRecord(this.name, Noted) ?? {};
    const seconds = (Date.now() - Number(time)) / 1000;
    // A time to come was noted when the clock was ahead.
    const isValid = this.lifetime === FOREVER || (seconds >= 0 && seconds < this.lifetime);
    return isValid ? (Parser.fromValueToType(this.type, value) ?? null) : null;
  }

  set(value: ValueOf<Type>): void {
    const noted = { value: Parser.fromTypeToValue(this.type, value), time: Date.now() };
    this.texts.setRecord(this.name, Noted, Object.assign(new Noted(), noted));
  }

  delete(): void {
    this.texts.set(this.name, "");
  }
}

/**
 * For a payment of which nobody has heard how it ended, by what is bought: what its trace was before it. Whoever
 * tries again later than this wants the thing once more.
 */
export const paymentNote = (name: string) =>
  new MemberNote(`payment_${name}`, Number, FIVE_MINUTES);

/** For the offer of an alert, by its code: the member has just taken it. */
export const offerNote = (code: string) => new MemberNote(`offer_${code}`, Boolean, FIVE_MINUTES);

/** A video that can be seen once. */
export class BegunClip extends record("BegunClip", () => ({
  threadId: Number,
  clipId: Number,
})) {}

/** The member has begun to watch it, and the server isn't known to have heard of it. */
export const clipNote = () => new MemberNote("clip", BegunClip, FOREVER);
