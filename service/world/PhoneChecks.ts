import { randomBytes, randomInt } from "node:crypto";
import type { World } from "./World";

const CODE_SECONDS = 600;
const WRONG_CODES = 10;

interface PhoneCheck {
  verificationId: string;
  phoneNumber: string;
  code: string;
  userId: string;
  until: number;
  wrongCodes: number;
  isProven: boolean;
}

/** A refusal with a code of the service that proves phone numbers. */
export class PhoneCheckRefusal extends Error {
  constructor(readonly code: string) {
    super(code);
  }
}

/** Null for a text that is no phone number. */
function numberIn(text: string): string | null {
  const number = text.replace(/[\s().-]/g, "");
  return /^\+[1-9]\d{7,14}$/.test(number) ? number : null;
}

/** Sends codes to phones and remembers who has typed theirs. Only that proves a number. */
export class PhoneChecks {
  private checks: PhoneCheck[] = [];

  constructor(private readonly world: World) {}

  /** Whoever asks again gets the same code, unless they want a new message. */
  start(text: string, isResend: boolean): PhoneCheck {
    const phoneNumber = numberIn(text);
    if (!phoneNumber) {
      throw new PhoneCheckRefusal("auth/invalid-phone-number");
    }
    const pending = this.pending(phoneNumber);
    if (pending && !isResend) {
      return pending;
    }
    const check = {
      verificationId: randomBytes(18).toString("base64url"),
      phoneNumber,
      code: String(randomInt(1_000_000)).padStart(6, "0"),
      userId: randomBytes(12).toString("base64url"),
      until: this.world.clock.now() + CODE_SECONDS,
      wrongCodes: 0,
      isProven: false,
    };
    this.checks = [...this.running().filter((each) => each !== pending), check];
    return check;
  }

  /** The check whose code was sent to this number last. */
  pending(phoneNumber: string): PhoneCheck | null {
    return this.running().find((each) => each.phoneNumber === numberIn(phoneNumber)) ?? null;
  }

  /** Answers the id of whoever has typed the right code. */
  signIn(verificationId: string, code: string): string {
    const check = this.running().find((each) => each.verificationId === verificationId);
    if (!check) {
      throw new PhoneCheckRefusal("auth/code-expired");
    }
    if (check.wrongCodes >= WRONG_CODES) {
      throw new PhoneCheckRefusal("auth/too-many-requests");
    }
    if (check.code !== code.trim()) {
      check.wrongCodes++;
      throw new PhoneCheckRefusal("auth/invalid-verification-code");
    }
    check.isProven = true;
    return check.userId;
  }

  provenNumber(verificationId: string, userId: string): string | null {
    const check = this.running().find((each) => each.verificationId === verificationId);
    return check?.isProven && check.userId === userId ? check.phoneNumber : null;
  }

  private running(): PhoneCheck[] {
    return this.checks.filter(({ until }) => until > this.world.clock.now());
  }
}
