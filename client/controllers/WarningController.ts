import { TimeoutModule } from "../api/TimeoutModule";

/** A moderator's warnings and blocks of some hours. */
export class WarningController {
  static setAsViewed() {
    return TimeoutModule.setAsViewed();
  }

  /** The member saw it because they tried to write a message. */
  static setShownAtChatAttempt() {
    return TimeoutModule.setShownAtChatAttempt();
  }
}
