import { Utils } from "../core/Utils";
import { isConnectionFailure } from "../model/isConnectionFailure";
import { LogLevel, Tamsel } from "./Tamsel";

/**
 * Messages of failures that say nothing about the app. The second comes when a hotel's log-in page
 * arrives in place of an answer.
 */
const NOT_REPORTED = [
  "Network request failed",
  "JSON Parse error",
  "^Firebase verifyCode Error",
  "^Firebase verifyPhoneNumber Error",
  "^No permission",
  "^Network error: Already read",
  "^SERVICE_NOT_AVAILABLE",
].map((pattern) => new RegExp(pattern, "i"));

function tellsNothing(value: unknown): boolean {
  const text = value instanceof Error ? value.message : value;
  return (
    isConnectionFailure(value) ||
    (typeof text === "string" && NOT_REPORTED.some((pattern) => pattern.test(text.trim())))
  );
}

/** Decides what the app prints, and which failures are reported to the service. */
export class LoggerHandler {
  static getLogLevel(): LogLevel {
    return LogLevel.ERROR;
  }

  /**
   * To be called once, before anything else runs. Members' consoles stay empty, but what goes wrong
   * is still reported.
   */
  static setup(): void {
    if (!Utils.isDevelopment()) {
      const silence = () => {};
      Object.assign(console, {
        error: silence,
        warn: silence,
        info: silence,
        debug: silence,
        log: silence,
      });
    }
    Tamsel.setup(LoggerHandler.shouldSend);
  }

  static setUserContext(user: { readonly id: number } | null): void {
    Tamsel.setUserContext(user);
  }

  /** Lost connections and what a member refused stay on the phone. */
  static shouldSend(level: LogLevel, ...values: readonly unknown[]): boolean {
    return (
      level >= LoggerHandler.getLogLevel() && !Utils.isDevelopment() && !values.some(tellsNothing)
    );
  }
}
