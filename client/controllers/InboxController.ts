import { InboxModule } from "../api/InboxModule";
import { MessageBombModule } from "../api/MessageBombModule";
import { PersonModule } from "../api/PersonModule";
import { UserModule } from "../api/UserModule";
import { WhoYouLikeModule } from "../api/WhoYouLikeModule";
import type { Inbox, InboxFilter } from "../model/inboxes";
import type { User } from "../model/members";
import { RuleEngine, type RuleResult } from "../rules/RuleEngine";
import { RuleId } from "../rules/RuleId";
import { PurchaseController } from "./PurchaseController";
import { succeeded } from "./succeeded";

/** The conversations of the member. */
export class InboxController {
  /** `excludeUserIds` are the members whose conversations are there already: others follow. */
  static getInbox(filter: InboxFilter, limit: number, excludeUserIds?: number[], force = false) {
    return InboxModule.get(filter, limit, excludeUserIds, force);
  }

  static getInboxFromCache(filter: InboxFilter) {
    return InboxModule.getFromCache(filter);
  }

  static storeInbox(filter: InboxFilter, inbox: Inbox): Promise<boolean> {
    return InboxModule.store(filter, inbox);
  }

  static searchInbox(search: string) {
    return InboxModule.searchInbox(search);
  }

  static archiveThreads(threadIds: number[]): Promise<boolean> {
    return InboxModule.archiveThreads(threadIds);
  }

  static deleteThreads(threadIds: number[]): Promise<boolean> {
    return InboxModule.deleteThreads(threadIds);
  }

  /** Deletes the messages that only premium members can read. */
  static deleteSecretMessages() {
    return InboxModule.deleteSecretMessages();
  }

  static getPerson(userid: number) {
    return PersonModule.get(userid);
  }

  static getWhoYouLike(start: number, limit: number, force?: boolean) {
    return WhoYouLikeModule.get(start, limit, force);
  }

  /** The signed-in member, with the filter that tells whom they look for. */
  static async getLoggedInUser(): Promise<User | null> {
    const user = await UserModule.getSelf();
    const filter = await UserModule.getFilter();
    return user && Object.assign(user.clone(), { filter });
  }

  /** Leads the member to what has to come first, such as a photo. */
  static canOpenConversation(): Promise<RuleResult> {
    return RuleEngine.enforceRuleSelf(RuleId.ID_INBOX_THREAD);
  }

  /** The same before a conversation with somebody who may not have written yet. */
  static canChat(userid: number): Promise<RuleResult> {
    return RuleEngine.enforceRule(userid, RuleId.ID_PROFILE_CHAT);
  }

  /** Shows the paywall of a promotion; `rule` is one of the member's own. */
  static buyPremiumByPromo(rule: string): Promise<boolean> {
    return succeeded(PurchaseController.buyPremium(rule));
  }

  static getMessageBombStatus() {
    return MessageBombModule.getStatus();
  }
}
