import { InboxModule } from "../api/InboxModule";

/** The conversations of the member. */
export class InboxController {
  /** Those that only members with premium can read. */
  static deleteSecretMessages() {
    return InboxModule.deleteSecretMessages();
  }
}
