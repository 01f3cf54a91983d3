import { Utils } from "../core/Utils";
import { LogLevel, Tamsel } from "./Tamsel";

/** Failures that tell nothing about the app: the member's connection, or what a member refused. */
const NOT_REPORTED = [
  "Network error: Network request failed",
  "Network error: JSON Parse error",
  "^Firebase verifyCode Error",
  "^Firebase verifyPhoneNumber Error",
  "^No permission",
  "^Network error: Already read",
  "^SERVICE_NOT_AVAILABLE",
].map((pattern) => new RegExp(pattern, "i"));

/** What the app prints, and what of it the service gets to see. */
export class LoggerHandler {
  static getLogLevel(): LogLevel {
    return LogLevel.ERROR;
  }

  /** Once, before anything else runs. Members' consoles stay empty, and the reports work there. */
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

  static shouldSend(level: LogLevel, message: unknown): boolean {
    if (level < LoggerHandler.getLogLevel()) {
      return false;
    }
    const text = message instanceof Error ? message.message : message;
    if (typeof text === "string" && NOT_REPORTED.some((pattern) => pattern.test(text.trim()))) {
      return false;
    }
    return !Utils.isDevelopment();
  }
}
