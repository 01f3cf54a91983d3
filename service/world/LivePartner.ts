/*
 * Consent and credentials are one entry in an in-memory map, so giving consent creates a token and
 * removing consent discards it.
 */
import { randomBytes } from "node:crypto";
import type { Account } from "./members";

interface Credentials {
  token: string;
  openId: string;
  userId: string;
}

/**
 * The members who have agreed that the partner for live video may know them, with their credentials
 * there.
 */
export class LivePartner {
  private readonly known = new Map<Account, Credentials>();

  hasConsent(me: Account): boolean {
    return this.known.has(me);
  }

  giveConsent(me: Account): Credentials {
    // Consenting again keeps the current token.
    return this.known.get(me) ?? this.renew(me);
  }

  credentials(me: Account, isRenewed: boolean): Credentials | null {
    const known = this.known.get(me) ?? null;
    // Without consent the result is null even if a renewal is asked for, so renewing never creates
    // consent.
    return known && isRenewed ? this.renew(me) : known;
  }

  removeConsent(me: Account): void {
    this.known.delete(me);
  }

  openId(me: Account): string {
    return `vandu-${me.id}`;
  }

  private renew(me: Account): Credentials {
    const token = randomBytes(24).toString("base64url");
    const credentials = { token, openId: this.openId(me), userId: String(me.id) };
    // Overwrites the earlier token, while both ids still follow from the member's id.
    this.known.set(me, credentials);
    return credentials;
  }
}
