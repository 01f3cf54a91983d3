import { InboxModule } from "../api/InboxModule";
import { RuleEngine, type RuleResult } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";

/** The conversations of the member. */
export class InboxController {
  /** Leads the member to what has to come first, such as a photo. */
  static canOpenConversation(): Promise<RuleResult> {
    return RuleEngine.enforceRuleSelf(RuleId.ID_INBOX_THREAD);
  }

  /** Those that only members with premium can read. */
  static deleteSecretMessages() {
    return InboxModule.deleteSecretMessages();
  }
}
