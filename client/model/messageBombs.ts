/*
 * Declares the fields of three records about message bombs: the current status, a suggested text
 * and the outcome of an attempt to buy one.
 */
import { record } from "./BaseModel";

export class MessageBombStatus extends record("MessageBombStatus", () => ({
  /** "MODERATING", "TARGETTING", "EXPLODED" or "DEFUSED". */
  messagebombStatus: String,
  /** Seconds. */
  messagebombWaitingTimeLeft: Number,
  messagebombNeedsToPay: Boolean,
})) {}

export class MessageBombSuggestion extends record("MessageBombSuggestion", () => ({
  value: String,
  text: String,
})) {}

/**
 * The seconds left are called `messageBombTimeLeft` here but `messagebombWaitingTimeLeft` in
 * `MessageBombStatus`, so copying one record into the other needs a rename.
 */
export class MessageBombBuyAttempt extends record("MessageBombBuyAttempt", () => ({
  success: Boolean,
  reason: String,
  /** A `MessageBombBuyState`. */
  state: Number,
  /** As `messagebombStatus` of `MessageBombStatus`. */
  status: String,
  /** Seconds. */
  messageBombTimeLeft: Number,
  showedPaywall: Boolean,
})) {}
