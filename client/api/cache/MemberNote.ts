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

const PAYMENT = "payment_";
const OFFER = "offer_";

/**
 * The beginnings of the notes that stay when a member signs out: after a lost answer, some sign out
 * and in again, and would pay a second time.
 */
export const PURCHASE_NOTES = [PAYMENT, OFFER];

/**
 * Something that the server has yet to hear from the member, or the member from the server. It
 * stays when the app is updated and when the server ends the session. When the member signs out,
 * only `PURCHASE_NOTES` stay. Other members never find it. It belongs to whoever is signed in when
 * it is made: make a new one for each use.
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
    // A time in the future was noted while the phone's clock was ahead.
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
 * Notes a payment whose end isn't known, by the name of what is bought, with what its `Trace` told
 * before. After this time another try counts as a new purchase.
 */
export const paymentNote = (name: string) => new MemberNote(PAYMENT + name, Number, FIVE_MINUTES);

/** Notes that the member has just taken the offer of an alert, by the code of the alert. */
export const offerNote = (code: string) => new MemberNote(OFFER + code, Boolean, FIVE_MINUTES);

/** A video that can be seen only once. */
export class BegunClip extends record("BegunClip", () => ({
  threadId: Number,
  clipId: Number,
})) {}

/** Notes a video that the member has begun to watch, until the server has surely heard of it. */
export const clipNote = () => new MemberNote("clip", BegunClip, FOREVER);
