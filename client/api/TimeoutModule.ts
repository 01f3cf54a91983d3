import { secondsSince } from "../core/texts/dateTexts";
import { Timeout } from "../model/members";
import { Success } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";
import { TimeoutCache } from "./cache/TimeoutCache";

/** The `type` of a time-out: what the moderators have decided. */
export const TimeoutConstants = {
  TIMEOUT_TYPE_WARNING: "warning",
  TIMEOUT_TYPE_BLOCK: "block",
  TIMEOUT_TYPE_PERMANENT: "permanent",
} as const;

const isBlocked = ({ type, endTime }: Timeout): boolean =>
  type === TimeoutConstants.TIMEOUT_TYPE_PERMANENT ||
  (type === TimeoutConstants.TIMEOUT_TYPE_BLOCK && secondsSince(endTime) < 0);

/** Whether the moderators keep the member from chatting. */
export class TimeoutModule extends BaseApiModule {
  static getTimeouts(force = false) {
    return this._call({
      method: "timeout.getStats",
      returns: Timeout,
      cache: TimeoutCache.timeout,
      force,
    });
  }

  /** False when it can't be loaded: the server itself refuses the messages of blocked members. */
  static async hasTimeout(): Promise<boolean> {
    try {
      const timeout = await this.getTimeouts();
      return timeout !== null && isBlocked(timeout);
    } catch (error) {
      console.error("Could not get the time-out", error);
      return false;
    }
  }

  static setAsViewed() {
    return this._api({ method: "timeout.hasViewed", returns: Success });
  }

  static setShownAtChatAttempt() {
    return this._api({ method: "timeout.shownAtChatAttempt", returns: Success });
  }
}
